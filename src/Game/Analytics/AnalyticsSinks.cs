namespace Vorniks;

/// <summary>Starts the analytics services of third parties with the gameplay scene, and tells them when the player comes back.</summary>
public sealed class AnalyticsSinks : Component
{
    protected override void OnCreated()
    {
        Shared.Find<IDesignAnalytics>()?.Start();
        ActivateSocial();
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (!paused) ActivateSocial();
    }

    static void ActivateSocial()
    {
        if (Shared.Find<ISocialEvents>() is not { } social) return;
        if (social.IsInitialized) social.ActivateApp();
        else social.Initialize(social.ActivateApp, FBHideHandler);
    }

    static void FBHideHandler(bool shown) => Time.Scale = shown ? 1 : 0;
}
