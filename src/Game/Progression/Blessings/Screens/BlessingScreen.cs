namespace Vorniks;

/// <summary>The three gods who can bless one item.</summary>
public sealed class BlessingScreen : Popup
{
    public UpgradableObject item = null!;
    public BlessingGodPanel legendary = null!, epic = null!, common = null!;

    Action? onScreenDone;
    TierFrame itemFrame = null!;
    Label itemName = null!, currentBlessing = null!;
    CurrencyCounter shardCount = null!;

    /// <summary>True if the screen is in front and not moving.</summary>
    public bool IsAtRest => !window.IsAnimating && Input.ObjectAt(Object.Position)?.IsWithin(Object) == true;

    public static BlessingScreen Spawn(UpgradableObject item, Action? onScreenDone)
    {
        var screen = Open<BlessingScreen>();
        screen.onScreenDone = onScreenDone;
        screen.Populate(item);

        // A blessing that is already paid for must be answered first, whichever item it is for.
        if (Inventory.blessings.openOffer is { } open) screen.OnBlessingHappening(open);
        return screen;
    }

    public void Populate(UpgradableObject blessed)
    {
        item = blessed;
        itemFrame.Icon = Graphics.GetItemSprite(item);
        itemFrame.Tier = item.tier;
        itemFrame.Legendary = item.isLegendary;
        itemName.Key = item.itemName;
        currentBlessing.Text = item.blessing?.GetShortDescription() ?? Locale.GetString("ITEM_NO_BLESSING");
        foreach (var panel in (BlessingGodPanel[])[legendary, epic, common]) panel.Initialize();
    }

    /// <summary>Shows the blessing that the player has just paid for. Answering it closes this screen too.</summary>
    public void OnBlessingHappening(BlessingOffer offer) => ReplaceBlessingScreen.Spawn(offer, window.Hide);

    /// <summary>Closes this screen and the item details, which would cover the store.</summary>
    public void CloseWithDetails()
    {
        window.Hide();
        CloseItemDetails();
    }

    public static void CloseItemDetails()
    {
        if (InventoryScreen.Instance.objectDetailsWindow is { Object.Active: true } details) details.OnTap();
    }

    public void OnShowAllBlessings()
    {
        Sound.PlayInterfaceTapSound();
        AllBlessingsPopup.Spawn(null);
    }

    protected override void OnFrame(float seconds) => shardCount.Value = Inventory.TotalShards;

    protected override void OnClosed() => onScreenDone?.Invoke();

    [Template("Hud/Blessings/BlessingScreen")]
    static Widget Layout(BlessingScreen screen) => new Window("BLESSINGS_TITLE")
    {
        Tall = true, Body = { Gap = Theme.Gap },
        Content =
        [
            screen.Heading(),
            screen.legendary = new(screen, BlessingData.Type.Legendary),
            screen.epic = new(screen, BlessingData.Type.Epic),
            screen.common = new(screen, BlessingData.Type.Uncommon),
            new Button("BLESSINGS_ALL", Hue.Violet) { Width = 620, Pressed = screen.OnShowAllBlessings },
        ],
    };

    Widget Heading() => new Row
    {
        Gap = Theme.Gap,
        Children =
        [
            itemFrame = new TierFrame(size: Theme.LargeIcon),
            new Column
            {
                Grow = 1, Justify = Justify.Centre,
                Children =
                [
                    itemName = new Label(Theme.Heading) { Align = TextAlign.Left },
                    currentBlessing = new Label(Theme.Caption) { Align = TextAlign.Left },
                ],
            },
            shardCount = new CurrencyCounter(Theme.Shard) { Width = 320, Hint = "BONUS_TEXT_SHARDS" },
        ],
    };
}
