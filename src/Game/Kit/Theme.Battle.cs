namespace Vorniks;

partial class Theme
{
    /// <summary>The background of the abilities and the tabs.</summary>
    public static readonly Colour Dock = Colour.Hex(0x2a1a6c);
    public static readonly Colour DockTop = Colour.Hex(0x3d2894);

    /// <summary>Darkens the place of a fight, so that its signs and lamps do not outshine fighters and buttons.</summary>
    public static readonly Colour Scenery = new(.68f, .66f, .76f);

    public const float TabsHeight = 230;
    public const float AbilityBarHeight = 220;

    // These are properties because C# does not define in which order the fields of a partial class's files are initialised.
    public static TextStyle Plate => Heading with { Size = 58 };
    public static TextStyle Tag => SmallLabel with { Size = 34, Colour = Highlight };
    public static TextStyle LevelBanner => Banner with { Size = 150 };
    public static TextStyle Defeat => Banner with { Size = 124, Colour = Colour.Hex(0x8f9fc6), TopColour = Colour.Hex(0xe2ecff) };
    public static TextStyle Alarm => Banner with { Colour = Colour.Hex(0xff4a5e), TopColour = Colour.Hex(0xffd0c0) };
}
