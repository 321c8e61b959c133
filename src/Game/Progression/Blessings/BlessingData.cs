namespace Vorniks;

/// <summary>One row of the blessings table. Only the rarities are known yet.</summary>
public sealed class BlessingData
{
    public enum Type { Legendary, Epic, Uncommon, Invalid }
}
