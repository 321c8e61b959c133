namespace Vorniks;

/// <summary>The service that keeps a player's achievements. It answers on the game's thread.</summary>
public interface IGameServices
{
    bool IsAuthenticated { get; }

    void Authenticate(Action<bool> done);
    void LoadAchievements(Action<IReadOnlyList<AchievementRecord>> done);
    void ReportProgress(string achievementID, double percent, Action<bool> done);
    void ShowAchievements();
}

/// <param name="PercentCompleted">From 0 to 100.</param>
public readonly record struct AchievementRecord(string Id, double PercentCompleted)
{
    public bool Completed => PercentCompleted >= 100;
}
