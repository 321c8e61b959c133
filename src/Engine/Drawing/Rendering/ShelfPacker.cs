namespace Vorniks.Engine;

/// <summary>Finds room on a square, in rows of pictures of about the same height.</summary>
sealed class ShelfPacker(int size)
{
    readonly List<(int Top, int Height, int Used)> shelves = [];
    int bottom;

    public bool TryPlace(int width, int height, out (int X, int Y) place)
    {
        // Four heights to each doubling: no more than a fifth of a shelf is wasted.
        var grain = Math.Max(4, (int)BitOperations.RoundUpToPowerOf2((uint)height) / 8);
        height = (height + grain - 1) / grain * grain;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            if (shelf.Height != height || shelf.Used + width > size) continue;
            shelves[i] = shelf with { Used = shelf.Used + width };
            place = (shelf.Used, shelf.Top);
            return true;
        }
        place = (0, bottom);
        if (bottom + height > size || width > size) return false;
        shelves.Add((bottom, height, width));
        bottom += height;
        return true;
    }

    public void Clear()
    {
        shelves.Clear();
        bottom = 0;
    }
}
