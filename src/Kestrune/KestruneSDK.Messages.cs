namespace Kestrune;

partial class KestruneSDK
{
    OnMessageDisplayedHandler? messageDisplayed;
    Action? messageClosed;

    public delegate void OnMessageDisplayedHandler(string messageId, string messageBody, string recipientId, long deliveryTimeStamp);

    /// <summary>A message of the live-operations service covers the game.</summary>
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

    /// <summary>The desktop draws its notifications without an icon of ours.</summary>
    public static void SetCustomNotificationIcon(string resourceName) { }

    public static void OnMessageReceived(string messageId, string messageBody, string recipientId, long deliveryTimeStamp) =>
        Instance.messageDisplayed?.Invoke(messageId, messageBody, recipientId, deliveryTimeStamp);

    /// <summary>The player has answered the message that is showing, which ends it.</summary>
    public static void OnActionContextResponse(string actionName) => Instance.messageClosed?.Invoke();
}
