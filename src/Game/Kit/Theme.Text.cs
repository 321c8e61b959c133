namespace Vorniks;

// The game is mostly seen at less than half the size of its canvas, so no text shrinks below 28.
partial class Theme
{
    static readonly TextStyle Display = new("LilitaOne", 42) { MinSize = 28 };
    static readonly TextStyle Reading = new("Body", 40) { MinSize = 28, Outline = .14f, Drop = .05f, LineHeight = 1.25f };

    /// <summary>For announcements such as "LEVEL UP!".</summary>
    public static readonly TextStyle Banner = Display with { Size = 104, Colour = Colour.Hex(0xffb52e), TopColour = Colour.Hex(0xfff7c0) };
    public static readonly TextStyle BigNumber = Banner with { Size = 76 };
    public static readonly TextStyle Title = Display with { Size = 68 };
    public static readonly TextStyle Heading = Display with { Size = 48 };
    public static readonly TextStyle Button = Display with { Size = 52 };
    public static readonly TextStyle Number = Display with { Size = 48 };
    public static readonly TextStyle Price = Display with { Size = 44 };

    /// <summary>For a few words: a name, a tab, the label of a switch.</summary>
    public static readonly TextStyle Label = Display;
    public static readonly TextStyle SmallLabel = Display with { Size = 36 };

    /// <summary>For the one or two sentences of a dialog.</summary>
    public static readonly TextStyle Message = Reading with { Size = 46 };
    public static readonly TextStyle Body = Reading;

    /// <summary>For the second line of a list row.</summary>
    public static readonly TextStyle Caption = Reading with { Size = 36, Colour = Colour.Hex(0xcfc0ff) };

    /// <summary>For light panels and speech bubbles.</summary>
    public static readonly TextStyle DarkBody = Reading.Plain() with { Colour = Colour.Hex(0x2b1b6b) };
    public static readonly TextStyle DarkHeading = Heading.Plain() with { Colour = Colour.Hex(0x5a31c2) };

    /// <summary>Prepares the letters of the usual styles on another thread, so that no screen has to wait for them.</summary>
    public static void WarmUp() => Texts.WarmUp([Title, Heading, Button, Price, Label, SmallLabel, Message, Body, Caption, DarkBody]);
}
