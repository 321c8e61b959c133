using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

// What is earned while the game is minimised or closed. Its dates are in UTC, since a traveller's wall clock jumps, and
// DateTime.MinValue while they are not set.
partial class GameManager
{
    /// <summary>When the player left; set until the welcome back has been shown.</summary>
    public DateTime minimizeDate;

    /// <summary>The latest leaving ever, against a clock that is set back.</summary>
    public DateTime latestMinimizeDate;

    /// <summary>Numbers of the days on which a date that had been far ahead was put right.</summary>
    public readonly List<int> daysOfCorrection = [];

    /// <summary>Set until the levels for this absence have been given.</summary>
    public DateTime minimizeDateForOfflineProgress;

    /// <summary>Shown levels gained in the last absence; -1 when there is nothing to tell.</summary>
    public int offlineLevelsCached = -1;

    TimeSpan TimeAway => TimeSince(minimizeDate);

    public void SaveMinimizeDate()
    {
        // A sleep is only noticed on waking, when the moment of leaving is long past.
        var now = World.Current.IsPaused ? World.Current.PausedAt : Clock.UtcNow;
        minimizeDate = latestMinimizeDate = minimizeDateForOfflineProgress = StartOfAbsence(now);
        if (Cheats.Instance.minimizeDateOffset is not 0 and var hours && minimizeDate != DateTime.MinValue)
            minimizeDateForOfflineProgress = minimizeDate = minimizeDate.AddHours(hours);
    }

    /// <summary>
    /// After the clock was set back, hours that have been paid are not paid again. More than a day is a wrong date that was put right,
    /// and must not cost the player the weeks to come: it is forgotten, but only once on each day of the calendar.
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

    /// <summary>The idle gold for having been away since then.</summary>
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
        // A clock that was set back gives nothing, and takes nothing.
        var hours = Math.Max(Math.Min(TimeAway.TotalHours, NodeValue("Login Bonus")), 0);
        energy = (int)(hours * Trees.GetEnergyLoginBonus());
        shards = (int)(hours * Trees.GetShardsLoginBonus());
    }

    /// <summary>The shown levels that the hero would have won meanwhile, in whole bounties.</summary>
    public int GetOfflineProgressLevels()
    {
        var minutes = TimeSince(minimizeDateForOfflineProgress).TotalMinutes;
        var mostLevels = Math.Min(minutes, NodeValue("Levitate"));
        if (mostLevels <= 0) return 0;

        var (dps, life) = SinglePlayerStrength;

        // Monsters take their strength from the mode.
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

    /// <param name="forceRestart">A bounty that is being fought gives way to the new one at once.</param>
    public void CheckOfflineProgress(bool forceRestart)
    {
        if (minimizeDateForOfflineProgress == DateTime.MinValue) return;
        offlineLevelsCached = GetOfflineProgressLevels();
        if (offlineLevelsCached < DisplayLevelsInBounty) return;

        minimizeDateForOfflineProgress = DateTime.MinValue;
        BountyLevel += offlineLevelsCached / DisplayLevelsInBounty;
        ForgetBounty();

        // The boss that was too strong is behind him, and the next one has not been met.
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

            // Asked this way round, infinity against infinity is no win.
            var bossLife = boss.healthPoints;
            var wins = dps * CalculateHeroLifeTimeAtBountyLevel(life, boss.damagePerHit, boss.attackFrequency) / bossLife >= 1;
            if (!wins) break;

            // Every monster is taken to last as long as the boss, and no bounty is done in under a minute.
            minutes -= Math.Max(bossLife / dps * nbMonstersMax / TimeSpan.SecondsPerMinute, 1);
            if (minutes < 0) break;
        }
        return levels;
    }

    // As strong as he is awake, where it is known who he will be.
    Monster BossToExpectAt(int level)
    {
        var boss = new Monster { monsterLevel = level, monsterType = MonsterType.Boss };
        var kind = (level == BountyLevel ? GetBountyEntryInProgress() : null) ?? NewcomerAt(level);
        if (kind != null) boss.LoadMonster(kind);
        return boss;
    }
}
