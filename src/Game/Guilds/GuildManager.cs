namespace Vorniks;

/// <summary>The player's guild and what it gives. Nobody is in one yet.</summary>
public sealed class GuildManager : Manager<GuildManager>
{
    public readonly GuildNotifications notifications = new();
    public Guild? activeGuild;

    /// <summary>False for a banned player.</summary>
    public bool ShouldDisplayGuildButton() => true;

    /// <summary>Signed in, and the first answer about guilds has come.</summary>
    public bool IsReady() => false;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildBonus(ItemType type) => 0;

    /// <summary>In percent.</summary>
    public double GetCurrentGuildEvolutionBonus(string name) => 0;
}
