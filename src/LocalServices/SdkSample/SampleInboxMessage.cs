/*
 * Builds a row with a picture, three lines of text and two buttons that act on the message through
 * KestruneSDK.Inbox. The row is filled once, in the constructor, and does not follow later
 * changes.
 */
namespace Vorniks.LocalServices;

/// <summary>One row of the sample's inbox.</summary>
sealed class SampleInboxMessage : Row
{
    public SampleInboxMessage(InboxMessage message)
    {
        Background = Theme.Card;
        Padding = Theme.Gap;
        Gap = Theme.Gap;
        Height = Theme.RowHeight;
        // The time stamp counts seconds from 1970 in UTC, so 86400 is shown as 1/2/1970.
        var delivered = DateTime.UnixEpoch.AddSeconds(message.DeliveryTimeStamp);
        // File.Exists is false for an empty path, so such messages get the mail icon.
        var image = File.Exists(message.ImagePath) ? Sprite.FromImage(File.ReadAllBytes(message.ImagePath)) : null;
        Add(new Picture(image ?? "hud/mail", Theme.LargeIcon));
        Add(new Column
        {
            Grow = 1,
            Justify = Justify.Centre,
            Children =
            [
                Line(Theme.Label, message.Title), Line(Theme.Body, message.Subtitle),
                Line(Theme.Caption, $"{delivered.Month}/{delivered.Day}/{delivered.Year}"),
            ],
        });
        Add(SampleRunner.Control("Read", () => KestruneSDK.Inbox.ReadMessage(message))).Width = 200;
        Add(SampleRunner.Control("Delete", () =>
        {
            // Deleting also removes this row, whereas "Read" leaves it as it is.
            KestruneSDK.Inbox.DeleteMessage(message.MessageId);
            Destroy();
        })).Width = 200;
    }

    static Label Line(TextStyle style, string text) => new(style) { Text = text, Rich = false, Align = TextAlign.Left };
}
