namespace Vorniks;

/// <summary>A portrait that a player may show: that of an armour, or one that is won.</summary>
public sealed record ProfileAvatar
{
    public const string LegendaryPrefix = "L_";

    public Category category;

    /// <summary>The armour's item id or the portrait's name, never with the prefix.</summary>
    public required string id;

    public Sprite? picture;
    public bool unlocked, hasLegendaryFrame;

    /// <summary>The picker has shown it since it was unlocked.</summary>
    public bool viewed;

    public enum Category { Armor, LegendaryChest, Mission, Bundle, Unusued }

    /// <summary>As the saved game and the back end know it.</summary>
    public string GetID() => hasLegendaryFrame ? LegendaryPrefix + id : id;
}
