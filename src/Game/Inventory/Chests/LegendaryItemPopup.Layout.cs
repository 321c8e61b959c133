/*
 * Builds the popup and the two clips that show and hide it. Layout has to run before Show, which
 * fills in the labels, stars and picture and then plays the show clip. When the hide clip ends,
 * OnAnimEnded destroys the popup.
 */
namespace Vorniks;

partial class LegendaryItemPopup
{
    [Template("Hud/LegendaryItemPopup")]
    static Widget Layout(LegendaryItemPopup popup)
    {
        var shade = ChestStage.Shade();
        var hint = new Label(Theme.Title, "CHEST_TAP_TO_COLLECT") { Upper = true, Anchor = Anchor.Centre, Offset = new(0, -920) };
        var name = new Ribbon(gold: true) { Offset = new(0, -330) };
        // The ribbon brings its own label, which Show needs for the item's name.
        popup.nameLabel = name.Label;
        var layout = new Widget
        {
            Children =
            [
                shade,
                new Picture("effects/glow", 1700) { Offset = new(0, 160), Tint = Theme.Legendary with { A = .55f }, Blend = Blend.Add },
                new RewardBurst(1000) { Offset = new(0, 160), Tint = Theme.Highlight },
                popup.weaponPlaceholder = new Widget { Anchor = Anchor.Centre, Width = 760, Height = 560, Offset = new(0, 160) },
                popup.message1 = new Label(Theme.Banner) { Upper = true, Anchor = Anchor.Centre, Width = 1180, Offset = new(0, 760) },
                name,
                popup.stars = new Stars(size: 110) { Anchor = Anchor.Centre, Offset = new(0, -480) },
                popup.message2 = new Paragraph(null, Theme.Heading)
                {
                    Upper = true, Anchor = Anchor.Centre, Width = Theme.DialogWidth, Offset = new(0, -640), Colour = Theme.Muted,
                },
                popup.gain = new Paragraph { Anchor = Anchor.Centre, Width = Theme.DialogWidth, Offset = new(0, -760) },
                hint,
                new IconButton("hud/close", Hue.Red, 124)
                {
                    Anchor = Anchor.TopRight, Margin = Theme.Padding, Pressed = popup.OnCloseButton,
                },
            ],
        };
        // Star i grows from .3 + .05 * i to .5 + .05 * i seconds, so the fifth (i = 4) is done at
        // .7, exactly when the clip ends. More stars or later starts need a longer clip.
        var show = new Clip(ShowClip, .7f)
        {
            Curves =
            [
                Animate.Opacity(layout, (0, 0), (.1f, 1)),
                Animate.Scale(popup.weaponPlaceholder, (0, .2f), (.4f, 1, Ease.OutBack with { Overshoot = 2.5f })),
                Animate.Rotation(popup.weaponPlaceholder, (0, -40), (.5f, 0, Ease.OutBack)),
                Animate.Scale(popup.message1, (.1f, 0), (.35f, 1, Ease.OutBack)),
                Animate.Scale(name, (.2f, 0), (.45f, 1.3f, Ease.OutBack)),
                .. popup.stars.Children.Select((star, i) => Animate.Scale(star, (.3f + .05f * i, 0), (.5f + .05f * i, 1, Ease.OutBack))),
            ],
        };
        // Can start at full opacity, because OnCloseButton ignores taps while the show clip is
        // playing.
        var hide = new Clip(HideClip, .15f) { Curves = [Animate.Opacity(layout, (0, 1), (.15f, 0))] };
        popup.animator = layout.AddComponent(new ClipPlayer(show, hide) { Completed = popup.OnAnimEnded });
        // The endless pulse needs a player of its own: it runs beside the show clip, and must not
        // count as playing when OnCloseButton checks the animator.
        hint.AddComponent(ChestStage.Pulse(hint));
        return layout;
    }
}
