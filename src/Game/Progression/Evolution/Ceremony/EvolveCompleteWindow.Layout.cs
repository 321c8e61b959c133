namespace Vorniks;

partial class EvolveCompleteWindow
{
    const float FirstCard = .55f, CardInterval = .16f, Length = 1.4f;

    /// <summary>Semitones of the chord that the four cards play.</summary>
    static readonly int[] CardNotes = [0, 3, 7, 12];

    Label titleText = null!, stageText = null!;
    SkeletonWidget hero = null!;
    RewardGrid rewards = null!;
    Button openChestsButton = null!, continueButton = null!;
    ClipPlayer animator = null!;

    [Template("Hud/EvolveCompleteWindow")]
    static Widget Layout(EvolveCompleteWindow screen)
    {
        var chamber = new PlaceView(Theme.Chamber);
        chamber.Layer("actor_1")?.Active = false;
        var (heading, panel) = (screen.Heading(), screen.Rewards());
        var flash = new Block(Colour.White) { IgnoresPointer = true };
        var root = new TapArea("EvolveComplete")
        {
            Children =
            [
                chamber,
                new Block(Theme.Ink with { A = .7f }) { Bottom = Theme.Ink with { A = .25f } },
                new RewardBurst(1000) { Offset = new(0, 190) },
                screen.hero = new SkeletonWidget { Anchor = Anchor.Centre, Width = 860, Height = 720, Offset = new(50, 50) },
                heading, panel, flash,
            ],
        };
        screen.animator = root.AddComponent(new ClipPlayer(new Clip(Window.ShowClip, Length)
        {
            Curves =
            [
                Animate.Opacity(flash, (0, 1), (.4f, 0)),
                Animate.Scale(screen.hero, (0, .7f), (.6f, 1, Ease.OutBack)),
                Animate.Opacity(heading, (.1f, 0), (.2f, 1)),
                Animate.Scale(heading, (.1f, 2.4f), (.4f, 1, Ease.InQuad), (.48f, 1.08f), (.58f, 1)),
                Animate.Y(panel, (.15f, -800), (FirstCard, 0, Ease.OutCubic)),
                .. screen.rewards.Cards.Select((card, i) => Animate.Scale(card, (Dealt(i), .01f), (Dealt(i) + .3f, 1, Ease.OutBack))),
                Animate.Opacity(screen.openChestsButton, (Length - .2f, 0), (Length, 1)),
            ],
            Events =
                [.. CardNotes.Select((note, i) => (Dealt(i), (Action)(() => Sound.PlaySoundEffect("gem_equip", note))))],
        }));
        return root;
    }

    static float Dealt(int card) => FirstCard + card * CardInterval;

    Widget Heading()
    {
        var ribbon = new Ribbon { Label = { Style = Theme.Title }, Scale = new(1.25f) };
        titleText = ribbon.Label;
        stageText = new Label(Theme.Banner with { Size = 270 });

        // The margin leaves room for the notice of the achievement that the first evolution wins.
        return new Column { Anchor = Anchor.AcrossTop, Margin = (160, 250), Children = [ribbon, stageText] };
    }

    Widget Rewards() => new Panel
    {
        Anchor = Anchor.AcrossBottom, Margin = (Theme.Padding, 0, Theme.Padding, 110), Gap = 28,
        Children =
        [
            new Divider("EVOLUTION_REWARDS"),
            rewards = new RewardGrid(),
            openChestsButton = new Button("EVOLUTION_OPEN_CHESTS", Hue.Gold)
            {
                Icon = RewardDrawings.Thing(BonusType.ArenaGoldChest), Width = 720, Height = 156, Pressed = OnOpenChestsButton,
            },
            continueButton = new Button("EVOLUTION_CONTINUE", Hue.Green) { Width = 720, Height = 156, Pressed = OnContinueButton },
        ],
    };
}
