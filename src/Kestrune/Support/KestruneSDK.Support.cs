namespace Kestrune;

// Customer support. The SDK does not open any support screens; it only passes on what the native side reports about them.
partial class KestruneSDK
{
    public enum CSEventNames { session_begin, session_end, conversation_started, conversation_reply, completed_survey }

    public enum AppReviewResponses { Closed, Fail, Feedback, Success, Other }

    /// <summary>Passes the number of unread messages.</summary>
    public static event Action<int> OnCsNotificationCountReceived { add => Support.Unread += value; remove => Support.Unread -= value; }

    public static event Action<string> OnCsSessionBegan { add => Support.Began += value; remove => Support.Began -= value; }
    public static event Action<string> OnCsSessionEnded { add => Support.Ended += value; remove => Support.Ended -= value; }

    static SupportEvents Support => Shared.Made<SupportEvents>();

    public bool PrepareCustomerSupport() => false;
    public bool ShowCustomerSupport() => false;
    public void RequestCustomerSupportNotificationCount() { }
    public void AddCustomerSupportTags(List<string> tags) { }
    public void RemoveCustomerSupportTags(List<string> tags) { }
    public void ShowAppRatingDialog(string reviewUrl, Action<AppReviewResponses> handler) { }

    public void didReceiveNotificationCount(string countStr)
    {
        if (int.TryParse(countStr, out var count)) Support.Unread?.Invoke(count);
    }

    public void didReceiveNotification(string newMessagesCount) => didReceiveNotificationCount(newMessagesCount);

    public void helpshiftSessionBegan(string response)
    {
        Analytics.TrackCustomerServiceAction(CSEventNames.session_begin);
        Support.Began?.Invoke(response);
    }

    public void helpshiftSessionEnded(string response)
    {
        Analytics.TrackCustomerServiceAction(CSEventNames.session_end);
        Support.Ended?.Invoke(response);
    }

    public void newConversationStarted(string response) => Analytics.TrackCustomerServiceAction(CSEventNames.conversation_started);
    public void userRepliedToConversation(string response) { }
    public void alertToRateAppAction(string message) { }

    public void userCompletedCustomerSatisfactionSurvey(string response)
    {
        if (Json.ReadObject(response)?.ContainsKey("rating") == true) Analytics.TrackCustomerServiceAction(CSEventNames.completed_survey);
    }

    static void InitCSManager() { }

    sealed class SupportEvents
    {
        public Action<int>? Unread;
        public Action<string>? Began, Ended;
    }
}
