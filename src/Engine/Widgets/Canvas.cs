namespace Vorniks.Engine;

/// <summary>The top of a tree of widgets: as large as the view, and what it holds counts in canvas pixels.</summary>
public sealed class Canvas : Widget
{
    public Canvas(string? name = null) : base(name)
    {
        (Width, Height) = (Camera.Width, Camera.Height);
        Scale = new(1 / Camera.PixelsPerUnit);
    }
}
