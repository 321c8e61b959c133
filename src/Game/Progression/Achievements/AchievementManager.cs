namespace Vorniks;

/// <summary>Hears of the player's records. It keeps none yet.</summary>
public sealed class AchievementManager : Manager<AchievementManager>
{
    public int nbBounties;
    public bool forceRecheck;

    public void OnTapCount(long total) { }
    public void SendMaxLevel(int level) { }
    public void OnMissionCompleted() { }
    public void OnFugitiveKilled(int day) { }
    public void SendMaxStage(int stage) { }

    public void CheckForceRecheckAchievements() => forceRecheck = false;
    public void OnLevelCheck(int level) { }
    public void SendSkillPoints(int points) { }
}
