namespace Vorniks;

/// <summary>What a member has said.</summary>
public sealed class ChatMessage : IChatElement
{
    public const int Longest = 200;

    public readonly string? userId, userName, message;

    /// <summary>From the player, now.</summary>
    public ChatMessage(string message) =>
        (userId, userName, this.message) = (MultiplayerManager.Instance.userID, GameManager.Instance.nickname, message);

    public ChatMessage(JsonData node) : base(node)
    {
        userId = TextOf(node, "userId");
        userName = TextOf(node, "userName");
        message = OutsideText.Translated(TextOf(node, "textKey"), OutsideText.Name(TextOf(node, "about")))
            ?? TextOf(node, "message");
    }

    protected override (string, object)[] Children =>
        [("type", "message"), ("userId", userId ?? ""), ("userName", userName ?? ""), ("message", message ?? "")];
}
