namespace Vorniks;

partial class SkillsScreen
{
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

    Button AddButton(SkillType branch) => new(branch.NameKey(), Hue.Green)
    {
        Name = $"Add{branch}Point", Height = 148,
        Price = new(icon: null, Theme.Number, Gain)
        {
            Icon = { Active = false }, Value = GameManager.Instance.skillPointIncrease,
            Children = [new Label(Theme.SmallLabel, branch == SkillType.Defense ? "LIFE_SHORT" : "DAMAGE_SHORT")],
        },
        Pressed = () => AddPoint(branch),
    };

    static int Gain(double share, Span<char> into)
    {
        into.TryWrite(System.Globalization.CultureInfo.InvariantCulture, $"+{share * 100:0.#}%", out var length);
        return length;
    }

    /// <summary>What a point has bought, floating up from a button.</summary>
    sealed class RisingGain : Widget
    {
        const string Rise = "add_skill_point";

        readonly Label caption = new(Theme.SmallLabel) { Upper = true, Colour = Theme.Good };
        readonly ClipPlayer animator;

        public RisingGain()
        {
            (Floats, Anchor, IgnoresPointer, Active) = (true, Anchor.Centre, true, false);
            var line = Add(new Row
            {
                Background = "ui/tooltip", Padding = (20, 12), Gap = Theme.SmallGap, Children = [new Picture("hud/plus", 40), caption],
            });
            animator = AddComponent(new ClipPlayer(new Clip(Rise, .8f)
            {
                Curves =
                [
                    Animate.Y(line, (0, 80), (.8f, 220, Ease.OutQuad)),
                    Animate.Scale(line, (0, .5f), (.2f, 1, Ease.OutBack)),
                    Animate.Opacity(line, (.55f, 1), (.8f, 0)),
                ],
            })
            {
                Completed = _ => Active = false,
            });
        }

        public void Play(string key, Widget from)
        {
            (caption.Key, Active) = (key, true);
            Position = from.Position;
            animator.Play(Rise);
        }
    }
}
