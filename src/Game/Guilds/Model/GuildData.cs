namespace Vorniks;

/// <summary>What the founder of a guild decides, and its officers may change.</summary>
public sealed record GuildData(string name, string description, bool isPrivate, int levelRequirement, string bannerId, string shieldId);
