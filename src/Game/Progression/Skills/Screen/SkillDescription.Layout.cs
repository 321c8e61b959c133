namespace Vorniks;

partial class SkillDescription
{
    const float PanelWidth = 760;

    [Template("Hud/SkillDescription")]
    static Widget Layout(SkillDescription tip) => tip.panel = new Column
    {
        Background = "ui/tooltip", Anchor = Anchor.Centre, Width = PanelWidth, Padding = Theme.Padding, Gap = Theme.Gap,
        Clicked = _ => tip.Hide(),
        Children =
        [
            tip.skillName = new Label(Theme.Heading) { Upper = true, Colour = Theme.Neon },
            tip.skillDescription = new Paragraph(),
            tip.skillRequirement = new Paragraph(null, Theme.Label),
            tip.unlockForPoints = new Button("ADD_POINT_SINGULAR", Hue.Green) { Icon = "hud/skill_point", Pressed = tip.OnUnlock },
            tip.arrow = new Picture("ui/tooltip_arrow") { Floats = true, Anchor = Anchor.Bottom, Offset = new(0, -34) },
        ],
    };
}
