/*
 * Supplies shared colours, each built anew whenever it is read, and passes on the state of the
 * back key from Input.
 */
namespace Vorniks;

/// <summary>Small helpers for every part of the game.</summary>
public static partial class CommonUtils
{
    public static Colour ColorRed => new(1, 0.4f, 0.4f);
    public static Colour ColorGreen => Colour.Hex(0x1EF35A);
    public static Colour ColorYellow => Colour.Hex(0xFCE21F);
    public static Colour ColorYellowIntense => Colour.Hex(0xFFBE23);
    public static Colour ColorOrange => new(0.8f, 0.4f, 0);
    public static Colour ColorEnoughCredits => Colour.Hex(0xF2F4F4);
    /// <summary>
    /// Follows ColorRed, so a change there shows here too.
    /// </summary>
    public static Colour ColorNoCredits => ColorRed;

    public static bool BackKeyPressed() => Input.BackPressed;
}
