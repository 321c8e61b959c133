namespace Kestrune;

/// <summary>Holds the messages that the live-operations service has sent to the player. Callbacks run on the game's thread.</summary>
public interface INativeInbox
{
    void SubscribeToInboxChanges(Action onInboxUpdate);

    /// <param name="createInboxMessage">Called once for each message, now or later.</param>
    void RetrieveInboxMessages(Action<InboxMessage> createInboxMessage);
    int GetUnreadMessagesCount();
    int GetTotalMessagesCount();
    void ReadMessage(string messageId);
    void RemoveMessage(string messageId);
}
