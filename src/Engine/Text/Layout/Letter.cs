namespace Vorniks.Engine;

/// <summary>One letter of laid-out text. Lengths are in canvas pixels, before the text is shrunk.</summary>
/// <param name="Index">Where the letter starts in the text.</param>
/// <param name="Colour">The colour that a tag has set; null for the label's own.</param>
/// <param name="Kerning">Space before the letter, unless it starts a line.</param>
record struct Letter(Glyph Glyph, LetterKind Kind, int Index, float Size, Colour? Colour, float Kerning, float Advance)
{
    /// <summary>Where the letter starts on the baseline, measured from the upper left corner of the text, y up.</summary>
    public Vector2 Pen { get; set; }

    public readonly bool Shows => !Glyph.IsBlank;
}

enum LetterKind
{
    Ordinary,

    /// <summary>A line may end after this letter: a hyphen, or a character of a script without spaces.</summary>
    MayEndLine,

    /// <summary>A good place to end a line, in a script without spaces: a phrase ends with this letter.</summary>
    EndsPhrase,

    /// <summary>The best place to end a line, in a script without spaces: a comma or a full stop.</summary>
    EndsClause,

    /// <summary>A line may end after a space, which then takes up no room.</summary>
    Space,
    LineBreak,
}

/// <summary>The letters from <paramref name="Start"/> up to, but not including, <paramref name="End"/>.</summary>
/// <param name="Size">The size of the line's largest letter.</param>
record struct TextLine(int Start, int End, float Width, float Size)
{
    public float Left { get; set; }
    public float Baseline { get; set; }
}
