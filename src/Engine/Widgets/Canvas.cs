namespace Vorniks.Engine;

/// <summary>The root of a tree of widgets. It is as large as the view, and the widgets in it are measured in canvas pixels.</summary>
public sealed class Canvas : Widget
{
    public Canvas(string? name = null) : base(name)
    {
        (Width, Height) = (Camera.Width, Camera.Height);
        Scale = new(1 / Camera.PixelsPerUnit);
    }
}
