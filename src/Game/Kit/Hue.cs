namespace Vorniks;

/// <summary>The colour of a button or a bar.</summary>
public enum Hue
{
    /// <summary>Neutral.</summary>
    Blue,

    /// <summary>Buy, upgrade, yes.</summary>
    Green,

    /// <summary>Selected or special; one per screen.</summary>
    Gold,

    /// <summary>Fight, close, destroy.</summary>
    Red,

    /// <summary>Tools that should not catch the eye.</summary>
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
