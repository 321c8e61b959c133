namespace Vorniks;

partial class LevelText
{
    [Template("Hud/LevelText")]
    static Widget Layout(LevelText banner)
    {
        banner.animator = new ClipPlayer(banner.SuccessLayout(), banner.DefeatLayout()) { Completed = banner.AnimationComplete };
        banner.lines = new Widget { Active = false, Margin = (-40, 0), Children = [banner.success, banner.defeat] };
        return new Widget
        {
            Height = 210, Offset = new(0, 420), IgnoresPointer = true, Children = [banner.lines], Components = [banner.animator],
        };
    }

    Clip SuccessLayout()
    {
        var band = Band(Theme.Highlight, height: 210);
        var title = levelText = new Label(Theme.LevelBanner) { Upper = true, Width = 880, Height = 190 };
        var warning = bossText = new Label(Theme.Alarm, "LEVEL_LAST_WARNING")
        {
            Upper = true, Width = 860, Height = 130, Offset = new(0, 165),
        };
        var wanted = wantedText = new Label(Theme.Heading) { Width = 860, Height = 70, Offset = new(0, -142), Colour = Theme.Highlight };
        success = new Widget { Rotation = 3, Children = [band, title, warning, wanted] };
        return new(Begin, 1.2f)
        {
            Curves =
            [
                Animate.ScaleY(band, (0, 0), (.16f, 1, Ease.OutBack), (1.02f, 1), (1.2f, 0, Ease.InQuad)),
                Animate.Scale(title, (0, 2.6f), (.16f, .9f, Ease.InQuad), (.3f, 1, Ease.OutBack), (1, 1.05f)),
                Animate.X(title, (0, 0), (.98f, 0), (1.2f, -1200, Ease.InCubic)),
                Animate.Opacity(title, (0, 0), (.1f, 1)),
                Animate.Opacity(wanted, (0, 0), (.2f, 0), (.34f, 1), (1, 1), (1.14f, 0)),
                Animate.Scale(warning, (0, 0), (.22f, 0), (.42f, 1, Ease.OutBack), (.6f, .92f), (.78f, 1), (1, .92f), (1.14f, 0)),
            ],
        };
    }

    // The banner for a defeat falls, hangs askew and sinks, while the one for a success springs up.
    Clip DefeatLayout()
    {
        var title = new Label(Theme.Defeat, "DEFEAT_TITLE") { Upper = true, Width = 860, Height = 150, Offset = new(0, 40) };
        advice = new Label(Theme.Heading) { Width = 860, Height = 70, Offset = new(0, -72), Colour = Theme.Bad };
        defeat = new Widget { Active = false, Children = [Band(Theme.Fury, height: 280), title, advice] };
        return new(Defeat, 1.8f)
        {
            Curves =
            [
                Animate.Y(defeat, (0, 460), (.22f, 0, Ease.InQuad), (.32f, 25, Ease.OutQuad), (.42f, 0, Ease.InQuad),
                    (1.55f, -10), (1.8f, -180, Ease.InQuad)),
                Animate.Rotation(defeat, (0, 0), (.22f, 0), (.42f, -4, Ease.OutBack), (1.55f, -4), (1.8f, -8)),
                Animate.Opacity(defeat, (0, 0), (.12f, 1), (1.55f, 1), (1.8f, 0)),
            ],
        };
    }

    static Block Band(Colour edges, float height) => new(Theme.Ink with { A = .8f })
    {
        Anchor = Anchor.Across, Height = height,
        Children =
        [
            new Block(edges) { Anchor = Anchor.AcrossTop, Height = 8 },
            new Block(edges) { Anchor = Anchor.AcrossBottom, Height = 8 },
        ],
    };
}
