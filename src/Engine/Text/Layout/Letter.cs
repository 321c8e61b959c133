namespace Vorniks.Engine;

/// <summary>One letter of a laid out text. Lengths are canvas pixels before any shrinking.</summary>
/// <param name="Index">Where it starts in the text.</param>
/// <param name="Colour">What a tag has set.</param>
/// <param name="Kerning">Added before it, unless it starts a line.</param>
record struct Letter(Glyph Glyph, LetterKind Kind, int Index, float Size, Colour? Colour, float Kerning, float Advance)
{
    /// <summary>Its start on the baseline, from the upper left corner of the text, y up.</summary>
    public Vector2 Pen { get; set; }

    public readonly bool Shows => !Glyph.IsBlank;
}

enum LetterKind
{
    Ordinary,

    /// <summary>A line may end after it: a hyphen, or a sign of a script without spaces.</summary>
    MayEndLine,

    /// <summary>A line ends well after it, for a phrase does, in a script without spaces.</summary>
    EndsPhrase,

    /// <summary>A line ends best after it: a comma or a full stop of such a script.</summary>
    EndsClause,

    /// <summary>A line may end after it, and it takes no room there.</summary>
    Space,
    LineBreak,
}

/// <summary>The letters from <paramref name="Start"/> up to, but without, <paramref name="End"/>.</summary>
/// <param name="Size">That of its largest letter.</param>
record struct TextLine(int Start, int End, float Width, float Size)
{
    public float Left { get; set; }
    public float Baseline { get; set; }
}
