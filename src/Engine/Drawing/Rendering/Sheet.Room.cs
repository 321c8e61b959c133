namespace Vorniks.Engine;

// Where the pieces lie: side by side on the shared leaves, or a large one on a leaf of its own.
partial class Sheet
{
    const int UsualLeaves = 8;
    const int FramesKept = 5 * Time.StepsPerSecond;

    /// <summary>A place that has gone does not come back soon, and takes half as much memory as the sheet.</summary>
    const int FramesKeptWhole = Time.StepsPerSecond / 4;

    readonly List<Leaf> leaves = [];
    readonly Stack<Leaf> spareLeaves = new(UsualLeaves);
    long grownIn;

    /// <returns>The work that was, as so many painted pixels: the device wipes a new texture.</returns>
    int Place(Piece piece)
    {
        var (width, height) = (piece.Width, piece.Height);
        // It would crowd out hundreds of sprites, and beside its pixels a batch of its own costs nothing.
        var isLarge = width * height > Width * Width / 40 || width > Width || height > Width / 4;
        var (leaf, plot) = isLarge ? (TakeLeaf(width, height), new(0, 0, width, height)) : MakeRoom(width, height);
        piece.PlaceOn(leaf, plot);
        return isLarge ? width * height : 0;
    }

    (Leaf, Plot) MakeRoom(int width, int height)
    {
        if (FindRoom(width, height) is { } free) return free;
        RetireUnusedFor(FramesKept);
        if (FindRoom(width, height) is { } forgotten) return forgotten;
        RetireUnusedFor(frames: 1);
        if (FindRoom(width, height) is { } vacated) return vacated;
        Grow(Width / 4);
        return FindRoom(width, height)!.Value;
    }

    (Leaf, Plot)? FindRoom(int width, int height)
    {
        foreach (var leaf in leaves)
            if (leaf.Plots!.TryTake(width, height, out var plot)) return (leaf, plot);
        return null;
    }

    void RetireUnusedFor(int frames)
    {
        foreach (var piece in pieces.Values)
            if (!piece.HasOwnLeaf && frame - piece.LastUsed > frames) Retire(piece);
    }

    void Vacate(Piece piece)
    {
        if (piece.HasOwnLeaf) GiveBack(piece.Leaf!);
        else piece.Leaf?.Plots!.Return(piece.Plot);
    }

    void GiveBackLeaves()
    {
        foreach (var piece in pieces.Values)
            if (piece.HasOwnLeaf && frame - piece.LastUsed > (piece.Cutout.Texture.IsShownWhole ? FramesKeptWhole : FramesKept))
                Retire(piece);
        if (leaves.Count > 1 && frame - grownIn > FramesKept && PixelsInUse() < leaves[0].Size.X * leaves[0].Size.Y / 2) Shrink();
    }

    int PixelsInUse()
    {
        var sum = 0;
        foreach (var piece in pieces.Values)
            if (!piece.HasOwnLeaf && frame - piece.LastUsed < Time.StepsPerSecond) sum += piece.Width * piece.Height;
        return sum;
    }

    void Grow(int height)
    {
        leaves.Add(TakeLeaf(Width, height));
        (leaves[^1].Plots, grownIn) = (new(Width, height), frame);
    }

    void Shrink()
    {
        foreach (var piece in pieces.Values)
            if (piece.Leaf == leaves[^1]) Retire(piece);
        GiveBack(leaves[^1]);
        leaves.RemoveAt(leaves.Count - 1);
    }

    Leaf TakeLeaf(int width, int height)
    {
        var leaf = spareLeaves.TryPop(out var spare) ? spare : NewLeaf();
        leaf.Resize(width, height);
        return leaf;
    }

    // A whole page, with its rim.
    Leaf NewLeaf() => new(device, gl, Width / 2 + 2);

    void GiveBack(Leaf leaf)
    {
        leaf.Plots = null;
        leaf.Resize(1, 1);
        spareLeaves.Push(leaf);
    }
}
