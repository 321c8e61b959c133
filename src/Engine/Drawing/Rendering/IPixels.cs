namespace Vorniks.Engine;

/// <summary>A picture in whatever form it is kept.</summary>
interface IPixels
{
    int Width { get; }
    int Height { get; }

    /// <summary>Fills the span with premultiplied RGBA from this place on, which must lie in one row.</summary>
    void Read(int x, int y, Span<uint> to);
}
