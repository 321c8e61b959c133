namespace Vorniks;

/// <summary>
/// A button with words in capitals and, if set, an icon before them and a price below. It plays no sound, because only its handler knows
/// which one fits.
/// </summary>
public class Button : Pressable
{
    const float Sinking = 10;
    const double SecondsToRepeat = .5, FirstPause = .2, Haste = .93;

    readonly Widget face;
    readonly Column lines;
    readonly Row words;
    readonly Picture picture;
    Routine? repeating;
    bool hasRepeated;

    public Button(string? key = null, Hue hue = Hue.Blue)
    {
        Anchor = Anchor.Across;
        MinWidth = 280;
        MinHeight = Theme.ButtonHeight;
        picture = new Picture(null, 76) { Active = false };
        Label = new Label(Theme.Button, key) { Upper = true, Active = key != null };
        words = new Row { Gap = Theme.SmallGap, Justify = Justify.Centre, Children = [picture, Label] };
        lines = new Column { Justify = Justify.Centre, Children = [words] };
        // The lower rim takes up a tenth of the button's height, so the words are placed a little above the middle.
        face = Add(new Widget("Face") { Margin = 6, Padding = (22, 8, 22, 16), Children = [lines] });
        Hue = hue;
    }

    /// <summary>Hidden if the button has no key, until <see cref="Text"/> or <see cref="Key"/> is set.</summary>
    public Label Label { get; }

    public string? Key
    {
        get => Label.Key;
        set => (Label.Key, Label.Active) = (value, value != null);
    }

    /// <summary>For words that are not in the locale table, such as a price in real money.</summary>
    public string Text
    {
        get => Label.Text;
        set => (Label.Text, Label.Active) = (value, value != "");
    }

    public Hue Hue
    {
        get;
        set
        {
            field = value;
            OnStateChanged();
        }
    }

    public Sprite? Icon
    {
        get => picture.Sprite;
        set => (picture.Sprite, picture.Active) = (value, value != null);
    }

    /// <summary>The price below the words, or on its own if there are none.</summary>
    public PriceTag? Price
    {
        get;
        init
        {
            field = value;
            if (value == null) return;
            lines.Add(value);
            value.AffordableChanged = OnStateChanged;
            (Label.Style, lines.Gap) = (Theme.SmallLabel, -4);
            if (!Label.Active)
            {
                value.Label.Style = Theme.Button;
                value.Icon.Width = 72;
                value.Icon.Height = 72;
            }
            OnStateChanged();
        }
    }

    /// <summary>
    /// If true, the button looks disabled but still takes taps, for a handler that offers a way out or plays the error sound. A button
    /// whose price the player cannot pay is always dimmed.
    /// </summary>
    public bool Dimmed
    {
        get => field || Price is { Affordable: false };
        set
        {
            if (field == value) return;
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>
    /// If set, holding the button repeats what a tap does, faster and faster, as long as this function returns true. It is called before
    /// each repetition, so that a held button never shows an error or asks for credits.
    /// </summary>
    public Func<bool>? Repeats { get; init; }

    /// <summary>Makes the button square, and leaves all the space to the icon.</summary>
    private protected void MakeSquare(float size)
    {
        Width = size;
        Height = size;
        Anchor = Anchor.Centre;
        face.Padding = (0, 0, 0, size * .08f);
        picture.Width = size * .62f;
        picture.Height = size * .62f;
    }

    protected override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        hasRepeated = false;
        repeating?.Stop();
        if (Repeats != null) repeating = StartRoutine(RepeatWhileHeld(Repeats));
    }

    // Letting go after a long press that has repeated does not count as another tap.
    protected override void OnClick(Touch touch)
    {
        if (!hasRepeated) base.OnClick(touch);
    }

    protected override void OnStateChanged()
    {
        var isLit = Interactable && !Dimmed;
        face.Background = isLit ? Hue.Button(IsHeld) : Theme.Frame("ui/button_violet_disabled");
        face.Follow(this);
        lines.Offset = new(0, IsHeld ? -Sinking : 0);
        Label.Tint = isLit ? Colour.White : Colour.Hex(0xd5d0ee);
        picture.Grey = !isLit;
    }

    IEnumerator<Wait> RepeatWhileHeld(Func<bool> mayGoOn)
    {
        yield return Wait.Seconds(SecondsToRepeat);
        // The repetition ends for good if the finger leaves the button, or if a window opens in front of it.
        for (var pause = FirstPause; IsHeld && Input.ObjectAt(Input.Position)?.IsWithin(this) == true && mayGoOn(); pause *= Haste)
        {
            hasRepeated = true;
            Sound.Sparingly(Press);
            yield return Wait.Seconds(pause);
        }
    }
}
