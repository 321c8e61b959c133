namespace Vorniks.Engine;

/// <summary>One picture of the world as quads, without a device. Objects draw into it in their own coordinates, y up.</summary>
public sealed class DrawList
{
    /// <summary>What the object that draws now has inherited.</summary>
    internal DrawState State;

    public float PixelsPerUnit => PixelsPerWorldUnit * MathF.Sqrt(MathF.Abs(State.Transform.GetDeterminant()));
    internal float PixelsPerWorldUnit { get; set; } = Camera.PixelsPerUnit;

    public void Patch(Texture texture, Rect pixels, Rect area, Colour top, Colour bottom) { }

    internal void Clear() { }

    /// <summary>Stretches the whole picture over the rectangle; a sliced one keeps its margins and reaches beyond.</summary>
    public void Sprite(Sprite sprite, Rect area, Colour tint, Blend blend = Blend.Normal) { }

    /// <summary>Draws the stored part of the picture where the frame puts a square of size 1 round the origin.</summary>
    public void Sprite(Sprite sprite, in Matrix3x2 frame, Colour tint, Blend blend = Blend.Normal) { }

    /// <summary>Shows only a share, 0 to 1, of the stretched picture.</summary>
    public void Sprite(Sprite sprite, Rect area, Colour tint, Fill fill, float amount) { }

    public void Rectangle(Rect area, Colour colour) => Rectangle(area, colour, colour);
    public void Rectangle(Rect area, Colour top, Colour bottom) { }
}
