namespace Vorniks;

/// <summary>The settings that the founder of a guild chooses. Officers may later change all of them except the name.</summary>
public sealed record GuildData(string name, string description, bool isPrivate, int levelRequirement, string bannerId, string shieldId);
