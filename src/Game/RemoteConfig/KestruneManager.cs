namespace Vorniks;

/// <summary>The game's side of the publisher SDK: starts it with the gameplay scene and passes its events on.</summary>
public sealed class KestruneManager : Component
{
    /// <summary>Hands the online user id to the SDK, as soon as it has been read from the save file.</summary>
    public void InitTempUser() => KestruneSDK.Instance.SetPlayerID(Arena.userID);

    protected override void OnStarted()
    {
        KestruneSDK.OnMessageDisplayed += KestruneSDK_OnMessageDisplayed;
        KestruneSDK.OnMessageClosed += KestruneSDK_OnMessageClosed;
        KestruneSDK.OnResourcesChanged += KestruneSDK_OnLeanplumResourcesChanged;
        DeepLinkManager.Initialize();
        Remote.DefineResources();
        KestruneSDK.Instance.Initialize();
        KestruneSDK.SetCustomNotificationIcon("notif_icon");
    }

    // The SDK outlives the scene, so the scene's handlers must be removed.
    protected override void OnDestroyed()
    {
        KestruneSDK.OnMessageDisplayed -= KestruneSDK_OnMessageDisplayed;
        KestruneSDK.OnMessageClosed -= KestruneSDK_OnMessageClosed;
        KestruneSDK.OnResourcesChanged -= KestruneSDK_OnLeanplumResourcesChanged;
    }

    void KestruneSDK_OnMessageDisplayed(string messageId, string messageBody, string recipientId, long deliveryTimeStamp) =>
        Scene.GameplayPaused = true;

    void KestruneSDK_OnMessageClosed() => Scene.GameplayPaused = false;

    void KestruneSDK_OnLeanplumResourcesChanged()
    {
        Log.Info("KSSDKManager OnResourcesChanged [CRM] Resources changed");
        NotificationCenter.PostNotification("remote_resource_refresh", this);
    }
}
