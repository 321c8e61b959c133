namespace Vorniks;

/// <summary>Hears of the player's records. It keeps none yet.</summary>
public sealed class AchievementManager : Manager<AchievementManager>
{
    public void OnTapCount(long total) { }
    public void SendMaxLevel(int level) { }
    public void SendMaxStage(int stage) { }
}
