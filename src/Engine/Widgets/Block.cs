namespace Vorniks.Engine;

/// <summary>A rectangle in its <see cref="Widget.Tint"/>: a line, a veil, a flash.</summary>
public sealed class Block : Widget
{
    public Block(Colour colour) => Tint = colour;

    /// <summary>Blends into this colour towards its lower edge.</summary>
    public Colour? Bottom { get; set; }

    protected override void OnDraw(DrawList list) => list.Rectangle(Bounds, Tint, Bottom ?? Tint);
}
