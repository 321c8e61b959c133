namespace Vorniks.Engine;

/// <summary>Shows one picture of a skeleton on a screen, such as the hero's weapon. Without a picture, it is a plain rectangle.</summary>
public sealed class SpineRegionUIRenderer : Picture
{
    public SpineRegionUIRenderer() => KeepsAspect = false;

    /// <summary>If true, the widget takes the size of each new picture. Otherwise the picture is stretched to the widget's size.</summary>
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
