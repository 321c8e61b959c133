namespace Vorniks;

/// <summary>The player's guild and what it gives. Nobody is in one yet.</summary>
public sealed class GuildManager : Manager<GuildManager>
{
    public Guild? activeGuild;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildBonus(ItemType type) => 0;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildEvolutionBonus(string name) => 0;
}
