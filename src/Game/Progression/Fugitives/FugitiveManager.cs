namespace Vorniks;

/// <summary>The calendar of daily fugitives. It moves on by kills, at most one a day, and waits for a player who stays away.</summary>
public sealed class FugitiveManager : Manager<FugitiveManager>
{
    public const int Days = 28;

    /// <summary>Null for a day whose row is damaged.</summary>
    public readonly List<Fugitive?> entries = new(Days);

    /// <summary>From 1.</summary>
    public int currentDay = 1;

    /// <summary>From when on the current day may be fought, in local time.</summary>
    public DateTime nextEventDate;

    /// <summary>Until the current day may be fought. A clock that is known to be wrong does not shorten the wait.</summary>
    public TimeSpan TimeLeft =>
        Network.IsClockTrusted ? WallTimer.LeftToday(ref nextEventDate) : nextEventDate - Clock.Now;

    /// <summary>After the monsters are loaded. It leaves the day and the date, which the saved game has set by then.</summary>
    public void Initialize()
    {
        entries.Clear();
        var monsters = Game.allMonsterParameters;
        var taken = 0;
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Inventory/dailyRewards"))
        {
            var type = Bonuses.BonusTypeFromBonusString(row["reward_type"] ?? "");
            var fault = type == BonusType.Invalid ? "Invalid reward type"
                : row.Cell("number") is not (double or "") ? "The amount is no number"
                : monsters.Count == 0 ? "There is no monster" : null;
            if (fault != null)
            {
                Log.Warning("[FugitiveManager] Cannot add fugitive day: " + fault);
                entries.Add(null);
                continue;
            }

            var monster = monsters[taken++ % monsters.Count];
            entries.Add(new()
            {
                monsterID = monster.StringValue("index"),
                monsterName = monster.StringValue("monsterName"),
                rewardType = type,
                rewardCount = row.IntValue("number"),
                day = entries.Count + 1,
            });
        }
    }

    public Fugitive? GetCurrent() => currentDay >= 1 && currentDay <= entries.Count ? entries[currentDay - 1] : null;

    public bool CanPlay() => GetCurrent() != null && Game.IsFeatureUnlocked("fugitive")
        && TimeLeft <= TimeSpan.Zero && Network.IsClockTrusted;

    public void OnTodaysFugitiveKilled()
    {
        // The clock was trusted when the fight began. A computer that has slept since may still have to confirm it.
        if (!Network.hasInternet || Network.IsTimeTampered()) return;
        var reward = GetCurrent()?.GetReward();
        Achievements.OnFugitiveKilled(currentDay);
        AdvanceDay();
        Game.ResetFugitive();
        if (reward != null) Pay(reward);

        Saves.SaveToFile(forceRemoteSave: false);
        if (reward is { bonusType: not BonusType.LegendaryChest })
            Scene.OpenChests(reward.bonusType, (int)reward.bonusNumber, "dailyFugitive");
    }

    void AdvanceDay()
    {
        if (++currentDay > Days)
        {
            currentDay = 1;
            Initialize();
        }
        nextEventDate = Cheats.Instance.fugitiveAlwaysUnlocked ? default : Store.GetNextDayDate();
        Reminders.RefreshSpecialEventNotification();
    }

    static void Pay(BonusObject reward)
    {
        // Collecting gives one bounty chest, whatever the amount.
        if (reward.bonusType == BonusType.BountyChest) Inventory.bountyChestNumber += (int)reward.bonusNumber;
        else Bonuses.Collect(reward, onlyIfLocked: false, cleanupObject: true);
    }
}
