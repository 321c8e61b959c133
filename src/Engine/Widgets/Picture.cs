namespace Vorniks.Engine;

/// <summary>
/// Shows a sprite in a rectangle. Unless a size is set, the picture is as large as the sprite; without a sprite, it shows nothing.
/// </summary>
public class Picture : Widget
{
    public Picture(Sprite? sprite = null)
    {
        Sprite = sprite;
        Anchor = sprite is { IsSliced: true } ? Anchor.Fill : Anchor.Centre;
    }

    /// <summary>A square picture: an icon.</summary>
    public Picture(Sprite? sprite, float size) : this(sprite)
    {
        Width = size;
        Height = size;
        Anchor = Anchor.Centre;
    }

    public Sprite? Sprite
    {
        get;
        set
        {
            var resizes = field?.Size != value?.Size && (Width == null || Height == null);
            field = value;
            if (resizes) InvalidateLayout();
        }
    }

    /// <summary>Fits the sprite into the rectangle instead of stretching it. Sliced sprites always stretch.</summary>
    public bool KeepsAspect { get; set; } = true;

    public Blend Blend { get; set; }
    public Fill Fill { get; set; }

    /// <summary>How much of the sprite is visible, from 0 to 1.</summary>
    public float FillAmount { get; set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); } = 1;

    public void SetNativeSize() => (Width, Height) = (Sprite?.Size.X, Sprite?.Size.Y);

    protected override Vector2 Measure(float room)
    {
        var own = Sprite?.Size ?? default;
        if (Sprite is { IsSliced: false } && KeepsAspect && own is { X: > 0, Y: > 0 })
            own *= Width / own.X ?? Height / own.Y ?? Math.Min(1, room / own.X);
        return Vector2.Max(own, base.Measure(room));
    }

    protected override void OnDraw(DrawList list)
    {
        base.OnDraw(list);
        if (Sprite == null || FillAmount <= 0) return;
        var area = Bounds;
        if (KeepsAspect && !Sprite.IsSliced)
            area = Rect.Around(area.Centre, Sprite.Size * Math.Min(area.Width / Sprite.Size.X, area.Height / Sprite.Size.Y));
        if (FillAmount < 1) list.Sprite(Sprite, area, Tint, Fill, FillAmount);
        else list.Sprite(Sprite, area, Tint, Blend);
    }
}
