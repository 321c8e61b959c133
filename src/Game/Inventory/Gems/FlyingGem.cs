namespace Vorniks;

/// <summary>The picture of a gem that is on its way: it follows the pointer, or flies to a cell by itself.</summary>
public sealed class FlyingGem : Widget
{
    const float Side = 120, Lifted = 1.3f;

    readonly Picture picture;
    float lastX;

    public FlyingGem()
    {
        Floats = true;
        IgnoresPointer = true;
        Active = false;
        Anchor = Anchor.Centre;
        Width = Side;
        Height = Side;
        Add(new Particles("effects/spark")
        {
            Trails = true, Rate = 26, Radius = (0, Side / 2), Speed = 30, Life = (.25f, .5f), Size = (22, 44),
            SizeOverLife = [(0, 1), (1, 0, Ease.InQuad)],
        });
        picture = Add(new Picture(null, Side));
    }

    public void Appear(Gem gem, Vector2 point, float swellsTo = Lifted)
    {
        this.CancelTweens();
        Active = true;
        Position = point;
        Scale = Vector2.One;
        lastX = point.X;
        (picture.Sprite, picture.Rotation) = (Graphics.GetItemSprite(gem), 0);
        SetAsLastSibling();
        this.ScaleTo(swellsTo, .2f).Eased(Ease.OutBack);
    }

    /// <summary>Flies to a cell, and reaches it even if the cell is moving, as in a window that is just opening.</summary>
    public Tween FlyTo(GemCell cell, float seconds)
    {
        this.CancelTweens();
        var (from, size) = (Position, Scale.X);
        return this.Tween(0, 1, seconds, share =>
            (Position, Scale) = (Vector2.Lerp(from, cell.Object.Position, share), new(float.Lerp(size, 1, share)))).Eased(Ease.InOutQuad);
    }

    /// <summary>Hides the gem. If it was flying, the flight never completes.</summary>
    public void Vanish()
    {
        this.CancelTweens();
        Active = false;
    }

    // The gem lags behind the movement, like something that hangs from the hand.
    protected override void OnFrame(float seconds)
    {
        var swing = Math.Clamp((lastX - Position.X) * 90, -35, 35);
        (picture.Rotation, lastX) = (float.Lerp(swing, picture.Rotation, MathF.Exp(-14 * seconds)), Position.X);
    }
}
