namespace Vorniks;

partial class ReplaceBlessingScreen
{
    const string RollClip = "blessing_reroll";
    const float RevealTime = 1.15f, SettleSeconds = .4f;
    const int Flickers = 12;

    Picture godImage = null!;
    RewardBurst blessingRays = null!;
    Label title = null!, subtitle = null!;
    BlessingCard oldBlessingThumb = null!, newBlessingThumb = null!;
    Particles stars = null!;
    CurrencyCounter shardCount = null!;
    BlessingPrice rerollPrice = null!;
    Button reroll = null!, accept = null!;
    Widget cards = null!, cheats = null!;
    ClipPlayer animator = null!;

    [Template("Hud/Blessings/ReplaceBlessingScreen")]
    static Widget Layout(ReplaceBlessingScreen screen)
    {
        var buttons = screen.Buttons();
        var window = new Window
        {
            // Only an answer closes the window, because the blessing is already paid for.
            Panel = { Width = Theme.ScreenWidth }, Body = { Gap = Theme.Gap }, CloseButton = { Active = false }, Dismissed = () => { },
            Content =
            [
                screen.God(),
                screen.title = new Label(Theme.BigNumber) { Upper = true },
                screen.subtitle = new Paragraph(style: Theme.Caption),
                screen.Cards(),
                buttons,
                screen.cheats = new ButtonRow(
                    new IconButton("hud/arrow_left") { Pressed = () => screen.CycleBlessing(ascending: false) },
                    new IconButton("hud/arrow_right") { Pressed = () => screen.CycleBlessing(ascending: true) }),
            ],
        };
        screen.animator = window.Body.AddComponent(new ClipPlayer(screen.Rolling(buttons)));
        return window;
    }

    // The god shrinks while the pictures flicker past more and more slowly, and springs up with the last one.
    Clip Rolling(Widget buttons) => new(RollClip, RevealTime + SettleSeconds)
    {
        Curves =
        [
            Animate.Scale(godImage, (0, 1), (RevealTime - .05f, .82f), (RevealTime + .05f, 1.18f),
                (RevealTime + SettleSeconds, 1, Ease.OutBack)),
            time => godImage.Rotation = time < RevealTime ? 5 * time * MathF.Sin(time * 38) : 0,
            Animate.Opacity(title, (0, 0), (RevealTime, 0), (RevealTime + .1f, 1)),
            Animate.Opacity(buttons, (0, .4f), (RevealTime, .4f), (RevealTime + SettleSeconds, 1)),
        ],
        Events =
            [.. Enumerable.Range(0, Flickers).Select(step => (FlickerTime(step), (Action)(() => Flicker(step)))), (RevealTime, Reveal)],
    };

    static float FlickerTime(int step) => RevealTime * float.Lerp((float)step / Flickers, Ease.InCubic.At((float)step / Flickers), .55f);

    Widget God() => new()
    {
        Children =
        [
            blessingRays = new RewardBurst(480) { Children = [godImage = new Picture(null, 470)] },
            shardCount = new CurrencyCounter(Theme.Shard) { Anchor = Anchor.TopRight, Width = 290, Hint = "BONUS_TEXT_SHARDS" },
        ],
    };

    Widget Cards()
    {
        var choice = new ToggleGroup();
        oldBlessingThumb = new("BLESSINGS_OLD") { Group = choice, Changed = OnBlessingSelected };
        newBlessingThumb = new("BLESSINGS_NEW") { Group = choice, Changed = OnBlessingSelected };
        stars = newBlessingThumb.Thumb.Add(new Particles("effects/star", "effects/spark")
        {
            Radius = 90, Speed = (500, 1300), Drag = 4, Life = (.5f, .9f), Size = (34, 70), Spin = (-300, 300),
            SizeOverLife = [(0, 1), (1, 0, Ease.InQuad)],
        });
        // The margin leaves room for the chosen card's tick, which sticks out at the top.
        return cards = new Row { Gap = Theme.Gap, Margin = (0, 24, 0, 0), Children = [oldBlessingThumb, newBlessingThumb] };
    }

    Widget Buttons()
    {
        reroll = new Button("BLESSINGS_AGAIN", Hue.Violet)
        {
            Height = 164, Price = rerollPrice = new(), Pressed = OnReroll,
        };
        return new ButtonRow(reroll, accept = new Button("BLESSINGS_TAKE", Hue.Green) { Height = 164, Pressed = OnBlessingAccepted });
    }
}
