namespace Vorniks.Engine;

/// <summary>A picture whose pixels can be read, however they are stored.</summary>
interface IPixels
{
    int Width { get; }
    int Height { get; }

    /// <summary>Fills the span with premultiplied RGBA, starting at this pixel. The span must not extend beyond the row.</summary>
    void Read(int x, int y, Span<uint> to);
}
