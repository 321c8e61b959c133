namespace Vorniks.Engine;

/// <summary>A plain rectangle in the colour of its <see cref="Widget.Tint"/>: a line, a shade, a flash.</summary>
public sealed class Block : Widget
{
    public Block(Colour colour) => Tint = colour;

    /// <summary>If set, the rectangle blends into this colour towards its lower edge.</summary>
    public Colour? Bottom { get; set; }

    protected override void OnDraw(DrawList list) => list.Rectangle(Bounds, Tint, Bottom ?? Tint);
}
