namespace Vorniks;

/// <summary>A guild's chat. It carries no messages yet.</summary>
public sealed class ChatChannel
{
    public DateTime lastSeenStamp;
}
