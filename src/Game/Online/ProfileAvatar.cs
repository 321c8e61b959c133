namespace Vorniks;

/// <summary>A portrait that a player may show.</summary>
public sealed class ProfileAvatar
{
    public required string id;
    public Sprite? picture;
    public bool hasLegendaryFrame;

    public enum Category { Armor, LegendaryChest, Mission, Bundle }
}
