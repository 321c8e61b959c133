namespace Vorniks.Engine;

partial class TextLayout
{
    const float ShrinkStep = .96f;

    /// <summary>The factor by which the text has shrunk; 1 means not at all.</summary>
    public float Scale { get; private set; } = 1;

    public bool IsCut { get; private set; }

    /// <summary>The height of the fitted text, after shrinking.</summary>
    public float Height { get; private set; }

    /// <summary>The extra space above the first line and below the last, which a tight box may take away.</summary>
    float Air => Math.Max(0, style.LineHeight - 1) * style.Size;

    /// <summary>
    /// Shrinks the text until it fits, cuts it off if that is not enough, and positions every letter. Text that was cut off has to be read
    /// again before it can be fitted to another box.
    /// </summary>
    public void Fit(Vector2 box, bool wraps, TextAlign align)
    {
        var smallest = Math.Min(1, style.MinSize / style.Size);
        for (Scale = 1; ; Scale = Math.Max(smallest, Scale * ShrinkStep))
        {
            var room = box / Scale;
            var keptWords = BreakLines(wraps ? room.X : float.PositiveInfinity);
            var extent = Extent();
            IsCut = letters.Count > 0 && (extent.X > room.X + Tolerance || extent.Y - Air > room.Y + Tolerance);
            if ((!IsCut && keptWords) || Scale <= Math.Max(smallest, .05f)) break;
        }
        if (IsCut) Cut(box / Scale);
        Place(box.X / Scale, align);
    }

    /// <summary>The distance from the left edge to the letter at this index, for text on a single line.</summary>
    public float OffsetOf(int index)
    {
        foreach (ref readonly var letter in Letters)
            if (letter.Index >= index) return letter.Pen.X * Scale;
        return (letters is [.., var last] ? last.Pen.X + last.Advance : 0) * Scale;
    }

    /// <summary>The index of the letter before which a caret at this offset belongs; null for the end of the text.</summary>
    public int? IndexAt(float offset)
    {
        foreach (ref readonly var letter in Letters)
            if ((letter.Pen.X + letter.Advance / 2) * Scale > offset) return letter.Index;
        return null;
    }

    void Cut(Vector2 room)
    {
        var all = lines.Count;
        while (lines.Count > 1 && Extent().Y - Air > room.Y + Tolerance) lines.RemoveAt(lines.Count - 1);
        letters.RemoveRange(lines[^1].End, letters.Count - lines[^1].End);
        // Starts with the last line, because inserting an ellipsis changes the indices of all letters after it.
        for (var i = lines.Count - 1; i >= 0; i--)
            if (lines[i].Width + InkWidth > room.X + Tolerance || (i == lines.Count - 1 && lines.Count < all)) EndInEllipsis(i, room.X);
    }

    void EndInEllipsis(int number, float room)
    {
        var line = lines[number];
        var dots = font.GlyphOf(new('…'));
        var (end, width) = (line.Start, InkWidth + dots.Advance * line.Size);
        while (end < line.End && (width += letters[end].Kerning + letters[end].Advance) <= room) end++;
        while (end > line.Start && letters[end - 1].Kind == LetterKind.Space) end--;

        var (index, colour) = end > line.Start ? (letters[end - 1].Index, letters[end - 1].Colour) : default;
        letters.RemoveRange(end, line.End - end);
        letters.Insert(end, new(dots, LetterKind.Ordinary, index, line.Size, colour, 0, dots.Advance * line.Size));
        lines[number] = LineOf(line.Start, end + 1);
        var shift = end + 1 - line.End;
        foreach (ref var later in Lines[(number + 1)..]) (later.Start, later.End) = (later.Start + shift, later.End + shift);
    }

    void Place(float room, TextAlign align)
    {
        var share = align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => .5f };
        var top = 0f;
        foreach (ref var line in Lines)
        {
            line.Left = InkWidth / 2 + (room - InkWidth - line.Width) * share;
            // Centres the capitals in the line, however much space the font reserves for other scripts. They are raised a little if the
            // outline extends below them.
            line.Baseline = top - line.Size * (style.LineHeight + CapHeight - style.Drop / 2) / 2;
            top -= line.Size * style.LineHeight;
            var x = line.Left;
            for (var i = line.Start; i < line.End; i++)
            {
                ref var letter = ref Letters[i];
                letter.Pen = new(x + (i > line.Start ? letter.Kerning : 0), line.Baseline);
                x = letter.Pen.X + letter.Advance;
            }
        }
        Height = -top * Scale;
    }
}
