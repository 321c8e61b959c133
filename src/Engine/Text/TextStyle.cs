namespace Vorniks.Engine;

/// <summary>How a text looks. Outline and drop are shares of the size, so that a style looks alike at every size.</summary>
/// <param name="Font">The name of a file in assets/fonts, without extension.</param>
/// <param name="Size">In canvas pixels.</param>
public sealed record TextStyle(string Font, float Size)
{
    public Colour Colour { get; init; } = Colour.White;

    /// <summary>A second colour for the upper half of the letters.</summary>
    public Colour? TopColour { get; init; }

    public Colour OutlineColour { get; init; } = Colour.Hex(0x1a1140);

    /// <summary>Of the line through a struck text. In the colour of such heavy letters it would hide them.</summary>
    public Colour StrikeColour { get; init; } = Colour.Hex(0xff3b4a);

    /// <summary>The width of the pen that goes round the letters; half of it shows outside them. 0 is no outline.</summary>
    public float Outline { get; init; } = .2f;

    /// <summary>How far the outline is pulled down, as if the letters were thick.</summary>
    public float Drop { get; init; } = .07f;

    /// <summary>From one line to the next, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>The smallest size that a text shrinks to before it is cut.</summary>
    public float MinSize { get; init; } = 24;

    /// <summary>The same letters without outline and drop.</summary>
    public TextStyle Plain() => this with { Outline = 0, Drop = 0 };

    internal bool HasInk => Outline > 0 || Drop > 0;
}
