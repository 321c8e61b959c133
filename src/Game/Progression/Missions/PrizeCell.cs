namespace Vorniks;

/// <summary>The picture of what a mission or a fugitive gives; equipment stands in the frame of its tier.</summary>
public sealed class PrizeCell : ItemCell
{
    /// <summary>The smallest gems leave most of their drawing empty, for the larger ones to grow into.</summary>
    const float GemScale = 1.7f;

    readonly Picture backlight = new("effects/glow") { Floats = true, Anchor = Anchor.Fill, Tint = Theme.Muted, Active = false };

    public PrizeCell(float size = Theme.CellSize) : base(size: size)
    {
        IgnoresPointer = true;
        Frame.Add(backlight).SetAsFirstSibling();
    }

    public void Show(BonusObject reward)
    {
        Frame.Icon = Graphics.GetBonusSprite(reward);
        if (reward.bonusType is BonusType.GemStackPower or BonusType.GemStackSpecial) Frame.Picture.Scale = new(GemScale);
    }

    /// <summary>A mission that is still far keeps its secret: equipment shows its shadow, any other reward a parcel.</summary>
    public void Show(Mission mission)
    {
        var isSecret = mission is { state: Mission.State.Locked, unlocksFeature: false };
        var item = mission.Equipment;
        Frame.Tier = item?.tier ?? 1;
        if (isSecret && item == null) Frame.Icon = "hud/gift";
        else if (mission.reward != null) Show(mission.reward);
        else Frame.Icon = mission.GetIcon();
        backlight.Active = isSecret && item != null;
        Frame.Picture.Tint = backlight.Active ? Theme.Ink : Colour.White;
        Corner = item is { itemElement: not ElementType.Common } ? Graphics.GetElementSprite(item.itemElement) : null;
        Ticked = mission is { state: Mission.State.Claimed };
    }

    /// <summary>The key of "New weapon" and its like.</summary>
    public static string Announcement(UpgradableObject item) => item.type switch
    {
        ItemType.Weapon => "MISSION_NEW_WEAPON",
        ItemType.Armor => "MISSION_NEW_ARMOR",
        _ => "MISSION_NEW_MINION",
    };
}
