using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// Leaves out what would not change the picture: the transparent parts of large quads, and everything behind something opaque. A software
/// renderer pays for every pixel, and the layers of a place alone cover the screen three times. The culler works on a grid over the
/// viewport, with a bit for each cell, and gets the quads from front to back.
/// </summary>
sealed class OcclusionCuller
{
    /// <summary>In cells. Cutting up a smaller quad costs more in extra corners than it saves in pixels.</summary>
    const int SmallestToCut = 48;

    readonly Outlines outlines = new();
    ulong[] hidden = [];

    public CellGrid Grid { get; private set; }

    /// <summary>The quads that are left to draw, from front to back.</summary>
    public List<Sight> Shown { get; } = new(2048);

    /// <summary>The cells in which the <see cref="Shown"/> quads are visible, one quad after the other.</summary>
    public List<ulong> Rows { get; } = new(8192);

    /// <param name="viewport">In pixels.</param>
    public void Begin(Vector2 viewport)
    {
        outlines.NextFrame(viewport);
        Grid = new(viewport);
        if (hidden.Length < Grid.All.Rows) hidden = new ulong[Grid.All.Rows];
        Array.Clear(hidden);
        Shown.Clear();
        Rows.Clear();
    }

    /// <summary>The cells that the quad touches; null if all of them are already covered.</summary>
    public Cells? Uncovered(in Quad quad) =>
        Grid.Under(quad.Bounds.Transformed(Grid.FromWorld)) is var cells && !IsHidden(cells) ? cells : null;

    /// <param name="cells">The result of <see cref="Uncovered"/>.</param>
    public void Add(int index, in Quad quad, Cells cells, Piece piece)
    {
        var sight = new Sight(index, cells, Rows.Count, quad.Fingerprint);
        Shown.Add(sight);
        CollectionsMarshal.SetCount(Rows, Rows.Count + cells.Rows);
        var rows = sight.In(Rows);
        rows.Fill(cells.Columns);
        if (cells.Count < SmallestToCut) return;
        var outline = outlines.Of(quad, sight, piece, Grid);
        for (var (i, y) = (0, cells.Bottom); i < rows.Length; i++, y++)
        {
            rows[i] = outline[i].Shows & ~hidden[y];
            hidden[y] |= outline[i].Hides;
        }
    }

    /// <summary>Adds everything that is left to draw to the list, from back to front.</summary>
    public void Gather(List<Part> parts)
    {
        for (var i = Shown.Count - 1; i >= 0; i--) Grid.Gather(Shown[i].Index, Shown[i].Cells, Shown[i].In(Rows), parts);
    }

    bool IsHidden(Cells cells)
    {
        for (var y = cells.Bottom; y <= cells.Top; y++)
            if ((cells.Columns & ~hidden[y]) != 0) return false;
        return true;
    }

    /// <param name="Index">Index of the quad in the draw list.</param>
    /// <param name="Start">Where the quad's rows begin in <see cref="Rows"/>.</param>
    public readonly record struct Sight(int Index, Cells Cells, int Start, ulong Fingerprint)
    {
        public Span<ulong> In(List<ulong> rows) => CollectionsMarshal.AsSpan(rows).Slice(Start, Cells.Rows);
    }
}
