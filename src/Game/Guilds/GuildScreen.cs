namespace Vorniks;

/// <summary>The pages of a guild. There is nothing to show yet.</summary>
public sealed class GuildScreen
{
    public static void Spawn(Guild? guild, string screenId) { }
}
