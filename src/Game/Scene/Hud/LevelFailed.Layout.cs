/*
 * Builds the defeat banner and stores the parts that change in the fields of LevelFailed, which
 * fills them when the banner is enabled. Taps lead to OnTap, and the end of each clip leads to
 * OnAnimationFinished with the clip's name.
 */
namespace Vorniks;

partial class LevelFailed
{
    [Template("Hud/LevelFailed")]
    static Widget Layout(LevelFailed banner)
    {
        // The poster ignores the pointer, so a tap on it reaches the TapArea like a tap beside it.
        var poster = new Panel
        {
            Anchor = Anchor.Centre, Width = 860, IgnoresPointer = true,
            Children =
            [
                new Ribbon("LEVEL_FAILED_TITLE"),
                new Panel(Theme.Inset) { Anchor = Anchor.Centre, Padding = 8, Children = [banner.portraitImage = new Picture(null, 400)] },
                banner.bountyNameLabel = new Label(Theme.Title),
                banner.continueMessage = new Label(Theme.Heading) { Upper = true, Colour = Theme.Highlight },
                banner.autoContinueMessage = new Label(Theme.Heading) { Colour = Theme.Muted },
            ],
        };
        // Starts inactive, because becoming active is what triggers OnEnabled.
        var screen = new TapArea { Active = false, Clicked = _ => banner.OnTap(), Children = [new Block(Theme.Shade), poster] };
        banner.animator = screen.AddComponent(new ClipPlayer(
            new Clip(ShowClip, .4f)
            {
                Curves = [Animate.Opacity(screen, (0, 0), (.15f, 1)), Animate.Y(poster, (0, 700), (.4f, 0, Ease.OutBack))],
            },
            new Clip(HideClip, .2f)
            {
                Curves = [Animate.Opacity(screen, (0, 1), (.2f, 0)), Animate.Y(poster, (0, 0), (.2f, -300, Ease.InQuad))],
            })
        { Completed = banner.OnAnimationFinished });
        return screen;
    }
}
