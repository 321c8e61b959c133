namespace Vorniks;

/// <summary>The game's access to <see cref="IGameServices"/>. Progress that is reported before the sign-in is dropped.</summary>
public static class SocialWrapper
{
    static IGameServices? SignedIn => Shared.Find<IGameServices>() is { IsAuthenticated: true } service ? service : null;

    public static void Init() => Shared.Find<IGameServices>()?.Authenticate(success =>
    {
        if (!success)
        {
            Log.Warning("[Social] Login failed.");
            return;
        }
        PostLogin();
        Log.Info("[Social] Login successful.");
    });

    public static void PostLogin() => SignedIn?.LoadAchievements(Achievements.OnAchievementsLoaded);

    /// <param name="progress">In percent.</param>
    public static void ReportProgress(string achievementID, double progress)
    {
        if (SignedIn is not { } service) Log.Warning("[Social] Not authenticated.");
        else service.ReportProgress(achievementID, progress, LogOutcome);
    }

    public static void ShowAchievements()
    {
        if (SignedIn is { } service)
        {
            // Most progress is reported only now and then, so all of it is reported before the player sees the list.
            Achievements.RecheckAllAchievements();
            service.ShowAchievements();
            return;
        }
        Scene.ShowInfo("ERROR", "LOGIN_FAILED_ANDROID");
        Log.Warning("[Social] Achievements show but user not logged in");
    }

    static void LogOutcome(bool saved) =>
        Log.Warning(saved ? "[Social] Achievement progress saved." : "[Social] Achievement progress failed.");
}
