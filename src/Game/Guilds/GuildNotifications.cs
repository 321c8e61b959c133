namespace Vorniks;

/// <summary>What is new in the guild. Nothing is, yet.</summary>
public sealed class GuildNotifications
{
    public int count => 0;
}
