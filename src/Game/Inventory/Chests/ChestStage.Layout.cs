/*
 * Builds the widgets that the clips of ChestStage move, and places the reward cards. Build runs in
 * the constructor, after the cards are set. The widgets are nested so that clips can overlap:
 * Falling moves the body, while Opening moves the stand around it and turns the chest inside it.
 */
namespace Vorniks;

partial class ChestStage
{
    const string Glow = "effects/glow";
    const float ChestSize = 700, StandY = -400, LowStandY = -760, CardsY = 330;

    Widget stand = null!, body = null!, floor = null!, glow = null!, rays = null!, ring = null!, flash = null!;
    SkeletonWidget chest = null!;
    Particles dust = null!, gathering = null!, fountain = null!;

    public static Block Shade() => new(Theme.Ink) { Bottom = Theme.Dock };

    /// <summary>Makes a hint grow and shrink all the time, so that the player notices it.</summary>
    public static ClipPlayer Pulse(Widget hint) => new(new Clip("pulse", .9f)
    {
        Loops = true, Curves = [Animate.Scale(hint, (0, .94f), (.45f, 1.04f, Ease.InOutSine), (.9f, .94f, Ease.InOutSine))],
    })
    { Default = "pulse" };

    void Build(ChestLook look)
    {
        // The origin of a skeleton is at its feet, so everything on the stand is placed relative to the ground.
        var middle = new Vector2(0, ChestSize * .45f);
        // The pivot at the bottom centre lets Begging rock the chest on its feet.
        chest = new SkeletonWidget(look.Rig, "idle_animation")
        {
            Anchor = Anchor.Centre, Width = ChestSize, Height = ChestSize, Pivot = new(.5f, 0), Alignment = new(.5f, 0),
            Offset = new(0, ChestSize / 2),
        };
        stand = Add(Spot(new(0, StandY),
            glow = new Picture(Glow, ChestSize * 1.9f) { Offset = middle, Tint = look.Light with { A = .45f }, Blend = Blend.Add },
            rays = new RewardBurst(ChestSize * 1.5f) { Offset = middle, Tint = look.Light, Active = false },
            floor = new Picture(Glow) { Anchor = Anchor.Centre, Width = 900, Height = 190, KeepsAspect = false, Tint = Theme.Ink },
            dust = Dust(),
            body = Spot(default, chest),
            Spot(middle, gathering = Gathering(look.Light), fountain = Fountain()),
            ring = new Picture("effects/ring", 400) { Offset = middle, Tint = look.Light, Active = false }));

        // The halos go in first, so that none covers a card. The cards follow in reverse, which
        // leaves the first one in front.
        for (var i = 0; i < cards.Count; i++) cards[i].Place = PlaceOfCard(i);
        foreach (var card in cards) Add(card.Halo);
        foreach (var card in Enumerable.Reverse(cards)) Add(card);
        flash = Add(new Picture(Glow, 3000) { Tint = Colour.Lerp(look.Light, Colour.White, .4f), Blend = Blend.Add, Active = false });
    }

    /// <summary>
    /// Keeps up to three cards apart. Of two, the first is on the right. Of three, the first is at
    /// (0, 380), the second at (-396, 300) and the third at (396, 300).
    /// </summary>
    Vector2 PlaceOfCard(int index) => (cards.Count, index) switch
    {
        (2, _) => new(index == 0 ? 230 : -230, CardsY),
        (_, 0) => new(0, CardsY + 50),
        _ => new(index == 1 ? -396 : 396, CardsY - 30),
    };

    /// <summary>
    /// Has no size, so the stand shrinks towards its ground point when Opening scales it.
    /// </summary>
    static Widget Spot(Vector2 place, params SceneObject[] children) =>
        new() { Anchor = Anchor.Centre, Width = 0, Height = 0, Offset = place, Children = children };

    static Particles Dust() => new("effects/smoke")
    {
        Area = new(ChestSize * .8f, 20), Radius = 60, Angle = (0, 180), Speed = (500, 1100), Drag = 5, Life = (.4f, .7f), Size = (120, 220),
        Spin = (-90, 90), Colours = [Theme.Muted], OpacityOverLife = [(0, .8f), (1, 0)],
    };

    /// <summary>
    /// The negative speed draws the sparks inwards: they cover 1500 * .28 = 420 units and vanish
    /// 100 to 260 units from the centre.
    /// </summary>
    static Particles Gathering(Colour light) => new("effects/spark")
    {
        Active = false, Rate = 60, Radius = (520, 680), Speed = -1500, Life = .28f, Size = (50, 100), Colours = [light, Colour.White],
        SizeOverLife = [(0, 0), (.4f, 1), (1, .3f)],
    };

    /// <summary>
    /// Even the fastest piece peaks after about 2700 / 4200 = .64 seconds. The shortest life is .8,
    /// so the pieces are falling again when they vanish.
    /// </summary>
    static Particles Fountain() => new("effects/coin_spin_1", "effects/coin_spin_2", "effects/star", "effects/spark")
    {
        Area = new(260, 40), Angle = (50, 130), Speed = (1200, 2700), Gravity = new(0, -4200), Life = (.8f, 1.3f), Size = (50, 100),
        Spin = (-400, 400),
    };
}
