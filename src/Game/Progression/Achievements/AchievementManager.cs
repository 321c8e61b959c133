using static Vorniks.AchievementID;

namespace Vorniks;

/// <summary>Tells the game service how far each achievement has come.</summary>
public sealed partial class AchievementManager : Manager<AchievementManager>
{
    /// <summary>Only carried through the saved game.</summary>
    public int nbBounties;

    /// <summary>Everything is reported anew at the next start of a level.</summary>
    public bool forceRecheck = true;

    /// <summary>As they stood at the sign-in; null until then.</summary>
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

    /// <summary>As the service's records do.</summary>
    protected override bool OutlivesReload => true;

    public void OnAchievementsLoaded(IEnumerable<AchievementRecord> records)
    {
        if (Simulation.IsOn) return;
        entries = [.. records];
        // A service that knows nothing of him has missed whatever his saved game has earned.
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

    /// <param name="progress">1 is done; it may be more.</param>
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

    /// <summary>The stage has no leaderboard.</summary>
    public void SendMaxStage(int stage) { }

    /// <summary>The leaderboards are named, but none is kept.</summary>
    public static void ReportScore(LeaderboardID id, int score)
    {
        if (!Simulation.IsOn) Log.Info("[Social] Leaderboards not active on Android");
    }
}
