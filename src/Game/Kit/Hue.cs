namespace Vorniks;

/// <summary>The colour of a button or a bar.</summary>
public enum Hue
{
    /// <summary>Neutral.</summary>
    Blue,

    /// <summary>For buying, upgrading and agreeing.</summary>
    Green,

    /// <summary>For something selected or special; one per screen.</summary>
    Gold,

    /// <summary>For fighting, closing and destroying.</summary>
    Red,

    /// <summary>For tools that should not catch the eye.</summary>
    Violet,
}

static class HueSprites
{
    static readonly (string Up, string Down, string Bar)[] Names =
    [
        .. from hue in Enum.GetNames<Hue>()
           let name = hue.ToLowerInvariant()
           select ($"ui/button_{name}", $"ui/button_{name}_pressed", $"ui/bar_fill_{name}"),
    ];

    public static Sprite? Button(this Hue hue, bool isHeld) => Theme.Frame(isHeld ? Names[(int)hue].Down : Names[(int)hue].Up);

    public static Sprite? BarFill(this Hue hue) => Theme.Frame(Names[(int)hue].Bar);
}
