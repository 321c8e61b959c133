namespace Vorniks;

/// <summary>Presents a reward, which lands in a burst of stars and sways there. Armours and minions are shown as live characters.</summary>
public sealed class MissionPrize : Widget
{
    const float Room = 520;

    readonly RewardBurst burst = new(Room);
    readonly Widget thing = new() { Anchor = Anchor.Centre };
    bool floats;

    public MissionPrize()
    {
        (Anchor, Height) = (Anchor.Across, Room);
        Add(burst);
        Add(thing);
    }

    public void Show(Mission mission)
    {
        var item = mission.Equipment;
        var figure = thing.Add(item?.type switch
        {
            ItemType.Armor => Wearer(item),
            ItemType.Robot => new SkeletonWidget(item.modelName, "idle_animation") { Width = 460, Height = 420 },
            ItemType.Weapon => new Picture(mission.GetIcon()) { Width = 620, Height = 380, Rotation = 14 },
            _ when mission is { GivesGems: true, rewardAmount: >= 3 } => Heap(mission.GetIcon()),
            _ => new Picture(Largest(mission.GetIcon()), 320),
        });
        floats = figure is not SkeletonWidget;
        if (item is { itemElement: not ElementType.Common }) burst.Tint = Theme.ElementColour(item.itemElement);
        thing.Scale = Vector2.Zero;
        thing.ScaleTo(1, .45f).Eased(Ease.OutBack with { Overshoot = 2.6f }).After(.12f);
    }

    protected override void OnFrame(float seconds)
    {
        if (floats) thing.Rotation = 4 * (float)Math.Sin(Time.Now * 2.2);
    }

    // There are two pictures of each chest: an icon and a full-size one.
    static Sprite? Largest(Sprite? icon) => icon == null ? null : Resources.FindSprite(icon.Name.Replace("_icon", "")) ?? icon;

    static Widget Heap(Sprite? gem) => new()
    {
        Children =
        [
            new Picture(gem, 290) { Offset = new(-120, -45), Rotation = 150 },
            new Picture(gem, 290) { Offset = new(125, -35), Rotation = 20 },
            new Picture(gem, 340) { Offset = new(0, 60), Rotation = 90 },
        ],
    };

    static Widget Wearer(UpgradableObject armour)
    {
        var hero = new SkeletonWidget("hero", "idle_animation", armour.modelName) { Width = 520, Height = 500 };
        hero.Skeleton.Wear("GUN", Inventory.currentWeapon?.Look);
        return hero;
    }
}
