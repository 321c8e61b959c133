namespace Vorniks.Engine;

/// <summary>A picture in the world, where 100 of its pixels are one unit. Among widgets, take a picture widget.</summary>
public class SpriteView(Sprite? sprite = null) : SceneObject
{
    double shownAt;

    public Sprite? Sprite { get; set; } = sprite;
    public Colour Tint { get; set; } = Colour.White;
    public Blend Blend { get; set; }

    /// <summary>The point of the picture that lies at the object's position: 0, 0 is the lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(.5f);

    /// <summary>A flip-book in place of the sprite. It starts over whenever the object is shown.</summary>
    public Sprite?[] Frames { get; set; } = [];

    public float FramesPerSecond { get; set; } = 12;

    /// <summary>Otherwise the flip-book stays on its last frame.</summary>
    public bool Loops { get; set; } = true;

    /// <summary>The sprite, or the frame whose turn it is.</summary>
    public Sprite? Shown
    {
        get
        {
            if (Frames.Length == 0) return Sprite;
            var frame = (long)((Time.Now - shownAt + Mover.Slack) * FramesPerSecond);
            return Frames[Loops ? frame % Frames.Length : Math.Min(frame, Frames.Length - 1)];
        }
    }

    /// <summary>The whole picture in its own coordinates.</summary>
    public Rect Bounds
    {
        get
        {
            var size = (Shown?.Size ?? default) / Camera.PixelsPerUnit;
            return new(-Pivot * size, size);
        }
    }

    protected override void OnEnabled() => shownAt = Time.Now;

    protected override bool Covers(Vector2 localPoint) => (HitArea.IsEmpty ? Bounds : HitArea).Contains(localPoint);

    protected override void OnDraw(DrawList list)
    {
        if (Shown is { } shown) list.Sprite(shown, Frame(shown, Pivot) * Matrix3x2.CreateScale(1 / Camera.PixelsPerUnit), Tint, Blend);
    }

    /// <summary>From the unit square to the stored part of a picture, in pixels from its pivot, y up.</summary>
    internal static Matrix3x2 Frame(Sprite sprite, Vector2 pivot)
    {
        var centre = new Vector2(sprite.Stored.Centre.X, sprite.Size.Y - sprite.Stored.Centre.Y) - pivot * sprite.Size;
        return new(sprite.Stored.Width, 0, 0, sprite.Stored.Height, centre.X, centre.Y);
    }
}
