namespace Vorniks.Engine;

/// <summary>
/// The edges of the available area that a widget is attached to. Opposite edges stretch the widget, unless its size is set; without any
/// edge, it is centred.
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
