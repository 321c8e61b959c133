namespace Vorniks;

/// <summary>A portrait that players can choose: the picture of an armour, or a portrait that has to be won.</summary>
public sealed record ProfileAvatar
{
    public const string LegendaryPrefix = "L_";

    public Category category;

    /// <summary>The armour's item id or the portrait's name, never with <see cref="LegendaryPrefix"/>.</summary>
    public required string id;

    public Sprite? picture;
    public bool unlocked, hasLegendaryFrame;

    /// <summary>True once the player has seen the unlocked portrait in the picker.</summary>
    public bool viewed;

    public enum Category { Armor, LegendaryChest, Mission, Bundle, Unusued }

    /// <summary>The id under which the saved game and the back end know the portrait.</summary>
    public string GetID() => hasLegendaryFrame ? LegendaryPrefix + id : id;
}
