namespace Vorniks;

/// <summary>
/// A row of an item list. It is empty until it is about to be seen. Most items of a list are not found yet and show only their
/// shadow, so the rest of the row is built when the item is the player's.
/// </summary>
public abstract class InventoryEntry : Component
{
    const float LockedFrameSize = 104;
    protected const float FrameSize = 172;
    protected const float ButtonWidth = 292;

    protected PriceTag nextPrice = null!;

    Widget? content, newMarker;

    /// <summary>He has got the item since he last saw the list.</summary>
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

    /// <summary>Whether the item was the player's when the row was last filled.</summary>
    public bool isUnlockedItem { get; private set; }

    /// <summary>About as high as the row will be.</summary>
    public float UsualHeight => Item.IsUnlocked ? 229.2f : 138;

    /// <summary>Keeps the room for this item's row until <see cref="Fill"/>.</summary>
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

    /// <summary>Builds the row of an owned item anew; <see cref="Refresh"/> follows.</summary>
    protected abstract Widget OwnedLayout();

    /// <summary>In every frame in which the item is owned and its list is up.</summary>
    protected abstract void Refresh();

    protected override void OnEnabled() => OnFrame(0);

    protected override void OnFrame(float seconds)
    {
        if (content == null) return;
        if (isUnlockedItem != Item.IsUnlocked) SetGameObject(Item);
        else if (isUnlockedItem) Refresh();
    }

    /// <summary>The way to the details, where levels are bought, with the price of the next one below.</summary>
    protected Widget DetailsLayout(Sprite? currency, Action pressed, params SceneObject[] below)
    {
        nextPrice = new PriceTag(currency, Theme.Number) { Height = 56 };
        var button = new Button("INFO", Hue.Violet) { Icon = "hud/info", Height = 100, MinHeight = 0, Pressed = pressed };

        // A tap on the price leads there too: on the rest of the row it would put the item on.
        return new Pressable("Next level")
        {
            Pressed = pressed, Children = [new Column { Justify = Justify.Centre, Children = [button, nextPrice, .. below] }],
        };
    }

    /// <param name="cost">Null when there is no next level to buy; the text of <paramref name="whyNotKey"/> stands in its place.</param>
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
