/*
 * Lays out the pool of points, the scrolling tree, a line of advice and a button for each branch,
 * and stores the parts that the rest of SkillsScreen updates. The list of entries starts empty and
 * is filled when the screen is first enabled. Two RisingGain widgets float above the rest, because
 * a point in a damage branch raises two strengths at once.
 */
using System.Globalization;

namespace Vorniks;

partial class SkillsScreen
{
    /// <summary>
    /// Scrolling hides the tooltip, since it points at an entry that moves away beneath it.
    /// </summary>
    [Template("Hud/InventoryPanels/SkillScreen")]
    static Widget Layout(SkillsScreen screen) => new Column
    {
        Gap = Theme.SmallGap,
        Padding = (Theme.Gap, Theme.SmallGap),
        Children =
        [
            screen.Pool(),
            new Panel(Theme.Inset)
            {
                Grow = 1, Padding = (8, 12),
                Children = [screen.scrollRect = new() { Rows = { Gap = 0 }, Padding = (18, 8, 8, 8), Scrolled = _ => HideTooltip() }],
            },
            screen.advice = new Paragraph(style: Theme.Caption),
            new ButtonRow(
                screen.attackButtonLabel = screen.AddButton(SkillType.Attack),
                screen.defenseButtonLabel = screen.AddButton(SkillType.Defense),
                screen.autoAttackButton = screen.AddButton(SkillType.AutoAttack)),
            screen.addPointAnim1 = new RisingGain(),
            screen.addPointAnim2 = new RisingGain(),
        ],
    };

    Row Pool() => new()
    {
        Gap = Theme.Gap,
        Children =
        [
            new Picture("hud/skill_point", Theme.TouchHeight),
            new Label(Theme.Heading, "SKILL_POINTS") { Grow = 1, Align = TextAlign.Left },
            skillPointsLabel = new NumberLabel(Theme.BigNumber, NumberLabel.Whole),
            resetSkillPointsButton = new Button("SKILLS_RECOVER", Hue.Violet)
            {
                Width = 440, MinHeight = Theme.TouchHeight + 12, Icon = "hud/reset", Label = { Style = Theme.SmallLabel },
                Pressed = OnResetSkillPoints,
            },
        ],
    };

    /// <summary>
    /// Also fills the branch's place in strengths, which ShowPool writes to in every frame, so each
    /// branch needs its button.
    /// </summary>
    Button AddButton(SkillType branch)
    {
        var gain = new PriceTag(icon: null, Theme.SmallLabel, Gain)
        {
            Gap = Theme.SmallGap, Icon = { Active = false }, Value = Game.skillPointIncrease,
        };
        // Puts the current strength before the gain, although it is added last.
        gain.Add(strengths[(int)branch] = new NumberLabel(Theme.Number)).SetAsFirstSibling();
        // Repeats allows a held button to go on only while AddPoint would accept the point.
        // Otherwise holding it would bring up the refusal messages.
        return new(branch.NameKey(), Hue.Green)
        {
            Name = $"Add{branch}Point", Height = 148, Price = gain, Pressed = () => AddPoint(branch),
            Repeats = () => !CurrentMode.IsHunt && Inventory.skillPoints > 0 && !IsFull(branch),
        };
    }

    /// <summary>
    /// Writes a share as a signed percentage with at most one decimal, so .125 becomes +12.5 before
    /// Locale adds the percent format. Returns the number of characters written; CopyTo throws if
    /// the span is too short.
    /// </summary>
    static int Gain(double share, Span<char> into)
    {
        var text = Locale.PercentText((share * 100).ToString("+0.#", CultureInfo.InvariantCulture));
        text.CopyTo(into);
        return text.Length;
    }

    /// <summary>Shows what a point has added, floating up from a button.</summary>
    sealed class RisingGain : Widget
    {
        const string Rise = "add_skill_point";
        /// <summary>
        /// Shared by the scale curve and Play, so that a restart skips exactly the growing part.
        /// </summary>
        const float GrowingSeconds = .2f;

        readonly Label caption = new(Theme.SmallLabel) { Upper = true };
        readonly NumberLabel amount = new(Theme.Number) { Colour = Theme.Good };
        readonly Row sum;
        readonly ClipPlayer animator;

        public RisingGain()
        {
            Floats = true;
            Anchor = Anchor.Centre;
            // Lets taps through to the button underneath, which the player may be tapping quickly.
            IgnoresPointer = true;
            Active = false;
            sum = new Row { Gap = Theme.SmallGap, Justify = Justify.Centre, Children = [new Picture("hud/plus", 40), amount] };
            var line = Add(new Column { Background = "ui/tooltip", Padding = (20, 12), Children = [sum, caption] });
            // The clip moves the inner column and not this widget, whose own position Play sets to
            // that of the button. The text stays opaque until .55 seconds and is gone at .8.
            animator = AddComponent(new ClipPlayer(new Clip(Rise, .8f)
            {
                Curves =
                [
                    Animate.Y(line, (0, 80), (.8f, 220, Ease.OutQuad)),
                    Animate.Scale(line, (0, .5f), (GrowingSeconds, 1, Ease.OutBack)),
                    Animate.Opacity(line, (.55f, 1), (.8f, 0)),
                ],
            })
            {
                Completed = _ => Active = false,
            });
        }

        /// <param name="gain">0 in the arena and in boss hunts, where points don't count.</param>
        public void Play(double gain, string key, Widget from)
        {
            // Has to be read before Active is set. If the last gain is still rising, the clip
            // restarts at .2 seconds, at full size, so quick taps don't make it shrink and grow
            // each time.
            var isThere = Active;
            amount.Value = gain;
            sum.Active = gain > 0;
            caption.Key = key;
            Active = true;
            Position = from.Position;
            animator.Play(Rise);
            if (isThere) animator.Advance(GrowingSeconds);
        }
    }
}
