using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// Rewards for the time during which the game is minimised or closed. The dates are in UTC, because local time jumps when the player
// travels. DateTime.MinValue means that a date is not set.
partial class GameManager
{
    /// <summary>When the player left. It is cleared once the player has been welcomed back.</summary>
    public DateTime minimizeDate;

    /// <summary>The latest date on which the player ever left, kept to notice a clock that was set back.</summary>
    public DateTime latestMinimizeDate;

    /// <summary>
    /// The days (<see cref="DateOnly.DayNumber"/>) on which <see cref="latestMinimizeDate"/> was far in the future and had to be corrected.
    /// </summary>
    public readonly List<int> daysOfCorrection = [];

    /// <summary>When the player left. It is cleared once the player has got the levels that the hero won during this absence.</summary>
    public DateTime minimizeDateForOfflineProgress;

    /// <summary>Display levels gained during the last absence; -1 if there is nothing to report.</summary>
    public int offlineLevelsCached = -1;

    TimeSpan TimeAway => TimeSince(minimizeDate);

    public void SaveMinimizeDate()
    {
        // The game only notices that the computer was asleep when it wakes up, long after the player left.
        var now = World.Current.IsPaused ? World.Current.PausedAt : Clock.UtcNow;
        minimizeDate = latestMinimizeDate = minimizeDateForOfflineProgress = StartOfAbsence(now);
        if (Cheats.Instance.minimizeDateOffset is not 0 and var hours && minimizeDate != DateTime.MinValue)
            minimizeDateForOfflineProgress = minimizeDate = minimizeDate.AddHours(hours);
    }

    /// <summary>
    /// Returns the date from which the absence is rewarded. Usually this is the date on which the player leaves. If the clock was set back,
    /// it is the latest date on record, so that no hour is rewarded twice. But if that is more than a day ahead, it was probably recorded
    /// with a wrong clock. It is then dropped, at most once a day, because the player might otherwise get nothing for weeks.
    /// </summary>
    public DateTime StartOfAbsence(DateTime leaving)
    {
        if (latestMinimizeDate <= leaving) return leaving;
        var today = DateOnly.FromDateTime(leaving).DayNumber;
        if (latestMinimizeDate <= leaving.AddDays(1) || daysOfCorrection.Contains(today)) return latestMinimizeDate;
        daysOfCorrection.Add(today);
        return latestMinimizeDate = leaving;
    }

    public long GetMinimizedTimeSeconds() => (long)TimeAway.TotalSeconds;

    public double GetBonusForMinimizedTime() => GetBonusForMinimizedTime(minimizeDate);

    /// <summary>The idle gold for an absence that began on this date.</summary>
    public double GetBonusForMinimizedTime(DateTime since)
    {
        var away = TimeSince(since);
        if (away.TotalSeconds < minAwayTimeForBonus) return 0;
        var gold = Math.Min(IdleGoldFor(away.TotalHours), maxIdleGold) * GetGoldMultiplierForLevel(BountyLevel) * GoldBonusNoLevel
            * Math.Min(GetIdleGoldBonus(), statCaps["idleGold"]);
        return Math.Max(gold, minIdleGold);
    }

    public void GetEnergyAndShardsBonusForMinimizedTime(out int energy, out int shards)
    {
        // If the clock was set back, the time away is negative. It then counts as 0, so that the player loses nothing.
        var hours = Math.Max(Math.Min(TimeAway.TotalHours, NodeValue("Login Bonus")), 0);
        energy = (int)(hours * Trees.GetEnergyLoginBonus());
        shards = (int)(hours * Trees.GetShardsLoginBonus());
    }

    /// <summary>The display levels that the hero would have won during the absence, in whole bounties.</summary>
    public int GetOfflineProgressLevels()
    {
        var minutes = TimeSince(minimizeDateForOfflineProgress).TotalMinutes;
        var mostLevels = Math.Min(minutes, NodeValue("Levitate"));
        if (mostLevels <= 0) return 0;

        var (dps, life) = SinglePlayerStrength;

        // A monster's strength depends on the current mode, so the calculation switches to single player.
        var mode = _real_currentGameMode;
        _real_currentGameMode = GameMode.SinglePlayer;
        try
        {
            return LevelsWonIn(minutes, mostLevels, dps, life);
        }
        finally
        {
            _real_currentGameMode = mode;
        }
    }

    /// <param name="forceRestart">True to replace a bounty that is being fought with the new one at once.</param>
    public void CheckOfflineProgress(bool forceRestart)
    {
        if (minimizeDateForOfflineProgress == DateTime.MinValue) return;
        offlineLevelsCached = GetOfflineProgressLevels();
        if (offlineLevelsCached < DisplayLevelsInBounty) return;

        minimizeDateForOfflineProgress = DateTime.MinValue;
        BountyLevel += offlineLevelsCached / DisplayLevelsInBounty;
        ForgetBounty();

        // The new levels have taken the player past the boss that was too strong, and the next boss has not appeared yet.
        bossReached = false;
        if (!forceRestart || !IsBounty) return;
        EndLevel();
        PlaySinglePlayer();
    }

    static TimeSpan TimeSince(DateTime date) => date == DateTime.MinValue ? TimeSpan.Zero : Clock.UtcNow - date;

    // Each stretch of the absence pays less than the one before.
    double IdleGoldFor(double hours)
    {
        var gold = 0.0;
        foreach (var (perHour, stretch) in IdleGoldPerHour.Zip(IdleGoldHourCaps))
        {
            var paid = Math.Min(hours, stretch);
            gold += paid * perHour;
            hours -= paid;
        }
        return gold;
    }

    int LevelsWonIn(double minutes, double mostLevels, double dps, double life)
    {
        var levels = 0;
        for (; levels < mostLevels; levels += DisplayLevelsInBounty)
        {
            var boss = BossToExpectAt(BountyLevel + levels / DisplayLevelsInBounty);
            if (forcedInfinityWallLevel != 0 && GetDisplayLevelForBountyLevel(boss.monsterLevel + 1) >= forcedInfinityWallLevel) break;

            // If damage and life are both infinite, the quotient below is NaN. The comparison is then false, so the boss counts as not
            // beaten.
            var bossLife = boss.healthPoints;
            var wins = dps * CalculateHeroLifeTimeAtBountyLevel(life, boss.damagePerHit, boss.attackFrequency) / bossLife >= 1;
            if (!wins) break;

            // This assumes that every monster lasts as long as the boss, and that no bounty takes less than a minute.
            minutes -= Math.Max(bossLife / dps * nbMonstersMax / TimeSpan.SecondsPerMinute, 1);
            if (minutes < 0) break;
        }
        return levels;
    }

    // Some monsters are stronger bosses than others. This counts only if it is already known which monster the boss will be.
    Monster BossToExpectAt(int level)
    {
        var boss = new Monster { monsterLevel = level, monsterType = MonsterType.Boss };
        var kind = (level == BountyLevel ? GetBountyEntryInProgress() : null) ?? NewcomerAt(level);
        if (kind != null) boss.LoadMonster(kind);
        return boss;
    }
}
