namespace Vorniks;

// The text styles of the chat's speech bubbles.
partial class Theme
{
    public static readonly Colour OwnName = Colour.Hex(0x00891d);

    public static TextStyle DarkName => DarkHeading with { Size = 40 };
    public static TextStyle DarkCaption => DarkBody with { Size = 32, Colour = Colour.Hex(0x5f5299) };
}
