/*
 * Mirrors the native inbox in a local list. Creation subscribes to changes, then retrieves the
 * messages; each later change empties the list, retrieves again and raises the event without
 * waiting for late callbacks. Reading and deleting update both sides, while the counts come
 * straight from the native inbox.
 */
namespace Kestrune;

/// <summary>The messages in the <see cref="INativeInbox"/>, copied for the game.</summary>
public sealed class AppInbox : Component
{
    readonly List<InboxMessage> inboxMessages = [];

    /// <summary>Passes the number of unread messages. <see cref="InboxMessages"/> may not be complete yet.</summary>
    public event Action<int>? OnInboxChanged;

    public IReadOnlyList<InboxMessage> InboxMessages => inboxMessages;

    static INativeInbox Native => Shared.Get<INativeInbox>();

    public int GetUnreadMessagesCount() => Native.GetUnreadMessagesCount();
    public int GetTotalMessageCount() => Native.GetTotalMessagesCount();

    public void ReadMessage(InboxMessage message)
    {
        if (message.IsRead) return;
        message.IsRead = true;
        Native.ReadMessage(message.MessageId);
    }

    public void DeleteMessage(string messageId)
    {
        inboxMessages.RemoveAll(message => message.MessageId == messageId);
        Native.RemoveMessage(messageId);
    }

    protected override void OnCreated()
    {
        Native.SubscribeToInboxChanges(OnInboxUpdate);
        RetrieveInboxMessages();
    }

    void OnInboxUpdate()
    {
        RetrieveInboxMessages();
        OnInboxChanged?.Invoke(GetUnreadMessagesCount());
    }

    void RetrieveInboxMessages()
    {
        inboxMessages.Clear();
        Native.RetrieveInboxMessages(CreateInboxMessage);
    }

    void CreateInboxMessage(InboxMessage message)
    {
        // Callbacks of an earlier retrieval can still arrive after the list was emptied for a new
        // one, so an id may come twice; the first copy stays.
        if (!inboxMessages.Exists(held => held.MessageId == message.MessageId)) inboxMessages.Add(message);
    }
}
