namespace Vorniks.Engine;

/// <summary>One picture of a skeleton on a screen: a weapon as the hero carries it. Without one it is a plain rectangle.</summary>
public sealed class SpineRegionUIRenderer : Picture
{
    public SpineRegionUIRenderer() => KeepsAspect = false;

    /// <summary>A new region gives the widget its own size; else it is fitted to the widget's.</summary>
    public bool autoSize { get; set; } = true;

    public PlacedPicture? Region
    {
        get;
        set
        {
            (field, Sprite) = (value, value?.File);
            if (autoSize && value != null) (Width, Height) = (value.Width * Camera.PixelsPerUnit, value.Height * Camera.PixelsPerUnit);
        }
    }

    protected override void OnDraw(DrawList list)
    {
        if (Region == null) list.Rectangle(Bounds, Tint);
        base.OnDraw(list);
    }
}
