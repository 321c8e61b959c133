namespace Vorniks;

/// <summary>What one opened chest holds: up to three rewards.</summary>
public sealed class Chest
{
    public List<BonusObject> chestItems = new(3);

    /// <summary>Of the stock from which it comes.</summary>
    public BonusType kind;

    /// <summary>From 0; of a guild chest.</summary>
    public int guildTier;
}
