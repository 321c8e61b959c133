/*
 * Brings the inbox section up to date: RefreshInbox runs when the SDK's inbox changes, sets the
 * unread chip, and adds a log entry and a row for each message that it has not met before.
 */
namespace Vorniks.LocalServices;

partial class SampleRunner
{
    readonly HashSet<string> createdMessages = [];
    Chip unreadIcon = null!;
    ScrollList inboxContainer = null!;

    void RefreshInbox()
    {
        var inbox = KestruneSDK.Inbox;
        // With 0 unread the chip is hidden, with 3 it shows 3, and from 10 on it is shown without
        // a number.
        var unread = inbox.GetUnreadMessagesCount();
        (unreadIcon.Active, unreadIcon.Label.Text) = (unread >= 1, unread < 10 ? $"{unread}" : "");
        LogToUI($"[KSAppInbox] Updating Inbox Content:\nUnread Count: {unread}\nTotal Count: {inbox.GetTotalMessageCount()}");
        // Add returns false for an id that is already in the set, so a later refresh skips the
        // messages that have a row.
        foreach (var message in inbox.InboxMessages.Where(message => createdMessages.Add(message.MessageId)))
        {
            LogToUI($"""
                [InboxMessage]
                Message Id: {message.MessageId}
                Message Title: {message.Title}
                Message Subtitle: {message.Subtitle}
                Message Data: {Json.Serialize(message.MessageData)}
                Message Image Url: {message.ImageUrl}
                Message Image Path: {message.ImagePath}
                Message TimeStamp: {message.DeliveryTimeStamp}
                Message IsRead: {message.IsRead}
                """);
            inboxContainer.Rows.Add(new SampleInboxMessage(message));
        }
    }
}
