namespace Vorniks.Engine;

/// <summary>How text looks. Outline and drop are fractions of the font size, so that a style looks the same at every size.</summary>
/// <param name="Font">The name of a file in assets/fonts, without extension.</param>
/// <param name="Size">In canvas pixels.</param>
public sealed record TextStyle(string Font, float Size)
{
    public Colour Colour { get; init; } = Colour.White;

    /// <summary>A second colour for the upper half of the letters.</summary>
    public Colour? TopColour { get; init; }

    public Colour OutlineColour { get; init; } = Colour.Hex(0x1a1140);

    /// <summary>
    /// The colour of the line through struck-out text. The letters are so heavy that a line in their own colour would hide them.
    /// </summary>
    public Colour StrikeColour { get; init; } = Colour.Hex(0xff3b4a);

    /// <summary>The width of the pen that draws the outline; half of it is visible outside the letters. 0 means no outline.</summary>
    public float Outline { get; init; } = .2f;

    /// <summary>How far the outline extends downwards, which makes the letters look thick.</summary>
    public float Drop { get; init; } = .07f;

    /// <summary>The distance from one line to the next, as a fraction of the font size.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>The smallest size that text shrinks to before it is cut off.</summary>
    public float MinSize { get; init; } = 24;

    /// <summary>The same style without outline and drop.</summary>
    public TextStyle Plain() => this with { Outline = 0, Drop = 0 };

    internal bool HasInk => Outline > 0 || Drop > 0;
}
