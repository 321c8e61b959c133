namespace Vorniks;

/// <summary>Draws rotating rays and sparkles behind its children, and a shower of stars whenever it is shown.</summary>
public class RewardBurst : Widget
{
    const float OpeningSeconds = .45f;

    readonly Sprite? rays = "ui/rays";
    readonly Particles stars;
    double shownAt;

    /// <param name="size">The size of the widget; the rays fade out beyond it.</param>
    public RewardBurst(float size = 440)
    {
        Width = size;
        Height = size;
        Anchor = Anchor.Centre;
        Tint = Theme.Radiance;
        Add(new Particles("effects/spark")
        {
            Rate = 7, Radius = (size * .22f, size * .46f), Speed = 24, Life = (.6f, 1.1f), Size = (size * .08f, size * .17f),
            SizeOverLife = [(0, 0), (.4f, 1, Ease.OutQuad), (1, 0, Ease.InQuad)],
        });
        stars = Add(new Particles("effects/star")
        {
            Bursts = [(0, 22)], Radius = size * .2f, Speed = (size * 1.6f, size * 4), Drag = 3.5f, Gravity = new(0, -size * 1.5f),
            Life = (.6f, .95f), Size = (size * .07f, size * .15f), Spin = (-300, 300),
        });
    }

    /// <summary>Bursts again, for the next reward.</summary>
    public void Play()
    {
        shownAt = Time.Now;
        stars.Play();
    }

    protected override void OnEnabled() => shownAt = Time.Now;

    protected override void OnDraw(DrawList list)
    {
        var age = Time.Now - shownAt;
        var width = Size.X * 1.6f * Ease.OutBack.At((float)age / OpeningSeconds);
        DrawRays(list, width, age * .35, Tint);
        DrawRays(list, width * (.74f + .05f * (float)Math.Sin(age * 2.5)), age * -.22, Theme.Highlight with { A = .7f });
    }

    void DrawRays(DrawList list, float width, double turn, Colour colour)
    {
        if (rays == null || width <= 0) return;
        list.Sprite(rays, Matrix3x2.CreateScale(width) * Matrix3x2.CreateRotation((float)(turn % Math.Tau)), colour);
    }
}
