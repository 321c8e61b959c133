namespace Vorniks;

/// <summary>The game's side of the publisher SDK: starts it with the gameplay scene and passes its events on.</summary>
public sealed class KestruneManager : Component
{
    protected override void OnStarted()
    {
        KestruneSDK.OnResourcesChanged += KestruneSDK_OnLeanplumResourcesChanged;
        LeanplumManager.Instance.DefineResources();
        KestruneSDK.Instance.Initialize();
        KestruneSDK.SetCustomNotificationIcon("notif_icon");
    }

    // The SDK outlives the scene.
    protected override void OnDestroyed()
    {
        KestruneSDK.OnResourcesChanged -= KestruneSDK_OnLeanplumResourcesChanged;
    }

    void KestruneSDK_OnLeanplumResourcesChanged()
    {
        Log.Info("KSSDKManager OnResourcesChanged [CRM] Resources changed");
        NotificationCenter.PostNotification("remote_resource_refresh", this);
    }
}
