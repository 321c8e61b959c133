namespace Vorniks.Engine.Tests;

/// <summary>A running game with an empty canvas.</summary>
public abstract class OnACanvas : IDisposable
{
    protected OnACanvas() => Canvas = Scenes.Root.Add(new Canvas());

    protected Headless Game { get; } = new();
    protected Canvas Canvas { get; }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Game.Dispose();
    }

    protected static Widget Box(float width, float height) => new() { Width = width, Height = height };

    /// <summary>The position and size of a widget in whole pixels, from the upper left corner of the canvas.</summary>
    protected static (int Left, int Top, int Width, int Height) PlaceOf(Widget widget)
    {
        var bounds = widget.WorldBounds;
        var corner = Camera.WorldToScreen(new(bounds.X, bounds.Top));
        static int Whole(float value) => (int)MathF.Round(value);
        return (Whole(corner.X), Whole(Camera.Height - corner.Y), Whole(bounds.Width * 100), Whole(bounds.Height * 100));
    }
}
