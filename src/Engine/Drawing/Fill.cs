namespace Vorniks.Engine;

/// <summary>The side from which a partly shown picture fills up.</summary>
public enum Fill
{
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    /// <summary>Like the hand of a clock, starting at twelve.</summary>
    Clockwise,
}
