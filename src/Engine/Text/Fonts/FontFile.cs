using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using static StbTrueTypeSharp.StbTrueType;

namespace Vorniks.Engine;

/// <summary>A TrueType file. It never changes, so all games and threads share it. Lengths are fractions of the font size.</summary>
sealed unsafe class FontFile
{
    readonly stbtt_fontinfo info;
    readonly float unit;

    FontFile(byte[] data)
    {
        info = (IsWhole(data) ? CreateFont(data, 0) : null) ?? throw new InvalidDataException("It is not a complete TrueType file.");
        unit = stbtt_ScaleForMappingEmToPixels(info, 1);
        int left, bottom, right, top;
        CapHeight = stbtt_GetCodepointBox(info, 'H', &left, &bottom, &right, &top) != 0 ? top * unit : .7f;
    }

    public float CapHeight { get; }

    /// <summary>Returns null, and writes one line to the log, if the file is missing or damaged.</summary>
    public static FontFile? Open(string name) => Resources.Parsed(PathOf(name), Read);

    /// <summary>Opens the file on another thread, so that <see cref="Open"/> need not wait.</summary>
    public static Task OpenAhead(string name) => Resources.ParseAhead(PathOf(name), Read);

    /// <summary>The glyph's index in the file, or 0 if the font lacks the character.</summary>
    public int IndexOf(int letter) => stbtt_FindGlyphIndex(info, letter);

    public bool IsBlank(int index) => stbtt_IsGlyphEmpty(info, index) != 0;

    public float Advance(int index)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(info, index, &advance, &bearing);
        return advance * unit;
    }

    public float Kerning(int left, int right) => stbtt_GetGlyphKernAdvance(info, left, right) * unit;

    /// <param name="size">The font size in pixels, horizontally and vertically.</param>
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

    static string PathOf(string name) => $"fonts/{name}.ttf";

    static FontFile Read(string file) => new(File.ReadAllBytes(file));

    // The rasteriser trusts its input: given a truncated or corrupted file, it would read past the end and crash the process.
    static bool IsWhole(ReadOnlySpan<byte> data)
    {
        const int Header = 12, Entry = 16;
        if (data.Length < Header || WordAt(data, 0) != 0x10000) return false;
        var end = Header + BinaryPrimitives.ReadUInt16BigEndian(data[4..]) * Entry;
        if (end > data.Length) return false;
        for (var entry = Header; entry < end; entry += Entry)
        {
            var checksum = WordAt(data, entry + 4);
            var start = WordAt(data, entry + 8);
            var length = WordAt(data, entry + 12);
            if ((long)start + length > data.Length) return false;

            // The checksum of this table was calculated before its third word was filled in, so it does not include that word.
            if (data[entry..].StartsWith("head"u8)) checksum += WordAt(data, (int)start + 8);
            if (SumOf(data.Slice((int)start, (int)length)) != checksum) return false;
        }
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static uint SumOf(ReadOnlySpan<byte> table)
    {
        uint sum = 0;
        var wholeWords = table.Length & ~3;
        for (var i = 0; i < wholeWords; i += 4) sum += WordAt(table, i);
        for (var i = wholeWords; i < table.Length; i++) sum += (uint)table[i] << (24 - 8 * (i & 3));
        return sum;
    }

    static uint WordAt(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt32BigEndian(data[at..]);
}
