namespace Vorniks.Engine;

/// <summary>Draws the letters of one label: all the outlines first, so that none of them covers a neighbouring letter.</summary>
readonly struct TextPainter(DrawList list, TextLayout layout, TextStyle style)
{
    /// <summary>Where the letters' upper and lower colours meet, as a fraction of the height of capitals.</summary>
    const float ToneLine = .52f;

    /// <summary>
    /// A label that is magnified more than this gets letters painted at twice the size. All other changes of scale reuse the same letters.
    /// </summary>
    const float LargeZoom = 1.7f;

    const float StrikeWidth = .1f;

    readonly GlyphPictures pictures = Shared.Made<GlyphPictures>();

    public required Colour Colour { get; init; }
    public required Colour Tint { get; init; }
    public required bool Struck { get; init; }

    /// <param name="corner">The upper left corner of the text.</param>
    public void Draw(Vector2 corner)
    {
        var windowScale = list.PixelsPerWorldUnit / Camera.PixelsPerUnit;
        pictures.Prepare(windowScale);
        var fineness = windowScale * (list.PixelsPerUnit > windowScale * LargeZoom ? 2 : 1);
        var tint = Tint with { A = Tint.A * Colour.A };
        if (style.HasInk) DrawInk(corner, fineness, style.OutlineColour * tint);
        DrawFills(corner, fineness, tint);
        if (Struck) Strike(corner, tint);
    }

    void DrawInk(Vector2 corner, float fineness, Colour ink)
    {
        foreach (ref readonly var letter in layout.Letters)
        {
            if (!letter.Shows) continue;
            var size = letter.Size * layout.Scale;
            var picture = pictures.Get(letter.Glyph, new(GlyphPictures.SizeFor(size * fineness), style.Outline, style.Drop));
            var colour = ink with { A = ink.A * (letter.Colour?.A ?? 1) };
            list.Patch(picture.Texture, picture.Pixels, picture.Area(corner + letter.Pen * layout.Scale, size), colour, colour);
        }
    }

    void DrawFills(Vector2 corner, float fineness, Colour tint)
    {
        foreach (ref readonly var letter in layout.Letters)
        {
            if (!letter.Shows) continue;
            var (pen, size) = (corner + letter.Pen * layout.Scale, letter.Size * layout.Scale);
            var picture = pictures.Get(letter.Glyph, new(GlyphPictures.SizeFor(size * fineness)));
            var area = picture.Area(pen, size);
            var colour = letter.Colour ?? Colour with { A = 1 };
            var toneLine = pen.Y + layout.CapHeight * size * ToneLine;
            if (TopOf(colour) is { } top) DrawTwoTones(picture, area, toneLine, top * tint, colour * tint);
            else list.Patch(picture.Texture, picture.Pixels, area, colour * tint, colour * tint);
        }
    }

    /// <summary>
    /// The colour of a letter's upper half; null if the style has no second colour. The style's top colour suits only the style's own
    /// colour, so for any other the upper half is a lighter shade of it.
    /// </summary>
    Colour? TopOf(Colour colour) => style.TopColour == null || colour == style.Colour with { A = 1 }
        ? style.TopColour
        : Colour.Lerp(colour, Colour.White with { A = colour.A }, .6f);

    // The tones blend over about a pixel; otherwise the line between them would be jagged in tilted text.
    void DrawTwoTones(GlyphPicture picture, Rect area, float line, Colour top, Colour bottom)
    {
        var seam = .7f / list.PixelsPerUnit;
        list.Band(picture.Texture, picture.Pixels, area, line + seam, area.Top, top, top);
        list.Band(picture.Texture, picture.Pixels, area, line - seam, line + seam, top, bottom);
        list.Band(picture.Texture, picture.Pixels, area, area.Y, line - seam, bottom, bottom);
    }

    void Strike(Vector2 corner, Colour tint)
    {
        foreach (var line in layout.Lines)
        {
            if (line.Width <= 0) continue;
            var size = line.Size * layout.Scale;
            var middle = corner + new Vector2(line.Left + line.Width / 2, line.Baseline + line.Size * layout.CapHeight / 2) * layout.Scale;
            var bar = Rect.Around(middle, new(line.Width * layout.Scale, size * StrikeWidth));
            list.Rectangle(bar.Outside((size * style.Outline / 2, 0)), style.StrikeColour * tint);
        }
    }
}
