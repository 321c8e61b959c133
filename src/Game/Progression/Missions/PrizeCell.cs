namespace Vorniks;

/// <summary>The picture of a mission's or a fugitive's reward. Equipment has the frame of its tier.</summary>
public sealed class PrizeCell : ItemCell
{
    /// <summary>The smallest gems fill only a small part of their picture, which has the same size for all gems.</summary>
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

    /// <summary>A locked mission keeps its reward secret: equipment is shown as a silhouette, any other reward as a parcel.</summary>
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

    /// <summary>The locale key of "New weapon", or the same for an armour or a minion.</summary>
    public static string Announcement(UpgradableObject item) => item.type switch
    {
        ItemType.Weapon => "MISSION_NEW_WEAPON",
        ItemType.Armor => "MISSION_NEW_ARMOR",
        _ => "MISSION_NEW_MINION",
    };
}
