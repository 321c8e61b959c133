using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Vorniks.Engine;

/// <summary>
/// Gathers the pictures and letters that are being shown on one texture of the device, each at the size and in the colours it is
/// needed in, so that a frame is one batch whatever pages they come from. When it is full it starts afresh; when it is full again
/// at once, the screen needs more than a sheet, and it takes another leaf rather than paint everything anew in every frame.
/// It gives that back when the screen has gone.
/// </summary>
sealed class Sheet(GraphicsDevice device, PageStore pages, int size) : IDisposable
{
    const int FramesKept = 5 * Time.StepsPerSecond;
    const int MostLeaves = 3;
    const int UsualPieces = 1024;

    readonly List<Texture2D> leaves = [new(device, size, size)];
    readonly Dictionary<Cutout, Piece> pieces = new(UsualPieces);
    readonly SkylinePacker packer = new(size);

    // It starts afresh every few monsters, all day long, so what it knows of its pieces is written over and never thrown away.
    readonly Stack<Piece> spares = new(Enumerable.Range(0, UsualPieces).Select(_ => new Piece()));
    Cover[] covers = new Cover[Coverage.BlocksFor(size, size)];
    int coversTaken;

    uint[] scratch = [];
    long frame;
    long clearedIn;

    public int Size => size;

    /// <summary>Null when it has not been painted yet. Asking keeps it, so that what is covered for a while is back at once.</summary>
    public Piece? Held(in Cutout cutout) => pieces.TryGetValue(AsStored(cutout), out var piece) ? Keep(piece) : null;

    /// <summary>Null when there is no room left: draw what waits, <see cref="StartAfresh"/>, and ask again.</summary>
    public Piece? Find(Cutout cutout)
    {
        cutout = AsStored(cutout);
        if (!pieces.TryGetValue(cutout, out var piece))
        {
            if ((piece = Place(cutout)) == null) return null;
            Paint(cutout, pieces[cutout] = piece);
        }
        return Keep(piece);
    }

    public void NextFrame()
    {
        if (++frame % Time.StepsPerSecond != 0) return;
        foreach (var (cutout, piece) in pieces)
            if (!piece.IsOnLeaf && !piece.IsBroken && frame - piece.LastUsed > FramesKept && pieces.Remove(cutout)) Retire(piece);
        if (leaves.Count > 1 && frame - clearedIn > FramesKept && PixelsInUse() < size * size / 2) StartAfresh();
    }

    /// <summary>Large pictures have textures of their own, and stay.</summary>
    public void StartAfresh()
    {
        foreach (var (cutout, piece) in pieces)
            if (piece.IsOnLeaf && pieces.Remove(cutout)) Retire(piece);
        for (var i = 1; i < leaves.Count; i++) leaves[i].Dispose();
        leaves.RemoveRange(1, leaves.Count - 1);
        packer.Clear();
        (coversTaken, clearedIn) = (0, frame);
    }

    public void Clear()
    {
        foreach (var piece in pieces.Values) Retire(piece);
        pieces.Clear();
        StartAfresh();
    }

    public void Dispose()
    {
        Clear();
        leaves[0].Dispose();
    }

    Piece Keep(Piece piece)
    {
        piece.LastUsed = frame;
        // Its neighbours on the page, such as the other faces of a monster, may be needed at any moment.
        if (piece.Page != null && piece.IsOnLeaf) pages.Touch(piece.Page);
        return piece;
    }

    int PixelsInUse()
    {
        var sum = 0;
        foreach (var piece in pieces.Values)
            if (piece.IsOnLeaf && frame - piece.LastUsed < Time.StepsPerSecond) sum += piece.Target.Width * piece.Target.Height;
        return sum;
    }

    void Retire(Piece piece)
    {
        if (!piece.IsOnLeaf) piece.Texture.Dispose();
        piece.Page = null;
        spares.Push(piece);
    }

    Cutout AsStored(in Cutout cutout) => cutout with { Halvings = Math.Max(cutout.Halvings, pages.HalvingsOf(cutout.Texture)) };

    Piece? Place(Cutout cutout)
    {
        // All that a linear filter reads at the picture's edge comes along.
        var shrink = 1f / (1 << cutout.Halvings);
        var min = Vector2.Round(cutout.Pixels.Min * shrink - new Vector2(.5f), MidpointRounding.ToNegativeInfinity);
        var max = Vector2.Round(cutout.Pixels.Max * shrink + new Vector2(.5f), MidpointRounding.ToPositiveInfinity);
        var source = new Rectangle((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));

        // A layer of a place would crowd out hundreds of sprites, and beside its pixels a batch of its own costs nothing.
        var isLarge = source.Width * source.Height > size * size / 40 || source.Width > size || source.Height > size / 4;
        (int X, int Y) place = default;
        if (!isLarge && !FindRoom(source.Width, source.Height, out place)) return null;
        var texture = isLarge ? new Texture2D(device, source.Width, source.Height) : leaves[^1];
        var extent = new Vector2(texture.Width, texture.Height);
        var piece = spares.TryPop(out var spare) ? spare : new();
        (piece.Texture, piece.IsOnLeaf) = (texture, !isLarge);
        (piece.Source, piece.Target) = (source, new(place.X, place.Y, source.Width, source.Height));
        (piece.Scale, piece.Offset) = (new Vector2(shrink) / extent, (new Vector2(place.X, place.Y) - min) / extent);
        return piece;
    }

    bool FindRoom(int width, int height, out (int X, int Y) place)
    {
        if (packer.TryPlace(width, height, out place)) return true;
        if (frame - clearedIn > FramesKept || leaves.Count == MostLeaves) return false;
        leaves.Add(new(device, size, size));
        packer.Clear();
        return packer.TryPlace(width, height, out place);
    }

    void Paint(Cutout cutout, Piece piece)
    {
        var page = cutout.Texture as IPixels ?? (piece.Page = pages.Request(cutout.Texture)).AwaitPixels();
        if (piece.Page != null) pages.Touch(piece.Page);
        var done = piece.Page?.Halvings ?? 0;
        // Beyond its gutter lie other pictures.
        var gutter = cutout.Pixels.Outside(2).Transformed(Matrix3x2.CreateScale(1f / (1 << done)));
        var limits = Rect.Between(Vector2.Round(gutter.Min, MidpointRounding.ToPositiveInfinity), Vector2.Truncate(gutter.Max));
        piece.IsBroken = page == null || !limits.Overlaps(new(0, 0, page.Width, page.Height));
        if (piece.IsBroken) return;

        var (source, left) = (piece.Source, cutout.Halvings - done);
        var count = source.Width * source.Height << 2 * left;
        if (count > scratch.Length) scratch = GC.AllocateUninitializedArray<uint>((int)BitOperations.RoundUpToPowerOf2((uint)count));
        var cut = new Bitmap(scratch, source.Width << left, source.Height << left);
        cut.CopyFrom(page!, source.X << left, source.Y << left, limits);
        for (; left > 0; left--) cut = cut.Halve(scratch);
        if (cutout.Grey) cut.TurnGrey();
        piece.Coverage.Survey(cut, new(source.X, source.Y), cutout.Halvings, CoversFor(piece));
        piece.Texture.SetData(0, piece.Target, scratch, 0, cut.Pixels.Length);
    }

    ArraySegment<Cover> CoversFor(Piece piece)
    {
        var count = Coverage.BlocksFor(piece.Source.Width, piece.Source.Height);
        if (!piece.IsOnLeaf) return new Cover[count];
        // Those who have a part of the old array keep it.
        if (coversTaken + count > covers.Length) covers = new Cover[covers.Length * 2];
        return new(covers, (coversTaken += count) - count, count);
    }

    /// <summary>Valid until the sheet starts afresh.</summary>
    public sealed class Piece
    {
        public Texture2D Texture { get; set; } = null!;

        /// <summary>On the page, after the cutout's halvings.</summary>
        public Rectangle Source { get; set; }

        /// <summary>On the device's texture.</summary>
        public Rectangle Target { get; set; }

        /// <summary>With <see cref="Offset"/>, turns a pixel of the page into a coordinate of the device's texture.</summary>
        public Vector2 Scale { get; set; }
        public Vector2 Offset { get; set; }
        public bool IsOnLeaf { get; set; }
        public Page? Page { get; set; }

        /// <summary>Means nothing for a broken one.</summary>
        public Coverage Coverage { get; } = new();
        public bool IsBroken { get; set; }
        public long LastUsed { get; set; }
    }
}
