namespace Vorniks;

// Lays out the scene from back to front: the stage, the area that takes taps, and the HUD. Windows are added in front of all this.
partial class GameplayScene
{
    public Widget uiRoot = null!, messageCanvas = null!, bonusCoinRoot = null!;
    public Widget coinRoot = null!, shardsRoot = null!, goldCollectPoint = null!, creditsCollectPoint = null!;
    public CurrencyCounter labelGold = null!, labelCredits = null!, labelShards = null!;
    public Button settingsButton = null!, fightBossButton = null!, leaveFightButton = null!;

    public Widget singlePlayerInfoRoot = null!, arenaInfoRoot = null!, arenaRulesRoot = null!, elementBox = null!;
    public Label labelBountyLevel = null!, labelStage = null!, arenaScoreLabel = null!, arenaRulesLabel = null!, dynamicRulesLabel = null!;
    public Label elementMessage = null!;
    public Picture elementIcon = null!;
    public Widget idleModeMarker = null!, idleModeMarkerArena = null!;

    public Widget heroHealthBarParent = null!, monsterHealthBarParent = null!;
    public HealthBar minionHealthBar = null!, eliteHealthBar = null!, bossHealthBar = null!;

    public Widget iconsParent = null!;
    public Chip goldBoostIcon = null!, autoTapIcon = null!;
    public Label goldBoostMultiplier = null!;
    public FeatureButton retentionButton = null!, singlePlayerButton = null!, newsButton = null!, guildButton = null!;
    public FeatureButton evolveButton = null!, tournamentButton = null!, dailyAdsButton = null!;

    public LevelText levelText = null!;
    public BossText bossText = null!;
    public AbilityMessage abilityMessage = null!;
    public AlienBonusMessage alienBonusMessage = null!;
    public Widget jumpToBossMessage = null!;

    [Template("Scenes/GameplayScene")]
    static SceneObject Layout(GameplayScene scene) => scene.uiRoot = new Canvas
    {
        Children =
        [
            scene.StageLayout(),
            new TapArea("ClickArea") { Touched = scene.OnPointerClick },
            new Block(Theme.Ink with { A = .85f }) { Bottom = Theme.Ink with { A = 0 }, Anchor = Anchor.AcrossTop, Height = 330 },
            new Block(Theme.Dock) { Anchor = Anchor.AcrossBottom, Height = Theme.TabsHeight },
            scene.heroHealthBarParent = new Widget("HeroHealthBar") { IgnoresPointer = true },
            scene.LevelInfoLayout(),
            Templates.Build(out scene.levelText),
            scene.IconsLayout(),
            scene.fightBossButton = FightButton("HUD_FIGHT_BOSS", scene.OnFightBossButton),
            scene.leaveFightButton = FightButton("ARENA_LEAVE", scene.OnLeaveFightButton),
            scene.MessagesLayout(),
            scene.bossText = new BossText(),
            scene.settingsButton = new IconButton("hud/settings")
            {
                Name = "Settings", Anchor = Anchor.TopRight, Margin = (0, 12, 22, 0), Pressed = scene.OnSettingsButton,
            },
            scene.CurrenciesLayout(),
            scene.bonusCoinRoot = new Widget("Coins"),
        ],
    };

    Widget CurrenciesLayout()
    {
        labelGold = new CurrencyCounter(Theme.Coin) { Name = "Gold", Grow = 1, More = OnGoldButton };
        labelCredits = new CurrencyCounter(Theme.Credit) { Name = "Credits", Grow = 1, More = OnCreditsButton };
        shardsRoot = labelShards = new CurrencyCounter(Theme.Shard)
        {
            Name = "Shards", Grow = 1, MinWidth = 300, Active = false, Pressed = OnShards,
        };
        (goldCollectPoint, creditsCollectPoint) = (labelGold.Icon, labelCredits.Icon);
        return coinRoot = new Row
        {
            Anchor = Anchor.AcrossTop, Margin = (22, 20, 156, 0), Gap = Theme.Gap, Children = [labelGold, labelCredits, labelShards],
        };
    }

    /// <summary>Takes no taps, so that the player can shoot at an alien behind it.</summary>
    Widget LevelInfoLayout() => new("LevelInfo")
    {
        IgnoresPointer = true,
        Children =
        [
            singlePlayerInfoRoot = new LevelPlate(labelBountyLevel = new Label(Theme.Plate), idleModeMarker = IdleMarker())
            {
                Children =
                [
                    labelStage = new Label(Theme.Tag with { MinSize = 20 })
                    {
                        Anchor = Anchor.TopLeft, Width = 156, Height = 70, Offset = new(22, -10),
                    },
                ],
            },
            arenaInfoRoot = new LevelPlate(arenaScoreLabel = new Label(Theme.Plate), idleModeMarkerArena = IdleMarker()) { Active = false },
            monsterHealthBarParent = new Widget("MonsterHealthBars")
            {
                Anchor = Anchor.Top, Width = 860, Height = 132, Offset = new(0, -312), Active = false,
                Children =
                [
                    minionHealthBar = new HealthBar(Hue.Red),
                    eliteHealthBar = new HealthBar(Hue.Violet) { Active = false },
                    bossHealthBar = new HealthBar(Hue.Gold) { Active = false },
                ],
            },
            elementBox = ElementBoxLayout(),
            arenaRulesRoot = RulesLayout(),
        ],
    };

    static Widget IdleMarker() => new Picture("skills/icon_idle", 68) { Active = false };

    Widget ElementBoxLayout()
    {
        var box = new Chip(icon: "hud/common") { Anchor = Anchor.Top, Offset = new(0, -450), Active = false };
        (elementIcon, elementMessage) = (box.Icon, box.Label);
        return box;
    }

    Widget RulesLayout() => new Column
    {
        Anchor = Anchor.Top, Margin = (220, 0), Offset = new(0, -456), Gap = Theme.SmallGap, Active = false,
        Background = "ui/chip", Padding = (Theme.Padding, Theme.SmallGap),
        Children =
        [
            arenaRulesLabel = new Label(Theme.SmallLabel) { Upper = true, Colour = Theme.Neon },
            dynamicRulesLabel = new Label(Theme.SmallLabel) { Upper = true, Colour = Theme.Highlight, Active = false },
        ],
    };

    Widget IconsLayout() => iconsParent = new Widget("Icons")
    {
        Children =
        [
            BoostsLayout(),
            Side(Anchor.TopLeft,
                retentionButton = new RetentionSceneButton { Pressed = OnRetentionButton },
                evolveButton = new FeatureButton("hud/evolve", "HUD_EVOLVE") { Pressed = OnEvolveButton },
                dailyAdsButton = new FeatureButton("hud/daily_ads", "HUD_DAILY_ADS") { Pressed = OnDailyAdsButton },
                arenaTiersButton = new FeatureButton("hud/arena_feature", "ARENA_WORLDS_BUTTON") { Pressed = OnArenaTiersButton }),
            Side(Anchor.TopRight,
                tournamentButton = new FeatureButton("hud/arena", "ARENA") { Pressed = OnTournamentButton },
                eventButton = new EventButton(),
                guildButton = new FeatureButton("hud/guilds", "GUILDS") { Pressed = OnGuildButton },
                singlePlayerButton = new FeatureButton("hud/leave", "ARENA_LEAVE") { Pressed = OnSinglePlayerButton },
                newsButton = new FeatureButton("hud/news", "NEWS") { Pressed = OnNewsButton }),
        ],
    };

    Widget BoostsLayout()
    {
        goldBoostIcon = new Chip(icon: Theme.Coin) { Anchor = Anchor.Across, Active = false };
        autoTapIcon = new Chip(icon: "skills/icon_autofire") { Anchor = Anchor.Across, Active = false };
        goldBoostMultiplier = goldBoostIcon.Icon.Add(new Label(Theme.Tag)
        {
            Floats = true, Width = 56, Offset = new(6, -14), Colour = Colour.White,
        });
        return new Column
        {
            Anchor = Anchor.TopLeft, Width = 268, Height = 144, Margin = (14, 136, 0, 0), Justify = Justify.Centre, IgnoresPointer = true,
            Children = [goldBoostIcon, autoTapIcon],
        };
    }

    static Widget Side(Anchor corner, params FeatureButton[] buttons) =>
        new Column { Anchor = corner, Margin = (14, 310, 14, 0), Gap = Theme.SmallGap, Children = buttons };

    static Button FightButton(string key, Action pressed) => new(key, Hue.Red)
    {
        Anchor = Anchor.TopRight, MinWidth = 0, Width = 268, Height = 140, Margin = (0, 138, 16, 0), Active = false, Pressed = pressed,
        Label = { Style = Theme.Label, Wraps = true },
    };

    Widget MessagesLayout() => messageCanvas = new Widget("Messages")
    {
        Anchor = Anchor.Top, Width = 860, Height = 130, Offset = new(0, -545), IgnoresPointer = true,
        Children =
        [
            abilityMessage = new AbilityMessage(),
            alienBonusMessage = new AlienBonusMessage(),
            jumpToBossMessage = new JumpToBossMessage(),
        ],
    };
}
