namespace Vorniks;

partial class InventoryScreen
{
    /// <summary>From the tabs up to the hero's feet.</summary>
    const float SheetHeight = 1300;

    /// <summary>The store's sheet reaches up to the currencies. It may cover the hero, since nothing there can be tried on.</summary>
    const float StoreHeight = 1900;
    const float TitleHeight = 132;

    public LargeTab weaponsButton = null!, armorsButton = null!, robotsButton = null!;
    public LargeTab artefactsButton = null!, skillsButton = null!, storeButton = null!;
    public Button gemsButton = null!, backButton = null!, sortingButton = null!, statsButton = null!;
    public Widget buttonBar = null!, arenaCoinsRoot = null!;

    /// <summary>The area that the panels fill.</summary>
    public Widget panelArea = null!;

    /// <summary>Holds the gem window, right above the tabs.</summary>
    public Widget gemsRoot = null!;

    Widget sheet = null!, header = null!, tabRow = null!;
    Label title = null!, gemsNumberLabel = null!;
    CurrencyCounter energyLabel = null!;
    LargeTab[] tabs = [];

    public Widget weaponCollectPoint => weaponsButton.Icon;
    public Widget armorCollectPoint => armorsButton.Icon;
    public Widget robotCollectPoint => robotsButton.Icon;
    public Widget skillsCollectPoint => skillsButton.Icon;

    [Template("Hud/InventoryScreen")]
    static Widget Layout(InventoryScreen screen) => new()
    {
        Children = [screen.HeaderLayout(), screen.SheetLayout(), screen.TabsLayout()],
    };

    Widget HeaderLayout() => header = new Widget("Header")
    {
        Active = false,
        Children =
        [
            arenaCoinsRoot = energyLabel = new CurrencyCounter("hud/energy")
            {
                Name = "Energy", Anchor = Anchor.TopLeft, Margin = (22, 20, 0, 0), Hint = "BONUS_DESC_ENERGY",
            },
            statsButton = new IconButton("hud/statistics")
            {
                Name = "Statistics", Anchor = Anchor.TopRight, Margin = (0, 134, 22, 0), Pressed = OnShowStatsScreen,
            },
            AvatarLayout(),
        ],
    };

    Widget SheetLayout() => sheet = new Widget("Sheet")
    {
        Anchor = Anchor.AcrossBottom, Height = SheetHeight, Margin = (0, 0, 0, Theme.TabsHeight), Active = false,
        Children =
        [
            new TapArea("Backing")
            {
                Margin = (0, TitleHeight / 2, 0, 0), Children = [new Block(Theme.DockTop) { Bottom = Theme.Dock }],
            },
            panelArea = new Widget("Panels") { Margin = (0, TitleHeight, 0, 0) },
            TitleLayout(),
            gemsRoot = new Widget("Gems") { Anchor = Anchor.AcrossBottom },
        ],
    };

    Widget TitleLayout()
    {
        gemsButton = Tool("INVENTORY_GEMS", Hue.Blue, OnGemsButton);
        gemsButton.Icon = "hud/gem_power_3";
        gemsNumberLabel = gemsButton.Label.Parent!.Add(new Label(Theme.SmallLabel) { Colour = Theme.Highlight });
        return new Row
        {
            Background = Theme.TitleBar, Anchor = Anchor.AcrossTop, Height = TitleHeight, Margin = (-30, 0), Padding = (62, 0, 44, 10),
            Gap = 4,
            Children =
            [
                title = new Label(Theme.Plate) { Upper = true, Align = TextAlign.Left, Grow = 1 },
                gemsButton,
                sortingButton = Tool(null, Hue.Blue, OnCycleSortingMode),
                backButton = new IconButton("hud/close", Hue.Red, 108) { Name = "Close inventory", Pressed = OnCloseButton },
            ],
        };
    }

    static Button Tool(string? key, Hue hue, Action pressed) => new(key, hue)
    {
        Anchor = Anchor.Centre, MinWidth = 0, MinHeight = 0, Height = 108, Pressed = pressed, Label = { Style = Theme.SmallLabel },
    };

    Widget TabsLayout()
    {
        tabs =
        [
            weaponsButton = Tab("INVENTORY_WEAPONS", "hud/weapon", OnShowWeapons),
            armorsButton = Tab("INVENTORY_ARMOURS", "hud/armour", OnShowArmor),
            robotsButton = Tab("INVENTORY_MINIONS", "hud/minion", OnShowRobot),
            artefactsButton = Tab("INVENTORY_ARTEFACTS", "hud/artefacts", OnShowArtefacts),
            skillsButton = Tab("INVENTORY_SKILLS", "hud/skills", OnShowSkills),
            storeButton = Tab("STORE_TITLE", "hud/store", OnShowChestScreen),
        ];
        badges = [.. tabs.Select(tab => tab.Add(new TabBadge()))];
        tabRow = new Row { Anchor = Anchor.AcrossBottom, Padding = (8, 0), Children = tabs };
        return buttonBar = new TapArea("Tabs")
        {
            Anchor = Anchor.AcrossBottom, Height = Theme.TabsHeight, Active = false, Children = [new Block(Theme.Dock), tabRow],
        };
    }

    static LargeTab Tab(string key, string icon, Action pressed) => new(key, icon) { Pressed = pressed };
}
