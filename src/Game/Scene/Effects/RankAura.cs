namespace Vorniks;

/// <summary>A light behind the monster, amber for an elite and red for a boss. Ordinary monsters have none.</summary>
sealed class RankAura : SceneObject
{
    readonly SpriteView glow = Sprites.Glow(Colour.White, Vector2.One), ring = Sprites.Sized("effects/ring", 1);
    readonly SceneObject halo, circle;
    readonly Particles embers = new("effects/spark")
    {
        Angle = 90, Speed = (260, 520), Life = (.8f, 1.3f), Size = (50, 100), Colours = [Colour.White],
        SizeOverLife = [(0, 0), (.2f, 1), (1, .2f)],
    };

    public RankAura()
    {
        (halo, circle) = (Add(glow.Held()), Add(ring.Held()));
        Add(embers);
        Active = false;
    }

    /// <param name="body">The area that the monster covers, in the coordinates of the aura's parent.</param>
    public void Show(MonsterType rank, Rect body)
    {
        Active = rank != MonsterType.Minion;
        if (!Active) return;
        var (colour, rate) = rank == MonsterType.Boss ? (Theme.Fury, 18) : (Theme.Radiance, 9);
        glow.Tint = ring.Tint = embers.Colours[0] = colour;
        LocalPosition = new(body.Centre.X, body.Y + .2f);
        (halo.LocalPosition, halo.Scale) = (new(0, body.Height / 2), body.Size * 1.55f);
        circle.Scale = new(body.Width, body.Width * .2f);
        (embers.Area, embers.Rate) = (new(body.Width * Camera.PixelsPerUnit, 40), rate);
        this.CancelTweens();
        Opacity = 0;
        this.FadeTo(1, .4f).After(.3f);
    }

    public void Fade()
    {
        this.CancelTweens();
        if (Active) this.FadeTo(0, .25f);
    }

    protected override bool IsForShow => true;

    protected override void OnLateFrame(float seconds) => halo.Opacity = circle.Opacity = .8f + .2f * (float)Math.Sin(Time.Now * 5);
}
