using static Vorniks.AchievementID;

namespace Vorniks;

/// <summary>Reports the progress of each achievement to the game service.</summary>
public sealed partial class AchievementManager : Manager<AchievementManager>
{
    /// <summary>
    /// The game does not use this number. It is only here so that it is not lost when a saved game is loaded and saved again.
    /// </summary>
    public int nbBounties;

    /// <summary>If true, all achievements are reported again at the start of the next level.</summary>
    public bool forceRecheck = true;

    /// <summary>The achievements as they were at the sign-in; null until then.</summary>
    List<AchievementRecord>? entries;

    public AchievementManager()
    {
        if (Simulation.IsOn) return;
        Observe("perkUnlocked", () => ReportAchievement(GetPerky, 1));
        Observe("gemFused", () => ReportAchievement(GemSplicer, 1));
        Observe("artefactUpgraded", CountArtefactUpgrades);
        Observe("evolved", EvolveHandler);
        Observe("objectUnlocked", note =>
        {
            if (note.sender is InventoryObject) ReportCollectorAchievements();
        });
        Observe("skillUnlocked", note =>
        {
            if (note.sender is SkillTreeEntry { skill.isSkillAbility: true }) ReportSkillAchievements();
        });
    }

    /// <summary>True, because the service's records outlive a reload, too.</summary>
    protected override bool OutlivesReload => true;

    public void OnAchievementsLoaded(IEnumerable<AchievementRecord> records)
    {
        if (Simulation.IsOn) return;
        entries = [.. records];
        // If the service has no records of this player, it does not know about earlier achievements, so all are reported again.
        forceRecheck |= entries.Count == 0;
        Log.Warning("[Social] Loaded achievements:");
        foreach (var entry in entries) Log.Warning($"[Social] {entry.Id} progress {entry.PercentCompleted}.");
    }

    public void CheckForceRecheckAchievements()
    {
        if (Simulation.IsOn) return;
        if (entries == null)
        {
            Log.Warning("[Social] Achievements not loaded in CheckForceRecheckAchievements.");
            return;
        }
        Log.Warning(forceRecheck
            ? "[Social] CheckForceRecheckAchievements force recheck is true"
            : "[Social] CheckForceRecheckAchievements force recheck is false");
        if (forceRecheck) RecheckAllAchievements();
        forceRecheck = false;
    }

    /// <param name="progress">1 means done; higher values are allowed.</param>
    public void ReportAchievement(AchievementID id, float progress)
    {
        if (Simulation.IsOn) return;
        if (entries == null)
        {
            Log.Warning("[Social] Achievements not loaded.");
            return;
        }
        if (AchievementUtils.GetID(id) is not { } key) return;
        foreach (var entry in entries)
            if (entry.Id == key && entry.Completed) return;
        SocialWrapper.ReportProgress(key, progress * 100);
    }

    public void SendMaxLevel(int score) => ReportScore(LeaderboardID.MaxLevel, score);
    public void SendSkillPoints(int skillPoints) => ReportScore(LeaderboardID.SkillPoints, skillPoints);

    /// <summary>Does nothing, because there is no leaderboard for stages.</summary>
    public void SendMaxStage(int stage) { }

    /// <summary>Only writes to the log: the leaderboards have names, but no service keeps them.</summary>
    public static void ReportScore(LeaderboardID id, int score)
    {
        if (!Simulation.IsOn) Log.Info("[Social] Leaderboards not active on Android");
    }
}
