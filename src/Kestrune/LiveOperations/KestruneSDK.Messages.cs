namespace Kestrune;

// Messages that the live-operations service shows over the game.
partial class KestruneSDK
{
    OnMessageDisplayedHandler? messageDisplayed;
    Action? messageClosed;
    bool isDisplayingIAM;

    public delegate void OnMessageDisplayedHandler(string messageId, string messageBody, string recipientId, long deliveryTimeStamp);

    /// <summary>Raised when a message of the live-operations service covers the game.</summary>
    public static event OnMessageDisplayedHandler OnMessageDisplayed
    {
        add => Instance.messageDisplayed += value;
        remove => Shared.Find<KestruneSDK>()?.messageDisplayed -= value;
    }

    public static event Action OnMessageClosed
    {
        add => Instance.messageClosed += value;
        remove => Shared.Find<KestruneSDK>()?.messageClosed -= value;
    }

    public static bool IsDisplayingIAM => Instance.isDisplayingIAM;

    public static void OnMessageReceived(string messageId, string messageBody, string recipientId, long deliveryTimeStamp)
    {
        Instance.messageDisplayed?.Invoke(messageId, messageBody, recipientId, deliveryTimeStamp);
        Instance.isDisplayingIAM = true;
    }

    /// <summary>
    /// Called when the service has run an action. If one of its messages covers the game, that message counts as closed from then on.
    /// </summary>
    public static void OnActionContextResponse(string actionName)
    {
        KSLogger.Log($"Action Named: {actionName} was Executed. Should close IAM? {IsDisplayingIAM}");
        if (!Instance.isDisplayingIAM) return;
        Instance.messageClosed?.Invoke();
        Instance.isDisplayingIAM = false;
    }
}
