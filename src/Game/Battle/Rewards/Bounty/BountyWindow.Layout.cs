/*
 * Builds the poster's widgets and stores those that change later in the window's fields. The parts
 * for both modes are built together: UpdateDisplayedElements then shows either the search row or
 * the reward row, and InitBountyPortrait decides on the row with the element's rule. The window
 * starts inactive until Open shows it.
 */
namespace Vorniks;

partial class BountyWindow
{
    const float PortraitSize = 520;

    /// <summary>
    /// Dismissing the window runs the same code as a tap on the paper, so a caught bounty's reward
    /// is collected before the poster can be closed that way.
    /// </summary>
    [Template("Hud/BountyWindow")]
    static Widget Layout(BountyWindow poster) => poster.window = new Window("BOUNTY_WANTED")
    {
        Active = false,
        Dismissed = poster.OnPortraitTouch,
        AnimationComplete = poster.OnAnimationFinished,
        Content =
        [
            poster.Paper(),
            poster.specialRuleRoot = new Row
            {
                Background = Theme.Inset, Padding = Theme.Gap, Gap = Theme.Gap,
                Children = [poster.elementIcon = new Picture(null, Theme.Icon), poster.ruleDescriptionLabel = new Paragraph { Grow = 1 }],
            },
            poster.searchRoot = new Row
            {
                Gap = Theme.Gap, Justify = Justify.Centre,
                Children =
                [
                    poster.jumpToBossShoes = new Picture("artefacts/skip_levels_artefact", Theme.Icon),
                    poster.bountyProgressLabel = new Label(Theme.Heading) { Upper = true },
                ],
            },
            poster.rewardRoot = new Row
            {
                Gap = Theme.LargeGap, Justify = Justify.Centre,
                Children =
                [
                    poster.bountyChestReward = new Picture("chests/chest_bounty_icon", Theme.LargeIcon),
                    poster.goldChestReward = new PriceTag("chests/chest_crate_icon", Theme.BigNumber),
                    new Button("COLLECT_TEXT", Hue.Green) { Width = 400, Pressed = () => poster.OnCollectRewardButton(true) },
                ],
            },
            poster.autoContinueText = new Label(Theme.Caption),
        ],
    };

    /// <summary>
    /// Sets four of the window's fields while it builds, so it must run as part of Layout, before
    /// other methods fill in texts and pictures.
    /// </summary>
    Widget Paper() => new Panel(Theme.LightPanel)
    {
        Clicked = _ => OnPortraitTouch(),
        Children =
        [
            descriptionLabel = new Paragraph(null, Theme.DarkBody) { Upper = true },
            new Widget
            {
                Background = Theme.Inset, Anchor = Anchor.Centre, Width = PortraitSize, Height = PortraitSize, Padding = Theme.SmallGap,
                Children = [portraitImage = new Picture { Anchor = Anchor.Fill }, prisonBars = PrisonBars()],
            },
            bountyNameLabel = new Label(Theme.DarkHeading) { Upper = true },
        ],
    };

    /// <summary>
    /// Five rods of 28 and four gaps of 76 take up 444 of the portrait's 520. Keep the sum below
    /// PortraitSize if you change one of them.
    /// </summary>
    static Widget PrisonBars() => new Row { Justify = Justify.Centre, Gap = 76, Children = [Rod(), Rod(), Rod(), Rod(), Rod()] };

    static Widget Rod() => new Block(Theme.Ink) { Width = 28, Padding = (6, 0), Children = [new Block(Theme.Muted)] };
}
