namespace Vorniks.Engine;

/// <summary>
/// The only view of the world: the origin is in the middle, and y points up. Screen points are in canvas pixels from the lower left corner,
/// whatever the window's size.
/// </summary>
public static class Camera
{
    public const float Width = 1280;
    public const float Height = 2272;
    public const float PixelsPerUnit = 100;

    /// <summary>The canvas in pixels.</summary>
    public static Vector2 Size => new(Width, Height);

    /// <summary>The canvas in world units.</summary>
    public static Rect View => Rect.Around(Vector2.Zero, Size / PixelsPerUnit);

    public static Vector2 ScreenToWorld(Vector2 point) => (point - Size / 2) / PixelsPerUnit;
    public static Vector2 WorldToScreen(Vector2 point) => point * PixelsPerUnit + Size / 2;
}
