namespace Vorniks.Engine;

/// <summary>The rectangle of the canvas in a window: as large as possible, centred, on whole pixels, with y pointing down.</summary>
readonly record struct CanvasFit(int X, int Y, int Width, int Height)
{
    public static CanvasFit In(int windowWidth, int windowHeight)
    {
        var scale = Math.Min(windowWidth / Camera.Width, windowHeight / Camera.Height);
        var (width, height) = (Length(Camera.Width * scale, windowWidth), Length(Camera.Height * scale, windowHeight));
        return new((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    public Vector2 ToWorld(Vector2 windowPoint) =>
        Camera.ScreenToWorld(new Vector2((windowPoint.X - X) / Width, 1 - (windowPoint.Y - Y) / Height) * Camera.Size);

    public Vector2 ToWindow(Vector2 worldPoint)
    {
        var share = (worldPoint - Camera.View.Min) / Camera.View.Size;
        return new(X + share.X * Width, Y + (1 - share.Y) * Height);
    }

    // A border of one or two pixels would look like a fault, but nobody notices that a picture is stretched by so little.
    static int Length(float exact, int room) => room - exact <= 2 ? room : Math.Max(1, (int)MathF.Round(exact));
}
