namespace Vorniks;

partial class EvolutionScreen
{
    const float BarHeight = 124;

    public Tab gunslingerBtn = null!;
    public SkillItemControl tooltip = null!;

    EvolveTab evolveTab = null!;
    TabBar tabs = null!;
    SkillTreeView[] treeViews = [];
    readonly List<Badge> treeBadges = [];
    CurrencyCounter evolutionPoints = null!, mutagenPoints = null!, redPills = null!;
    Widget treeTools = null!, evolutionTreeLockedMessage = null!, autoplayOptionsButton = null!, resetButton = null!;

    [Template("Hud/SkillTree/EvolutionScreen")]
    static Widget Layout(EvolutionScreen screen)
    {
        var root = new TapArea("EvolutionScreen") { Clicked = _ => screen.tooltip.Display(null) };
        root.Add(new Block(Theme.Dock));
        root.Add(new Column { Children = [screen.Counters(), screen.Pages(), screen.Tabs()] });
        screen.tooltip = root.Add(new SkillItemControl());
        var show = new Clip(Window.ShowClip, .14f) { Curves = [Animate.Opacity(root, (0, 0), (.14f, 1))] };
        root.AddComponent(new ClipPlayer(show) { Default = show.Name });
        return root;
    }

    Widget Counters() => new Row
    {
        Height = BarHeight, Gap = Theme.Gap, Padding = (Theme.Gap, 0, Theme.SmallGap, 0),
        Children =
        [
            evolutionPoints = Counter(Theme.EvolutionPoint, "EVOLUTION_POINTS_HINT"),
            mutagenPoints = Counter(Theme.Mutagen, "EVOLUTION_MUTAGEN_HINT"),
            redPills = Counter(Theme.RedPill, "BONUS_DESC_REDPILL"),
            new IconButton("hud/close", Hue.Red) { Name = "Close", Pressed = Leave },
        ],
    };

    static CurrencyCounter Counter(string icon, string hintKey) =>
        new(icon, NumberLabel.Whole) { Grow = 1, MinWidth = 240, Hint = hintKey };

    Widget Pages()
    {
        treeViews = [.. Enum.GetValues<ESTree>().Select(type => new SkillTreeView(Trees.GetTree(type)) { Active = false })];
        return new Widget { Grow = 1, Masks = true, Children = [Templates.Build(out evolveTab), .. treeViews, TreeTools()] };
    }

    // These buttons are at the bottom, to the left and right of the tree's root, where there is room.
    Widget TreeTools() => treeTools = new Widget
    {
        Padding = (Theme.Gap, 24),
        Children =
        [
            resetButton = new Button("RESET", Hue.Violet)
            {
                Icon = Theme.RedPill, Anchor = Anchor.BottomLeft, Width = 340, Height = 116, Pressed = OnResetButtonPressed,
            },
            autoplayOptionsButton = new IconButton("hud/settings", Hue.Violet, 124)
            {
                Name = "AutoPlayOptions", Anchor = Anchor.BottomRight, Pressed = OnAutoPlayOptionsPressed,
            },
            evolutionTreeLockedMessage = new SpeechBubble("EVOLUTION_TREES_LOCKED", BubbleKind.Notice)
            {
                Width = 760, IgnoresPointer = true, Offset = new(0, 110),
            },
        ],
    };

    Widget Tabs()
    {
        var treeTabs = treeViews.Select(view => new LargeTab(view.tree.name + "_NAME", view.Look.Portrait)).ToArray();
        foreach (var tab in treeTabs)
        {
            tab.Icon.Scale = new(1.2f);
            treeBadges.Add(tab.Add(new Badge { Offset = new(-14, -14), Active = false }));
        }
        gunslingerBtn = treeTabs[0];
        Tab[] all = [new LargeTab("EVOLUTION_TAB_EVOLVE", "hud/evolve"), .. treeTabs];
        foreach (var (index, tab) in all.Index()) tab.Changed = isOn => OnTab(ViewType.Evolution + index, isOn);
        return tabs = new TabBar(all);
    }
}
