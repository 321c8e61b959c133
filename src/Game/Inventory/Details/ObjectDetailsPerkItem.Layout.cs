/*
 * Builds one row of the perk list: a marker on the left, a card beside it and a burst of stars on
 * top. It also defines the three clips that Play starts by name. Rows whose perk is locked enter
 * with the plain clip, unlocked ones with the clip that also brings in the check mark, and the
 * third celebrates a perk that has just been unlocked.
 */
namespace Vorniks;

partial class ObjectDetailsPerkItem
{
    /// <summary>The height of a row, and the width of its first column. The track of levels runs down the middle of that column.</summary>
    public const float Height = 136, StopWidth = 76;

    ListRow card = null!;
    Picture icon = null!, checkMark = null!;
    Label perkDescriptionLabel = null!, perkValueLabel = null!, equippedLabel = null!;
    Chip unlockLevel = null!;
    ClipPlayer animator = null!;

    [Template("Hud/ObjectDetailsPerkItem")]
    static Widget Layout(ObjectDetailsPerkItem row)
    {
        var stars = new Particles("effects/star")
        {
            Area = new(900, 60), Speed = (200, 700), Drag = 3, Gravity = new(0, -500),
            Life = (.5f, .9f), Size = (30, 64), Spin = (-300, 300),
        };
        // The whole row takes the tap, not only its icon. Building the children also assigns card
        // and checkMark, which the curves below need, so the root must come before the clips.
        var root = new TapArea
        {
            Height = Height, Clicked = _ => row.OnTouch(),
            Children =
            [
                new Picture("ui/radio", StopWidth) { Anchor = Anchor.Left, Children = [row.checkMark = new Picture("hud/check", 70)] },
                row.Card(),
                stars,
            ],
        };
        // Shared by both entrance clips: the row fades in within .1 s while the card slides from
        // 120 to 0 in .22 s.
        ClipCurve[] slidingIn = [Animate.Opacity(root, (0, 0), (.1f, 1)), Animate.X(row.card, (0, 120), (.22f, 0, Ease.OutBack))];
        // The curves of card and check mark end at the rest pose that Play sets before each clip:
        // no offset, scale 1, white tint. A clip that is cut short therefore leaves nothing behind
        // in the next.
        row.animator = root.AddComponent(new ClipPlayer(
            new Clip("perk_show", .22f) { Curves = slidingIn },
            new Clip("perk_show_unlocked", .3f)
            {
                Curves = [.. slidingIn, Animate.Scale(row.checkMark, (.08f, 0), (.3f, 1, Ease.OutBack))],
            },
            new Clip("perk_level_up", .7f)
            {
                Curves =
                [
                    Animate.Scale(row.card, (0, 1), (.1f, 1.06f, Ease.OutQuad), (.4f, 1, Ease.OutBack)),
                    Animate.Tint(row.card, (0, Theme.Flash), (.7f, Colour.White)),
                    Animate.Scale(row.checkMark, (0, 2.4f), (.35f, 1, Ease.OutBounce)),
                ],
                Events = [(.02f, () => stars.Burst(26))],
            }));
        return root;
    }

    /// <summary>
    /// The left margin keeps the first column free for the marker and the track.
    /// </summary>
    ListRow Card() => card = new ListRow
    {
        Margin = (StopWidth + Theme.SmallGap, 4, 0, 4), Padding = (Theme.Gap, 8, 28, 10), Gap = Theme.Gap,
        Children =
        [
            icon = new Picture(null, Theme.TouchHeight),
            new Column
            {
                Grow = 1, Justify = Justify.Centre,
                Children =
                [
                    perkDescriptionLabel = new Label(Theme.Label) { Align = TextAlign.Left },
                    equippedLabel = new Label(Theme.SmallLabel) { Align = TextAlign.Left },
                ],
            },
            unlockLevel = new Chip(icon: "hud/lock"),
            perkValueLabel = new Label(Theme.Number),
        ],
    };
}
