/*
 * Keeps messages in a list and the ids of read ones in a set, so the unread count is worked out on
 * each request. Leave, ReadMessage and RemoveMessage each end in Announce, which tells the one
 * subscriber to look again.
 */
namespace Vorniks.LocalServices;

/// <summary>An inbox in memory. The player only gets messages that a sample or a test adds with <see cref="Leave"/>.</summary>
public sealed class LocalInbox : INativeInbox
{
    readonly List<InboxMessage> messages = [];
    /// <summary>
    /// An id stays here after RemoveMessage, so a message left again under that id counts as read.
    /// </summary>
    readonly HashSet<string> read = [];
    Action? changed;

    public void Leave(string id, string title, string subtitle, string data = "", string imagePath = "")
    {
        // Dividing by 1000 turns milliseconds into seconds.
        messages.Add(new(id, data, title, subtitle, KSTimeKeeper.LocalInt64 / 1000, imageUrl: "", imagePath, isRead: false));
        Announce();
    }

    public void SubscribeToInboxChanges(Action onInboxUpdate) => changed = onInboxUpdate;
    public void RetrieveInboxMessages(Action<InboxMessage> createInboxMessage) => messages.ForEach(createInboxMessage);
    public int GetUnreadMessagesCount() => messages.Count(message => !read.Contains(message.MessageId));
    public int GetTotalMessagesCount() => messages.Count;

    public void ReadMessage(string messageId)
    {
        read.Add(messageId);
        Announce();
    }

    public void RemoveMessage(string messageId)
    {
        messages.RemoveAll(message => message.MessageId == messageId);
        Announce();
    }

    /// <summary>
    /// The subscriber is looked up when the posted action runs; without one, nothing happens.
    /// </summary>
    void Announce() => World.Current.Post(() => changed?.Invoke());
}
