/*
 * Builds the callout and stores its parts in the fields that showForSkill fills in; a tap on the
 * callout hides it, and the button runs OnUnlock.
 */
namespace Vorniks;

partial class SkillDescription
{
    [Template("Hud/SkillDescription")]
    static Widget Layout(SkillDescription tip) => tip.frame = new Callout
    {
        Width = 760, Gap = Theme.Gap, Clicked = _ => tip.Hide(),
        Children =
        [
            tip.skillName = new Label(Theme.Heading) { Upper = true, Colour = Theme.Neon },
            tip.skillDescription = new Paragraph(),
            tip.skillRequirement = new Paragraph(null, Theme.Label),
            tip.unlockForPoints = new Button("ADD_POINT_SINGULAR", Hue.Green) { Icon = "hud/skill_point", Pressed = tip.OnUnlock },
        ],
    };
}
