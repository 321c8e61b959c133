namespace Vorniks;

/// <summary>One row of the blessings table. None is read yet.</summary>
public sealed class BlessingData
{
    public string id = "";
    public bool permanent;

    public enum Type { Legendary, Epic, Uncommon, Invalid }
}
