namespace Kestrune;

/// <param name="messageData">JSON text. Anything but an object counts as an empty object.</param>
/// <param name="deliveryTimeStamp">Seconds since 1970.</param>
/// <param name="imagePath">The path of the downloaded picture.</param>
public sealed class InboxMessage(
    string messageId, string? messageData, string title, string subtitle, long deliveryTimeStamp, string imageUrl, string imagePath,
    bool isRead)
{
    public string MessageId => messageId;
    public Fields MessageData { get; } = Json.ReadObject(messageData) ?? [];
    public string Title => title;
    public string Subtitle => subtitle;
    public long DeliveryTimeStamp => deliveryTimeStamp;
    public string ImageUrl => imageUrl;
    public string ImagePath => imagePath;
    public bool IsRead { get; internal set; } = isRead;

    public override string ToString() => $"[KSInboxMessage]: messageId: {MessageId}, messageData: {Json.Serialize(MessageData)}, " +
        $"title: {Title}, subtitle: {Subtitle}, imageURL: {ImageUrl}";
}
