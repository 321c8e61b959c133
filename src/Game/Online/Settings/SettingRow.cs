namespace Vorniks;

/// <summary>One setting: what it is, and a button that says how it stands and steps on.</summary>
sealed class SettingRow : ListRow
{
    public const float ButtonHeight = 120;

    readonly Picture picture;

    /// <param name="noteKey">Explains a name that does not speak for itself.</param>
    public SettingRow(string icon, string key, Action pressed, string? noteKey = null)
    {
        Padding = (24, 8, 12, 8);
        picture = Add(new Picture(icon, Theme.Icon));
        var words = Add(new Column { Grow = 1, Justify = Justify.Centre });
        words.Add(new Label(Theme.Heading, key) { Align = TextAlign.Left });
        if (noteKey != null) words.Add(new Label(Theme.Caption, noteKey) { Align = TextAlign.Left });
        Button = Add(new Button { Name = key, Width = 390, MinHeight = ButtonHeight, Label = { Style = Theme.Price }, Pressed = pressed });
    }

    public Button Button { get; }
    public bool IsOn { get; private set; }

    public string Icon
    {
        set => picture.Sprite = value;
    }

    /// <param name="statusKey">For a setting that has more to say than on and off.</param>
    public void Show(bool isOn, string? statusKey = null)
    {
        IsOn = isOn;
        Button.Key = statusKey ?? (isOn ? "ON" : "OFF");
        Button.Dimmed = !isOn;
        Button.Hue = Hue.Green;
    }
}
