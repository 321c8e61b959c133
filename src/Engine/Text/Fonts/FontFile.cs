using System.Buffers.Binary;
using static StbTrueTypeSharp.StbTrueType;

namespace Vorniks.Engine;

/// <summary>A TrueType file. It never changes, so all games and threads share it. Lengths are shares of the font's size.</summary>
sealed unsafe class FontFile
{
    readonly stbtt_fontinfo info;
    readonly float unit;

    FontFile(byte[] data)
    {
        info = (IsWhole(data) ? CreateFont(data, 0) : null) ?? throw new InvalidDataException("It is no whole TrueType file.");
        unit = stbtt_ScaleForMappingEmToPixels(info, 1);
        int left, bottom, right, top;
        CapHeight = stbtt_GetCodepointBox(info, 'H', &left, &bottom, &right, &top) != 0 ? top * unit : .7f;
    }

    public float CapHeight { get; }

    /// <summary>Null, and one line in the log, when it is missing or damaged.</summary>
    public static FontFile? Open(string name) =>
        Resources.Parsed($"fonts/{name}.ttf", static file => new FontFile(File.ReadAllBytes(file)));

    /// <summary>0 when the font lacks the letter.</summary>
    public int IndexOf(int letter) => stbtt_FindGlyphIndex(info, letter);

    public bool IsBlank(int index) => stbtt_IsGlyphEmpty(info, index) != 0;

    public float Advance(int index)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(info, index, &advance, &bearing);
        return advance * unit;
    }

    public float Kerning(int left, int right) => stbtt_GetGlyphKernAdvance(info, left, right) * unit;

    /// <param name="size">The font's size in pixels, across and down.</param>
    /// <param name="margin">Empty pixels on every side.</param>
    public GlyphBitmap Paint(int index, Vector2 size, int margin)
    {
        var scale = size * unit;
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBox(info, index, scale.X, scale.Y, &left, &top, &right, &bottom);
        var bitmap = new GlyphBitmap(left - margin, top - margin, right - left + 2 * margin, bottom - top + 2 * margin);
        fixed (byte* corner = &bitmap.Coverage[margin * bitmap.Width + margin])
            stbtt_MakeGlyphBitmap(info, corner, right - left, bottom - top, bitmap.Width, scale.X, scale.Y, index);
        return bitmap;
    }

    // The rasteriser trusts its file: a cut one would have it read beyond the end and take the process down.
    static bool IsWhole(ReadOnlySpan<byte> data)
    {
        const int Header = 12, Entry = 16;
        if (data.Length < Header || BinaryPrimitives.ReadUInt32BigEndian(data) != 0x10000) return false;
        var end = Header + BinaryPrimitives.ReadUInt16BigEndian(data[4..]) * Entry;
        if (end > data.Length) return false;
        for (var entry = Header; entry < end; entry += Entry)
        {
            long start = BinaryPrimitives.ReadUInt32BigEndian(data[(entry + 8)..]);
            if (start + BinaryPrimitives.ReadUInt32BigEndian(data[(entry + 12)..]) > data.Length) return false;
        }
        return true;
    }
}
