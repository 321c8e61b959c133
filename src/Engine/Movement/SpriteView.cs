namespace Vorniks.Engine;

/// <summary>A picture in the world, at 100 pixels per unit. Among widgets, use a <see cref="Picture"/> instead.</summary>
public class SpriteView(Sprite? sprite = null) : SceneObject
{
    double shownAt;

    public Sprite? Sprite { get; set; } = sprite;
    public Colour Tint { get; set; } = Colour.White;
    public Blend Blend { get; set; }

    /// <summary>The point of the picture that is placed at the object's position: 0, 0 is the lower left corner.</summary>
    public Vector2 Pivot { get; set; } = new(.5f);

    /// <summary>The frames of an animation that replaces the sprite. It starts over whenever the object is shown.</summary>
    public Sprite?[] Frames { get; set; } = [];

    public float FramesPerSecond { get; set; } = 12;

    /// <summary>If false, the animation stays on its last frame.</summary>
    public bool Loops { get; set; } = true;

    /// <summary>The sprite, or the current frame of the animation.</summary>
    public Sprite? Shown
    {
        get
        {
            if (Frames.Length == 0) return Sprite;
            var frame = (long)((Time.Now - shownAt + Mover.Slack) * FramesPerSecond);
            return Frames[Loops ? frame % Frames.Length : Math.Min(frame, Frames.Length - 1)];
        }
    }

    /// <summary>The rectangle of the whole picture, in the object's own coordinates.</summary>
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

    /// <summary>
    /// Returns the matrix with which <see cref="DrawList"/> draws a picture in its own size. Lengths are in pixels from the pivot, with y
    /// pointing up.
    /// </summary>
    internal static Matrix3x2 Frame(Sprite sprite, Vector2 pivot)
    {
        var centre = new Vector2(sprite.Stored.Centre.X, sprite.Size.Y - sprite.Stored.Centre.Y) - pivot * sprite.Size;
        return new(sprite.Stored.Width, 0, 0, sprite.Stored.Height, centre.X, centre.Y);
    }
}
