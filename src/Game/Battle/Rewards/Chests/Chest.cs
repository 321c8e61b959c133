namespace Vorniks;

/// <summary>The content of one opened chest: up to three rewards.</summary>
public sealed class Chest
{
    public List<BonusObject> chestItems = new(3);

    /// <summary>The kind of chest, which says from which stock it is taken.</summary>
    public BonusType kind;

    /// <summary>The tier of a guild chest, starting at 0.</summary>
    public int guildTier;
}
