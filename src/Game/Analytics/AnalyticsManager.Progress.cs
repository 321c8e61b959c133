/*
 * Reports battles, evolution, skills, blessings, missions and the introduction. Apart from
 * SendRestartStageEvent, the send methods do nothing when IsSilent is set. Battle progress goes to
 * Sink.Progression, short counters to Design and detailed events to Send, while the milestones of
 * bounties and the introduction also go to Publisher. The small helpers at the end keep names,
 * durations and rewards in the same form across the events. Stage and bounty level are often read
 * from Game at the call, so the moment of calling decides which ones are reported.
 */
namespace Vorniks;

// Battles, and everything that the player gains from them.
partial class AnalyticsManager
{
    /// <summary>
    /// Evaluated anew on each use, so it follows Game.evolutionStage.
    /// </summary>
    static string StageName => $"Stage {Game.evolutionStage}";

    public void SendLevelStartEvent()
    {
        if (!IsSilent) Sink.Progression(ProgressionStatus.Start, StageName, BountyName(Game.BountyLevel));
    }

    public void SendLevelCompletedEvent()
    {
        if (IsSilent) return;
        // The level is the one that Game.BountyLevel holds now, so call this before the game moves
        // on to the next bounty.
        Sink.Progression(ProgressionStatus.Complete, StageName, BountyName(Game.BountyLevel));
        // Stage 3 and bounty 42 give "Stage 3:Bounty 0042".
        Publisher.TrackMilestone("game_progress", $"{StageName}:{BountyName(Game.BountyLevel)}");
    }

    public void SendLevelFailedEvent(int levelNumber, int monsterIndex)
    {
        // The level comes from the caller, not from Game.BountyLevel, and the monster's index is
        // sent as the score.
        if (!IsSilent) Sink.Progression(ProgressionStatus.Fail, BountyName(levelNumber), score: monsterIndex);
    }

    public void SendBountyStartEvent()
    {
        if (IsSilent) return;
        // The condition is null for a boss whose element is Common or None, and also when there is
        // no current level or no boss.
        var element = Game.currentLevel?.boss is { monsterElement: not (ElementType.Common or ElementType.None) } boss
            ? InventoryManager.ElementStringFromElementType(boss.monsterElement)
            : null;
        Send("bounty.start", null, PlayerStats, ("condition", element));
    }

    public void SendBountyCompletedEvent(int stage, int level, int stageTaps, int minionsKilled, float timeSpent, int lossCount,
        double hcDropped, Dictionary<string, int> abilitiesUsed, string? condition)
    {
        if (IsSilent) return;
        // The cast drops any fraction of a credit. The abilities are turned into JSON text first,
        // so that they fill a single field.
        Send("bounty.completed", new("hard", "credits", (long)hcDropped),
            ("stage", stage), ("level", level), ("stage_taps", stageTaps), ("minions_killed", minionsKilled), ("time_spent", timeSpent),
            ("loss_count", lossCount), ("abilities_used", Json.Serialize(abilitiesUsed)), PlayerStats, GemWallet, Equipment,
            ("condition", condition));
    }

    public void SendFugitiveStartEvent()
    {
        if (!IsSilent) Send("fugitive.start", null, PlayerStats);
    }

    public void SendFugitiveKilledEvent(int level, int stage, BonusObject reward, int currentDay)
    {
        if (IsSilent) return;
        Send("fugitive.killed", Items(Reward(reward)), ("level", level), ("stage", stage), ("current_day", currentDay), PlayerStats);
    }

    public void SendEvolveEvent(int evolveToStage, int currentStage, double level, int chestCount, string chestType,
        int doubleDamageBoostNumber, int doubleLifeBoostNumber, int evoPoints)
    {
        if (IsSilent) return;
        // The value is the number of stages gained: going from stage 3 to 5 sends 2.
        Design($"evolve:stage_{evolveToStage}", evolveToStage - currentStage);
        // The chest type is already a name, whereas the boosts and points get theirs from Kind.
        // The amounts are passed on even when they are 0.
        var gains = Items((chestType, chestCount), (Kind(BonusType.DoubleDamage), doubleDamageBoostNumber),
            (Kind(BonusType.DoubleLife), doubleLifeBoostNumber), (Kind(BonusType.EvolutionPoint), evoPoints));
        Send("evolve", gains,
            ("evolve_to_stage", $"{evolveToStage}"), ("current_stage", $"{currentStage}"), ("level", $"{level}"), PlayerStats, GemWallet);
    }

    /// <summary>Sent even in a simulation.</summary>
    public void SendRestartStageEvent() => Design($"reset_stage:stage_{Game.evolutionStage}:reset_{Game.stageResetCount}");

    /// <param name="step">From 1; 0 means that the player has finished the introduction.</param>
    public void SendIntroEvent(string introStep, int step)
    {
        if (IsSilent) return;
        Design("intro:" + introStep);
        // Step 0 is the end signal and not a milestone. Other steps are cast to an unsigned
        // number, so a step must not be negative.
        if (step == 0) Publisher.TrackFtueCompleted();
        else Publisher.TrackMilestone("FTUE step", introStep, version: 1, level: (uint)step);
    }

    public void SendFeatureUsedEvent(string featureName)
    {
        if (!IsSilent) Design("featureUsed:" + featureName);
    }

    /// <summary>Amounts that were spent are negative.</summary>
    public void SendEvoSkillTreeEvent(string treeName, string action, string skillName, int evoPoints, int mutagens, int redPills)
    {
        if (IsSilent) return;
        // The caller's signs are kept: spending 3 evolution points must arrive here as -3.
        // SendBlessingRollEvent differs, as it takes a positive cost and negates it.
        var change = Items(IfAny(Kind(BonusType.EvolutionPoint), evoPoints), IfAny(Kind(BonusType.EvolutionMutagen), mutagens),
            IfAny(Kind(BonusType.EvolutionRedPill), redPills));
        Send("skills.manage", change, PlayerStats, ("skill_tree", treeName), ("action", action), ("ability_upgraded", skillName));
    }

    /// <param name="offeringTier">0 when no offering was made.</param>
    public void SendBlessingRollEvent(Blessing blessing, string itemId, bool accepted, int shardsCost, int offeringTier)
    {
        if (IsSilent) return;
        // A cost of 20 shards with an offering of tier 2 gives shards -20 and offering_tier2 -1.
        // With tier 0, the second entry has a null name. The flag tells whether the player kept
        // the blessing that was rolled.
        Send("gacha_roll", Items(("shards", -shardsCost), (offeringTier > 0 ? $"offering_tier{offeringTier}" : null, -1)),
            PlayerStats, ("action", ScopeOf(blessing)), ("product_id", itemId), ("buff", blessing.data?.id),
            ("keep_flag", accepted ? 1 : 0), ("rarity", RarityOf(blessing)));
    }

    public void SendMissionRewardClaimed(Mission mission)
    {
        if (IsSilent) return;
        // A mission that unlocks a feature counts as having no reward, even if its reward is set.
        // The event then lists no gains and describes the reward with the text in rewardStr
        // instead of a bonus type.
        var reward = mission.unlocksFeature ? null : mission.reward;
        Send("mission.reward.claimed", reward == null ? Items() : Items(Reward(reward)), PlayerStats, GemWallet, GuildStats,
            ("mission_level", mission.unlockLevel), ("mission_rewards", reward == null ? mission.rewardStr : Kind(reward.bonusType)));
    }

    public void SendMissionUpdate(string action)
    {
        if (!IsSilent) Send("mission.update", null, PlayerStats, GemWallet, GuildStats, ("action", action));
    }

    public void SendLoadCompletedEvent(double seconds)
    {
        if (!IsSilent) Send("load.completed", null, TimeSpent(seconds));
    }

    /// <param name="statistics">The groups of statistics, by name. Each group can be any object that can be written as JSON.</param>
    public void SendCheckStatisticsEvent<TGroup>(IEnumerable<KeyValuePair<string, TGroup>> statistics, double seconds)
    {
        if (IsSilent) return;
        // Each group becomes a field of its own, named by its key, with the group's JSON text as
        // the value. The query runs when it is spread into the list below.
        var groups = statistics.Select(group => (group.Key, (object?)Json.Serialize(group.Value)));
        Send("check.statistics", null, [.. groups, TimeSpent(seconds), PlayerStats]);
    }

    /// <summary>
    /// Pads the level with zeros to four digits, so that names sort by level up to 9999: 7 gives
    /// "Bounty 0007", while 12345 stays "Bounty 12345".
    /// </summary>
    static string BountyName(int level) => $"Bounty {level:D4}";
    /// <summary>
    /// Whole seconds as text, with the fraction cut off and not rounded: 59.9 gives "59".
    /// </summary>
    static (string, object?) TimeSpent(double seconds) => ("time_spent", $"{(long)seconds}");
    /// <summary>
    /// Turns a reward into the pair of name and amount that Items takes.
    /// </summary>
    static (string?, double) Reward(BonusObject reward) => (Kind(reward.bonusType), reward.bonusNumber);
}
