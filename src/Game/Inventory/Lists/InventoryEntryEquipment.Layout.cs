/*
 * Creates the widgets of an owned weapon, armour or minion row and stores them in the fields that
 * the rest of the class updates. OwnedLayout runs when the row is first filled and again when
 * SetGameObject rebuilds it, for instance after the item becomes legendary. It records the item's
 * present values, builds the cell, facts and button columns, and then adds the gem sockets.
 * Refresh follows at once and decides which of the alternative parts are visible.
 */
namespace Vorniks;

partial class InventoryEntryEquipment
{
    /// <summary>
    /// This many icons are built for each row; ShowPerks then hides those the item has not
    /// unlocked. With 2 unlocked perks, icons 0 and 1 stay visible.
    /// </summary>
    const int PerkCount = 5;

    public Label upgradeCostLabel = null!;
    public Label nameLabel = null!;

    ListRow row = null!;
    ItemCell cell = null!;
    Label levelLabel = null!, typeLabel = null!, gainLabel = null!, powerIncreaseLabel = null!;
    NumberLabel numberLabel = null!;
    Bar levelBar = null!;
    BlessingThumb blessingBadge = null!;
    (Pressable Button, Picture Icon)[] perkIcons = [];
    Widget gemRoot = null!, wornMarker = null!, tierLockedParent = null!, levelParent = null!;
    Widget levelupInfoParent = null!, challengeInfoParent = null!;
    Particles sparks = null!;

    [Template("Hud/InventoryEntryEquipment")]
    static Widget Layout(InventoryEntryEquipment entry) => new();

    protected override Widget OwnedLayout()
    {
        // Makes the Refresh that follows write to the new widgets even if the watched state is
        // unchanged or the details window is open.
        refreshAll = true;
        // These values are the baseline for later gains. With lastLevel equal to the current
        // level, a fresh row does not celebrate. Refresh rebuilds the row whenever wasLegendary
        // differs from the item, so without updating it here the two would call each other without
        // end.
        lastPowerValue = targetObject.GetCurrentPowerValue();
        lastSpecialValue = targetObject.GetSpecialGemIncrease();
        (lastLevel, wasLegendary) = (targetObject.currentLevel, targetObject.isLegendary);
        row = new ListRow { Gap = Theme.Gap, Padding = (22, 20, 18, 20), Children = [CellLayout(), FactsLayout(), ButtonLayout()] };
        // Has to follow the row, because FactsLayout creates gemRoot, the parent of the sockets.
        InitGemSlots();
        return new Pressable(Item.ItemId) { Pressed = OnTap, Children = [row] };
    }

    Widget CellLayout()
    {
        cell = new ItemCell(Graphics.GetItemSprite(Item), Item.tier, FrameSize)
        {
            Pressed = OnTap, Corner = Graphics.GetElementSprite(Item.itemElement), Frame = { Legendary = Item.isLegendary },
        };
        // The item pictures already have a margin, so the frame needs none of its own.
        cell.Frame.Padding = 0;
        // RefreshAll shows this chip only while the item is the equipped one.
        wornMarker = cell.Add(new Chip("ITEM_EQUIPPED")
        {
            Floats = true, IgnoresPointer = true, Anchor = Anchor.Bottom, Height = 48, Offset = new(0, -22),
            Label = { Upper = true, Style = Theme.Tag },
        });
        // Emits on demand through Burst: 10 for equipping, 16 for a new level, 30 for an opened
        // tier.
        sparks = cell.Add(new Particles("effects/star", "effects/spark")
        {
            Radius = 50, Speed = (300, 700), Drag = 4, Life = (.35f, .6f), Size = (24, 48), Spin = (-300, 300),
            SizeOverLife = [(0, 1), (1, 0, Ease.InQuad)],
        });
        return cell;
    }

    Widget FactsLayout() => new Column
    {
        Grow = 1, Justify = Justify.Centre,
        Children =
        [
            new Row
            {
                Gap = Theme.SmallGap, Height = 50,
                Children = [nameLabel = NameLabel(), NewMarker(), TierStars()],
            },
            new Row
            {
                Gap = Theme.SmallGap, Height = 84,
                Children = [PowerLayout(), blessingBadge = new(76) { Active = false }, gemRoot = new Row { Gap = 4 }],
            },
            LevelLayout(),
            tierLockedParent = new Row
            {
                Gap = Theme.SmallGap, Height = 48,
                Children = [new Picture("hud/lock", 44), new Label(Theme.SmallLabel, "TIER_LOCKED") { Colour = Theme.Bad }],
            },
        ],
    };

    /// <summary>
    /// Minions share the damage caption with weapons; only armour shows life. The floating label
    /// stays hidden until ShowDifference shows a gain or loss, fades it and hides it again.
    /// </summary>
    Widget PowerLayout() => new Row
    {
        Grow = 1, Gap = Theme.SmallGap,
        Children =
        [
            numberLabel = new NumberLabel(Theme.Plate),
            typeLabel = new Label(Theme.Caption, Item.type == ItemType.Armor ? "LIFE_SHORT" : "DAMAGE_SHORT") { Margin = (0, 10, 0, 0) },
            powerIncreaseLabel = new Label(Theme.Number)
            {
                Floats = true, IgnoresPointer = true, Active = false, Anchor = Anchor.Right, Background = "ui/chip", Padding = (22, 6),
            },
        ],
    };

    /// <summary>
    /// RefreshAll shows either this row or tierLockedParent, depending on whether the item's tier
    /// is unlocked.
    /// </summary>
    Widget LevelLayout()
    {
        // Filled before the row below, which takes its buttons from this array.
        perkIcons = [.. Enumerable.Range(0, PerkCount).Select(PerkIcon)];
        return levelParent = new Row
        {
            Gap = Theme.SmallGap, Height = 60,
            Children =
            [
                levelLabel = new Label(Theme.SmallLabel) { MinWidth = 96, Align = TextAlign.Left },
                levelBar = new Bar(height: 36) { Grow = 1, Colour = Theme.TierColour(Item.tier, Item.isLegendary) },
                new Row { MinWidth = 260, Justify = Justify.Centre, Children = [.. perkIcons.Select(perk => perk.Button)] },
            ],
        };
    }

    (Pressable, Picture) PerkIcon(int perk)
    {
        var (button, icon) = (new Pressable(), new Picture(null, 64));
        button.Add(icon);
        // The perk is looked up at the time of the tap, so the tooltip describes what the item has
        // then. Each call of PerkIcon captures its own index.
        button.Pressed = () => Tooltip.Show(button, targetObject.perks[perk].PerkInstanceDescription());
        return (button, icon);
    }

    /// <summary>
    /// Holds two alternatives, switched by ShowButton: the button with price and gain normally, and
    /// a plain button without a price in challenge mode. Both open the details.
    /// </summary>
    Widget ButtonLayout()
    {
        levelupInfoParent = DetailsLayout(Theme.Coin, OnUpgradeButton, gainLabel = new Label(Theme.Tag) { Height = 42 });
        upgradeCostLabel = nextPrice.Label;
        challengeInfoParent = new Button("INFO", Hue.Violet) { Icon = "hud/info", Pressed = OnUpgradeButton };
        return new Widget { Width = ButtonWidth, Children = [levelupInfoParent, challengeInfoParent] };
    }
}
