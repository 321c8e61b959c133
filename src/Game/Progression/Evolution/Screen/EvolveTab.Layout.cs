namespace Vorniks;

partial class EvolveTab
{
    const float OutlookHeight = 270;

    Label stageText = null!, nextRewardsLevel = null!, promise = null!;
    Ribbon stageRise = null!;
    RewardGrid rewards = null!, nextRewards = null!;
    Bar progress = null!;
    Widget nextRewardsParent = null!, maxRewardsParent = null!, evolveButton = null!, restartStageButton = null!;

    [Template("Hud/SkillTree/EvolveTab")]
    static Widget Layout(EvolveTab tab) => new()
    {
        Children =
        [
            // Raised, so that the machine stands on the panel.
            new PlaceView(Theme.Chamber) { Floats = true, Anchor = Anchor.AcrossBottom, Height = Camera.Height, Offset = new(0, 390) },
            new Block(Colour.Hex(0x120a38)) { Floats = true, Anchor = Anchor.AcrossBottom, Height = 392 },
            new Column
            {
                Anchor = Anchor.AcrossTop, Margin = (Theme.Padding, 40), Gap = -10,
                Children = [tab.stageText = new Label(Theme.LevelBanner) { Upper = true }, tab.stageRise = new Ribbon()],
            },
            new Panel
            {
                Anchor = Anchor.AcrossBottom, Margin = (Theme.Gap, 0, Theme.Gap, Theme.Gap), Gap = 16, Padding = (Theme.Padding, 28),
                Children = [new Divider("EVOLUTION_REWARDS"), tab.rewards = new RewardGrid(), tab.Outlook(), tab.Buttons()],
            },
        ],
    };

    Widget Outlook() => new()
    {
        Children =
        [
            nextRewardsParent = new Panel(Theme.Inset)
            {
                MinHeight = OutlookHeight, Gap = Theme.SmallGap, Justify = Justify.Centre,
                Children =
                [
                    nextRewardsLevel = new Label(Theme.Heading) { Upper = true },
                    progress = new Bar(Hue.Violet, 64),
                    nextRewards = new RewardGrid(isCompact: true),
                    promise = new Paragraph("EVOLUTION_INFO_TEXT", Theme.Caption),
                ],
            },
            maxRewardsParent = new Panel(Theme.Inset)
            {
                MinHeight = OutlookHeight, Gap = Theme.SmallGap, Justify = Justify.Centre,
                Children = [new Picture("hud/crown", Theme.LargeIcon), new Label(Theme.Heading, "EVOLUTION_MAX_REWARDS") { Upper = true }],
            },
        ],
    };

    Widget Buttons() => new ButtonRow(
        new Button("EVOLUTION_ALL_REWARDS", Hue.Violet) { Pressed = OnShowAllRewards },
        restartStageButton = new Button("EVOLUTION_RESTART", Hue.Red) { Pressed = OnRestartStageButton },
        evolveButton = new Button("EVOLUTION_BUTTON", Hue.Gold) { Name = "StartEvolution", Icon = "hud/evolve", Pressed = StartEvolution });
}
