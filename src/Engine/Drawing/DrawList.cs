namespace Vorniks.Engine;

/// <summary>
/// One frame of the world as a list of quads, independent of the graphics device. Objects draw into it in their own coordinates, y up.
/// </summary>
/// <param name="room">How many quads fit without growing. The default is enough for a crowded battle.</param>
public sealed partial class DrawList(int room = 2048)
{
    static readonly Texture Blank = new MemoryTexture("blank", 1, 1, [255]);

    /// <summary>The inherited state of the object that is being drawn.</summary>
    internal DrawState State = DrawState.Root;

    Quad[] quads = new Quad[room];
    long[] order = new long[room];

    internal static Cutout BlankPicture => new(Blank, new(0, 0, 1, 1), 0, false);

    /// <summary>Screen pixels per unit of the object that is being drawn.</summary>
    public float PixelsPerUnit => PixelsPerWorldUnit * MathF.Sqrt(MathF.Abs(State.Transform.GetDeterminant()));

    internal float PixelsPerWorldUnit { get; set; } = Camera.PixelsPerUnit;

    /// <summary>
    /// Lets a frame show the usual picture while its <see cref="Sprite.CloseUp"/> is still loading. If null, the frame waits for the
    /// close-up.
    /// </summary>
    internal LateTextures? LateTextures { get; set; }

    internal int Count { get; private set; }

    internal List<Cutout> Expected { get; } = new(256);

    /// <summary>The quads from back to front, after <see cref="Sort"/>.</summary>
    internal ref readonly Quad this[int index] => ref quads[(int)order[index]];

    public void Rectangle(Rect area, Colour colour) => Rectangle(area, colour, colour);
    public void Rectangle(Rect area, Colour top, Colour bottom) => Patch(Blank, new(0, 0, 1, 1), area, top, bottom);

    /// <summary>Stretches a part of a texture, such as a letter, over the rectangle.</summary>
    /// <param name="pixels">Counted from the upper left corner.</param>
    public void Patch(Texture texture, Rect pixels, Rect area, Colour top, Colour bottom)
    {
        if (area.IsEmpty || pixels.IsEmpty) return;
        var shape = new Polygon(area.Min, area.Max, pixels, Premultiplied(top), Premultiplied(bottom));
        Add(ref shape, new(texture, WholePixels(pixels), 0, State.Grey));
    }

    /// <summary>
    /// Like <see cref="Patch"/>, but draws only the part between two heights. The renderer stores the whole picture once for all such
    /// parts.
    /// </summary>
    internal void Band(Texture texture, Rect pixels, Rect area, float from, float to, Colour top, Colour bottom)
    {
        (from, to) = (Math.Max(from, area.Y), Math.Min(to, area.Top));
        if (from >= to) return;
        var density = pixels.Height / area.Height;
        var shown = pixels with { Y = pixels.Y + (area.Top - to) * density, Height = (to - from) * density };
        var shape = new Polygon(new(area.X, from), new(area.Right, to), shown, Premultiplied(top), Premultiplied(bottom));
        Add(ref shape, new(texture, pixels, 0, State.Grey));
    }

    internal void Clear()
    {
        quads.AsSpan(0, Count).Clear();
        Count = 0;
        Expected.Clear();
    }

    /// <summary>Sorts the quads by depth, the farthest first. Quads at the same depth stay in the order in which they were drawn.</summary>
    internal void Sort()
    {
        var isSorted = true;
        for (var i = 0; i < Count; i++)
        {
            // The bits of a float sort like the float itself, once those of negative numbers are inverted.
            var nearness = BitConverter.SingleToInt32Bits(0 - quads[i].Z);
            order[i] = (long)(nearness < 0 ? nearness ^ int.MaxValue : nearness) << 32 | (uint)i;
            isSorted &= i == 0 || order[i - 1] < order[i];
        }
        if (!isSorted) order.AsSpan(0, Count).Sort();
    }

    // Rounds the part outwards. Otherwise, a part that moves by fractions of a pixel would be a new picture for the renderer in every
    // frame.
    static Rect WholePixels(Rect pixels) =>
        Rect.Between(new(MathF.Floor(pixels.X), MathF.Floor(pixels.Y)), new(MathF.Ceiling(pixels.Right), MathF.Ceiling(pixels.Top)));

    Vector4 Premultiplied(Colour colour, Blend blend = Blend.Normal)
    {
        var light = new Vector3(colour.R, colour.G, colour.B);
        if (State.Grey) light = new(Vector3.Dot(light, Bitmap.Brightness));
        var opacity = Math.Clamp(colour.A * State.Opacity, 0, 1);
        return new(Vector3.Clamp(light, Vector3.Zero, Vector3.One) * opacity, blend == Blend.Add ? 0 : opacity);
    }

    void Add(ref Polygon shape, in Cutout picture)
    {
        if (shape.Corners[0].Colour == Vector4.Zero && shape.Corners[2].Colour == Vector4.Zero) return;
        shape.Transform(State.Transform);
        shape.Clip(State.Clip);
        for (var i = 0; i < shape.Quads; i++)
        {
            if (Count == quads.Length) Grow();
            ref var quad = ref quads[Count++];
            quad.Picture = picture;
            quad.Corners = shape.Quad(i);
            quad.Z = State.Z;
        }
    }

    void Grow()
    {
        Array.Resize(ref quads, Count * 2);
        Array.Resize(ref order, Count * 2);
    }
}
