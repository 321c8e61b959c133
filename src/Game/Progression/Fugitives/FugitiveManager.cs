namespace Vorniks;

/// <summary>
/// The calendar of daily fugitives. It moves on to the next day when the current fugitive is killed, at most once a day, so a player who
/// stays away misses none.
/// </summary>
public sealed class FugitiveManager : Manager<FugitiveManager>
{
    public const int Days = 28;

    /// <summary>The days in order; null for one whose table row is invalid.</summary>
    public readonly List<Fugitive?> entries = new(Days);

    /// <summary>From 1.</summary>
    public int currentDay = 1;

    /// <summary>When the current day's fugitive can be fought, in local time.</summary>
    public DateTime nextEventDate;

    /// <summary>
    /// How long until the current day's fugitive can be fought. WallTimer may replace the stored date with an earlier one, so WallTimer is
    /// only used while the clock can be trusted. Otherwise, players could shorten the wait by setting the clock back for a moment.
    /// </summary>
    public TimeSpan TimeLeft =>
        Network.IsClockTrusted ? WallTimer.LeftToday(ref nextEventDate) : nextEventDate - Clock.Now;

    /// <summary>
    /// Reads the calendar from its table. Call after the monsters are loaded. Does not change the player's place in the calendar.
    /// </summary>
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
        // IsClockTrusted would be too strict: if the computer slept during the fight, the clock may not have been checked again yet, and
        // the player would lose the reward.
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
        // Bonuses.Collect would give only one bounty chest, whatever the amount.
        if (reward.bonusType == BonusType.BountyChest) Inventory.bountyChestNumber += (int)reward.bonusNumber;
        else Bonuses.Collect(reward, onlyIfLocked: false, cleanupObject: true);
    }
}
