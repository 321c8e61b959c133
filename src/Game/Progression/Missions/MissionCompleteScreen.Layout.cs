/*
 * Builds the widgets of the mission window and the clip that reveals them. Layout, Details and
 * Next assign the widgets they create to the screen's fields, so the methods that fill or animate
 * those fields can run only after the template has been instantiated. The shade and the close
 * button are switched off, and both the continue button and Dismissed lead to OnCompleted, which
 * claims the reward if that is still to be done.
 */
namespace Vorniks;

partial class MissionCompleteScreen
{
    /// <summary>
    /// Spawn asks for this template by the same path, so the two strings must change together.
    /// </summary>
    [Template("Hud/Retention/MissionCompleteScreen")]
    static Widget Layout(MissionCompleteScreen screen) => new Window("MISSIONS_COMPLETE")
    {
        ShadeDismisses = false,
        CloseButton = { Active = false },
        Dismissed = screen.OnCompleted,
        Body = { Gap = Theme.Gap },
        Content =
        [
            screen.completedRequirement = new Label(Theme.Label) { Colour = Theme.Muted },
            screen.prize = new MissionPrize(),
            screen.ribbon = new Ribbon("GUILD_BATTLE_REWARD_SHORT_2", gold: true) { Margin = (0, -40, 0, -24) },
            screen.details = screen.Details(),
            screen.nextParent = screen.Next(),
            screen.continueButton = new Button("MISSIONS_CLAIM", Hue.Green) { Width = 560, Height = 156, Pressed = screen.OnCompleted },
            screen.autoContinueText = new Label(Theme.Caption),
        ],
    };

    /// <summary>
    /// Holds the parts for every kind of reward, and ShowReward hides those that do not apply: the
    /// gold value stays for a gold chest, the inner column for equipment. The row of elements
    /// starts empty and most of the texts have no key yet, because ShowEquipment fills them from
    /// the item.
    /// </summary>
    Column Details() => new()
    {
        Gap = 14,
        Children =
        [
            rewardDescription = new Label(Theme.Title),
            goldValue = new PriceTag(Theme.Coin, Theme.BigNumber),
            equipmentRewardDescription = new Column
            {
                Gap = 14,
                Children =
                [
                    elements = new Row { Gap = Theme.SmallGap, Justify = Justify.Centre },
                    equipmentDescription = new Paragraph(),
                    equipmentStrength = new Paragraph(null, Theme.Label),
                    equipmentPerkDescription = new Paragraph(null, Theme.Label) { Upper = true, Colour = Theme.Good },
                    new Paragraph("MISSION_GEAR_SKILL_POINTS", Theme.Caption) { Colour = Theme.Highlight },
                ],
            },
        ],
    };

    /// <summary>
    /// The heading, the cell and the texts share one parent, so ShowNext can hide them all with a
    /// single flag when there is no next mission.
    /// </summary>
    Column Next() => new()
    {
        Gap = Theme.SmallGap, Margin = (0, Theme.SmallGap),
        Children =
        [
            new Divider("MISSION_NEXT"),
            new ListRow
            {
                Children =
                [
                    nextCell = new PrizeCell(),
                    new Column
                    {
                        Grow = 1, Justify = Justify.Centre,
                        Children =
                        [
                            nextDescription = new Label(Theme.Heading) { Align = TextAlign.Left },
                            nextRequirement = new Label(Theme.SmallLabel) { Align = TextAlign.Left, Colour = Theme.Highlight },
                        ],
                    },
                ],
            },
        ],
    };

    /// <summary>
    /// Shows the parts of the window one after the other, and the button last. Use more seconds if the window opens over a fight: the
    /// button covers the abilities, and the player may just be about to click an ability.
    /// </summary>
    Clip Reveal(float seconds) => new("reveal", seconds)
    {
        Curves =
        [
            Animate.Scale(ribbon, (0, 0), (.25f, 0), (.5f, 1, Ease.OutBack)),
            Animate.Opacity(details, (0, 0), (.35f, 0), (.55f, 1)),
            Animate.Opacity(nextParent, (0, 0), (.5f, 0), (.7f, 1)),
            Animate.Scale(continueButton, (0, 0), (seconds - .2f, 0), (seconds, 1, Ease.OutBack)),
        ],
    };
}
