namespace Vorniks.Engine;

/// <summary>
/// The edges of its room that a widget holds on to. Opposite edges stretch it, unless its size is given; no edge centres it.
/// </summary>
[Flags]
public enum Anchor
{
    Centre = 0,
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
    TopLeft = Top | Left,
    TopRight = Top | Right,
    BottomLeft = Bottom | Left,
    BottomRight = Bottom | Right,
    Across = Left | Right,
    Down = Top | Bottom,
    AcrossTop = Across | Top,
    AcrossBottom = Across | Bottom,
    DownLeft = Down | Left,
    DownRight = Down | Right,
    Fill = Across | Down,
}
