namespace Vorniks;

/// <summary>Every colour, size and frame of the interface. Screens do not define their own: if something is missing, add it here.</summary>
public static partial class Theme
{
    public static readonly Colour Ink = Colour.Hex(0x120a33);
    public static readonly Colour Shade = Colour.Hex(0x0d0638, .68f);
    public static readonly Colour Line = Colour.Hex(0x6a53cc);

    /// <summary>For words that matter less than their neighbours.</summary>
    public static readonly Colour Muted = Colour.Hex(0xcfc0ff);
    public static readonly Colour Good = Colour.Hex(0xb4f556);
    public static readonly Colour Bad = Colour.Hex(0xff9c9c);
    public static readonly Colour Highlight = Colour.Hex(0xffdd3a);
    public static readonly Colour Radiance = Colour.Hex(0xff9a3c);
    public static readonly Colour Fury = Colour.Hex(0xff3b4a);
    public static readonly Colour Neon = Colour.Hex(0x7ff0ff);
    public static readonly Colour Legendary = Colour.Hex(0xffa6e4);

    /// <summary>For the other players in a ranking.</summary>
    public static readonly Colour Rival = Colour.Hex(0x8faccf);

    /// <summary>A dark tint for anything that the player has yet to win or unlock.</summary>
    public static readonly Colour Unlit = new(.66f, .64f, .76f);

    public static readonly Colour ItemRays = Colour.Hex(0x9acbfc), LegendaryRays = Colour.Hex(0xffff00);

    /// <summary>A bright tint for anything that lights up for a moment.</summary>
    public static readonly Colour Flash = new(5, 5, 1.6f);

    /// <summary>A tint for the button under the mouse.</summary>
    public static readonly Colour Hover = new(1.12f, 1.12f, 1.12f);

    public const float SmallGap = 10;
    public const float Gap = 20;
    public const float LargeGap = 36;
    public const float Padding = 36;

    /// <summary>The minimum height of anything that can be tapped.</summary>
    public const float TouchHeight = 96;
    public const float ButtonHeight = 132;
    public const float RowHeight = 208;
    public const float CellSize = 156;
    public const float SmallIcon = 56;
    public const float Icon = 84;
    public const float LargeIcon = 140;
    public const float HugeIcon = 240;
    public const float PrizeIcon = 340;
    public const float DialogWidth = 1060;
    public const float ScreenWidth = 1200;
    public const float ScreenHeight = 1960;

    public const string Coin = "hud/coin";
    public const string Credit = "hud/credit";
    public const string Shard = "hud/shard";

    /// <summary>The colour of words and bars that belong to an item of this tier.</summary>
    public static Colour TierColour(int tier, bool legendary = false) => legendary ? Legendary : Colour.Hex(tier switch
    {
        <= 1 => 0xdbe5fa,
        2 => 0xc4fa62,
        3 => 0x8fdcff,
        4 => 0xd9a8ff,
        _ => 0xffd55c,
    });

    /// <summary>Gold, silver and bronze; the other places are muted.</summary>
    public static Colour RankColour(int rank) => rank switch { 1 => Highlight, 2 => Colour.Hex(0xe2ecff), 3 => Radiance, _ => Muted };

    /// <summary>The element's colour, light enough for words on a panel.</summary>
    public static Colour ElementColour(ElementType element) => Colour.Hex(element switch
    {
        ElementType.Fire => 0xff9a4a,
        ElementType.Water => 0x62d4ff,
        ElementType.Bio => 0xb4f556,
        ElementType.Mech => 0xa9b0ff,
        ElementType.Light => 0xffe874,
        ElementType.Dark => 0xff8ae4,
        _ => 0xe2ecff,
    });
}
