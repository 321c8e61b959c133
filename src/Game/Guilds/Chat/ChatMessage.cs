namespace Vorniks;

/// <summary>What a member has said.</summary>
public sealed class ChatMessage : IChatElement
{
    public const int Longest = 200;

    public readonly string? userId, userName;

    readonly string? written, textKey, about;

    /// <summary>From the player, now.</summary>
    public ChatMessage(string message)
    {
        userId = Arena.userID;
        userName = Game.nickname;
        written = message;
    }

    public ChatMessage(JsonData node) : base(node)
    {
        userId = TextOf(node, "userId");
        userName = TextOf(node, "userName");
        written = TextOf(node, "message");
        textKey = TextOf(node, "textKey");
        about = TextOf(node, "about");
    }

    /// <summary>A computer-played hunter speaks the language that is set now.</summary>
    public string? message => OutsideText.Translated(textKey, OutsideText.Name(about)) ?? written;

    protected override (string, object)[] Children =>
        [("type", "message"), ("userId", userId ?? ""), ("userName", userName ?? ""), ("message", message ?? "")];
}
