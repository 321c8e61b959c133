using System.Runtime.InteropServices;

namespace Vorniks.Engine;

/// <summary>
/// Decides what is painted once and kept, and what is drawn in every frame. Each cell of the <see cref="OcclusionCuller"/> keeps its quads
/// from the back up to the first one that moves: for example, the place behind a monster, or a whole panel on which nothing moves. No code
/// has to say what is static or when it changes: a quad is recognised by its fingerprint, and a cell by the fingerprints of the quads that
/// it keeps.
/// </summary>
sealed class StaticLayerCache
{
    /// <summary>
    /// How long a quad has to stay unchanged before it counts as static: for a short pause, it is not worth painting its cells again.
    /// </summary>
    const int FramesToSettle = 3;

    const int CellsWorthKeeping = 100;

    readonly List<ulong> keptRows = new(8192);
    Dictionary<ulong, int> ages = new(2048), lastAges = new(2048);

    /// <summary>A fingerprint for each cell: of what the kept picture should show there, and of what it does show.</summary>
    ulong[] wanted = [], painted = [];

    /// <summary>The cells in which something moves, and the cells in which the kept picture is out of date.</summary>
    ulong[] stirred = [], stale = [];

    /// <summary>The number of stale cells, added up over all frames since the kept picture was last updated.</summary>
    int arrears;

    /// <summary>The parts of the kept picture that are out of date. They are cleared, and painted with <see cref="Fresh"/>.</summary>
    public List<Part> Stale { get; } = new(512);

    /// <summary>The quads to paint on the stale cells, from back to front.</summary>
    public List<Part> Fresh { get; } = new(2048);

    /// <summary>The quads to draw over the kept picture, from back to front.</summary>
    public List<Part> Live { get; } = new(2048);

    /// <summary>
    /// True if it pays to update the kept picture. An update has a fixed cost; by now, drawing the stale cells in every frame has cost as
    /// much.
    /// </summary>
    public bool IsWorthKeeping => arrears > CellsWorthKeeping;

    /// <summary>Call when the stale cells of this frame have been painted on the kept picture.</summary>
    public void Kept()
    {
        (wanted, painted) = (painted, wanted);
        arrears = 0;
    }

    /// <summary>Makes the next frame paint all cells again.</summary>
    public void Forget() => Array.Clear(painted);

    public void Divide(OcclusionCuller culler)
    {
        Begin(culler.Grid);
        CollectionsMarshal.SetCount(keptRows, culler.Rows.Count);
        for (var i = culler.Shown.Count - 1; i >= 0; i--) Divide(culler.Shown[i], culler);
        FindStale(culler.Grid);
        for (var i = culler.Shown.Count - 1; i >= 0; i--)
        {
            var shown = culler.Shown[i];
            var kept = shown.In(keptRows);
            for (var y = 0; y < kept.Length; y++) kept[y] &= stale[shown.Cells.Bottom + y];
            culler.Grid.Gather(shown.Index, shown.Cells, kept, Fresh);
        }
        culler.Grid.Gather(0, culler.Grid.All, stale, Stale);
    }

    void Begin(CellGrid grid)
    {
        if (stale.Length != grid.All.Rows)
        {
            (stirred, stale) = (new ulong[grid.All.Rows], new ulong[grid.All.Rows]);
            (wanted, painted) = (new ulong[grid.All.Rows * CellGrid.MostColumns], new ulong[grid.All.Rows * CellGrid.MostColumns]);
        }
        (ages, lastAges) = (lastAges, ages);
        ages.Clear();
        Array.Clear(stirred);
        // Starts with 1, because 0 marks a cell that was never painted.
        Array.Fill(wanted, 1ul);
        Stale.Clear();
        Fresh.Clear();
        Live.Clear();
    }

    void Divide(OcclusionCuller.Sight shown, OcclusionCuller culler)
    {
        var fingerprint = shown.Fingerprint;
        var isStill = (ages[fingerprint] = Math.Min(lastAges.GetValueOrDefault(fingerprint) + 1, FramesToSettle)) == FramesToSettle;
        Span<ulong> rows = shown.In(culler.Rows), kept = shown.In(keptRows);
        for (var (i, y) = (0, shown.Cells.Bottom); i < rows.Length; i++, y++)
        {
            if (!isStill) stirred[y] |= rows[i];
            kept[i] = rows[i] & ~stirred[y];
            rows[i] &= stirred[y];
            for (var left = kept[i]; left != 0; left &= left - 1)
            {
                ref var cell = ref wanted[y * CellGrid.MostColumns + BitOperations.TrailingZeroCount(left)];
                cell = Quad.Mix(cell, fingerprint);
            }
        }
        culler.Grid.Gather(shown.Index, shown.Cells, rows, Live);
    }

    void FindStale(CellGrid grid)
    {
        var cells = 0;
        for (var y = 0; y < stale.Length; y++)
        {
            stale[y] = 0;
            for (var x = 0; x <= grid.All.Right; x++)
                if (wanted[y * CellGrid.MostColumns + x] != painted[y * CellGrid.MostColumns + x]) stale[y] |= 1ul << x;
            cells += BitOperations.PopCount(stale[y]);
        }
        arrears += cells;
    }
}
