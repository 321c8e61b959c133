namespace Vorniks;

/// <summary>
/// A row of an item list. It stays empty until it is about to be seen. Most items of a list have not been found yet and are shown only as a
/// silhouette, so the full row is built once the player owns the item.
/// </summary>
public abstract class InventoryEntry : Component
{
    const float LockedFrameSize = 104;
    protected const float FrameSize = 172;
    protected const float ButtonWidth = 292;

    protected PriceTag nextPrice = null!;

    Widget? content, newMarker;

    /// <summary>True if the player has received the item since last looking at the list.</summary>
    public bool IsNew
    {
        get;
        set
        {
            field = value;
            newMarker?.Active = value;
        }
    }

    public InventoryObject Item { get; private set; } = null!;

    /// <summary>True if the player owned the item when the row was last filled.</summary>
    public bool isUnlockedItem { get; private set; }

    /// <summary>The approximate height of the row, known before the row is filled.</summary>
    public float UsualHeight => Item.IsUnlocked ? 229.2f : 138;

    /// <summary>Reserves room for the row of this item, until <see cref="Fill"/> builds it.</summary>
    public void KeepRoomFor(InventoryObject item)
    {
        Item = item;
        Widget.Height = UsualHeight;
    }

    /// <summary>Builds the row, unless that was done already.</summary>
    public void Fill()
    {
        if (content == null) SetGameObject(Item);
    }

    public void SetGameObject(InventoryObject item)
    {
        Item = item;
        isUnlockedItem = item.IsUnlocked;
        Widget.Height = null;
        content?.Destroy();
        content = Widget.Add(isUnlockedItem ? OwnedLayout() : LockedLayout());
        if (isUnlockedItem) Refresh();
    }

    /// <summary>Builds the row of an owned item. <see cref="Refresh"/> is called right afterwards.</summary>
    protected abstract Widget OwnedLayout();

    /// <summary>Called in every frame while the list is shown and the player owns the item.</summary>
    protected abstract void Refresh();

    protected override void OnEnabled() => OnFrame(0);

    protected override void OnFrame(float seconds)
    {
        if (content == null) return;
        if (isUnlockedItem != Item.IsUnlocked) SetGameObject(Item);
        else if (isUnlockedItem) Refresh();
    }

    /// <summary>A button that opens the details, where levels are bought, with the price of the next level below it.</summary>
    protected Widget DetailsLayout(Sprite? currency, Action pressed, params SceneObject[] below)
    {
        nextPrice = new PriceTag(currency, Theme.Number) { Height = 56 };
        var button = new Button("INFO", Hue.Violet) { Icon = "hud/info", Height = 100, MinHeight = 0, Pressed = pressed };

        // A tap on the price opens the details, too. A tap on the rest of the row would equip the item.
        return new Pressable("Next level")
        {
            Pressed = pressed, Children = [new Column { Justify = Justify.Centre, Children = [button, nextPrice, .. below] }],
        };
    }

    /// <param name="cost">Null if there is no next level to buy; the text of <paramref name="whyNotKey"/> is shown instead.</param>
    protected void ShowNextLevel(double? cost, bool isPossible, string whyNotKey = "MAX_LEVEL")
    {
        nextPrice.Icon.Active = cost != null;
        nextPrice.Label.Colour = cost == null ? Theme.Muted : isPossible ? Theme.Good : Theme.Bad;
        nextPrice.Label.Text = cost is { } amount
            ? CommonUtils.FormatNumber(amount, roundSmallNumbers: true)
            : Locale.GetString(whyNotKey).ToUpperInvariant();
    }

    protected Label NameLabel() =>
        new(Theme.Label, Item.itemName) { Align = TextAlign.Left, Grow = 1, Colour = Theme.TierColour(Item.tier, Item.isLegendary) };

    protected Widget NewMarker() => newMarker = new Chip("NEW_MARKER")
    {
        IgnoresPointer = true, Height = 48, Margin = 0, Active = IsNew, Label = { Upper = true, Style = Theme.Tag },
    };

    protected Stars TierStars() => new(Item.tier, 38) { Gap = -6 };

    Widget LockedLayout() => new ListRow
    {
        Locked = true, Padding = (58, 12, 36, 12),
        Children =
        [
            Shadow(),
            new Label(Theme.Caption, "INVENTORY_NOT_FOUND") { Align = TextAlign.Left, Grow = 1 },
            new Widget { Opacity = .6f, Children = [TierStars()] },
            new Picture("hud/lock", Theme.SmallIcon) { Opacity = .6f },
        ],
    };

    TierFrame Shadow()
    {
        var frame = new TierFrame(Graphics.GetItemSprite(Item), Item.tier, LockedFrameSize)
        {
            Margin = (5, 5, 39, 5), Picture = { Tint = Theme.Line },
        };
        frame.Add(new Picture("effects/glow", LockedFrameSize * 1.3f) { Floats = true, Tint = Theme.Muted }).SetAsFirstSibling();
        return frame;
    }
}
