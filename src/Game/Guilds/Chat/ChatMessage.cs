namespace Vorniks;

/// <summary>A message that a member has written.</summary>
public sealed class ChatMessage : IChatElement
{
    public const int Longest = 200;

    public readonly string? userId, userName;

    readonly string? written, textKey, about;

    /// <summary>Creates a new message from the player.</summary>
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

    /// <summary>Messages from computer-played hunters are translated into the current language.</summary>
    public string? message => OutsideText.Translated(textKey, OutsideText.Name(about)) ?? written;

    protected override (string, object)[] Children =>
        [("type", "message"), ("userId", userId ?? ""), ("userName", userName ?? ""), ("message", message ?? "")];
}
