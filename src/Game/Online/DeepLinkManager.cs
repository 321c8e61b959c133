namespace Vorniks;

/// <summary>
/// Opens screens and gives gifts when something outside the game asks for it: the publisher's actions, push messages, or tapped reminders.
/// </summary>
public sealed class DeepLinkManager : Component
{
    string launchMessage = "";

    /// <summary>Listens to the publisher's SDK until the scene ends.</summary>
    public static void Initialize()
    {
        if (Shared.Find<GameplayScene>()?.deepLinkManager is not { } links) return;
        KestruneSDK.OnPushNotificationOpened += links.OnNotificationOpened;
        KestruneSDK.OnDeepLinkDefaultActionGift += links.OnGiftAction;
        KestruneSDK.OnDeepLinkDefaultActionGotoScreen += links.OnGoToAction;
    }

    /// <returns>False if the screen is still locked.</returns>
    public bool OnGoToAction(string screenId) => WhenLoaded(() => screenId switch
    {
        "newsfeed" => Scene.FollowLinkTo("newsfeed", ""),
        "shop_monthly_card" => Scene.FollowLinkTo("open_shop", "monthly_card"),
        "shop_credits" => Scene.FollowLinkTo("open_shop", "credits"),
        _ => Scene.FollowLinkTo("open_shop", ""),
    });

    /// <returns>False if the gift was refused.</returns>
    public bool OnGiftAction(string itemType, string itemName, int itemCount) =>
        WhenLoaded(() => LinkRewards.Give(Bonuses.BonusTypeFromBonusString(itemType), itemName, itemCount));

    public void OnNotificationOpened(Dictionary<string, object?>? notificationData)
    {
        if (notificationData?.GetValueOrDefault("_sd") is string link) Scene.AddDeepLinkMessage(link);
        Log.Info("OnOpenedFromPushNotification: " + string.Join(", ", notificationData ?? []));
    }

    /// <summary>
    /// Called by systems that report which reminder the player has tapped. The message contains the reminder's key. If several messages
    /// come, only the last one counts.
    /// </summary>
    public void RegisterLaunchMessage(string message) => launchMessage = message;

    public void ProcessLocalNotification()
    {
        if (launchMessage == "") return;
        var message = launchMessage;
        launchMessage = "";
        if (message.Contains("freeChest")) Scene.OnGoldButton();
        else if (message.Contains("freeCredits")) Scene.OnCreditsButton();
        else if (message.Contains("specialEvent")) RetentionScreen.Spawn(fugitiveOn: true);
    }

    protected override void OnDestroyed()
    {
        KestruneSDK.OnPushNotificationOpened -= OnNotificationOpened;
        KestruneSDK.OnDeepLinkDefaultActionGift -= OnGiftAction;
        KestruneSDK.OnDeepLinkDefaultActionGotoScreen -= OnGoToAction;
    }

    // While the game is loading there are no screens yet, and reading the saved game would overwrite a gift.
    bool WhenLoaded(Func<bool> act)
    {
        if (!Scene.Loading) return act();
        StartRoutine(Later());
        return true;

        IEnumerator<Wait> Later()
        {
            yield return Wait.Until(() => !Scene.Loading);
            act();
        }
    }
}
