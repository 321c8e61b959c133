namespace Vorniks.Engine;

/// <summary>From where a partly shown picture grows.</summary>
public enum Fill
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// <summary>Like the hand of a clock, from twelve.</summary>
    Clockwise,
}
