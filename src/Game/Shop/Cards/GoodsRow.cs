namespace Vorniks;

/// <summary>A chest or a boost, half as wide as the store: a picture, and beside it the name, a line or two, and a button.</summary>
public sealed class GoodsRow : Row
{
    readonly Label bundleText = new(Theme.Caption);
    readonly Row bundleLine;

    /// <param name="actions">Buttons and notes that share one place. Only one of them is shown at a time.</param>
    public GoodsRow(Sprite? picture, string? nameKey, params Widget[] actions)
    {
        Background = Theme.Row;
        Grow = 1;
        Height = 330;
        Padding = (14, 20, 18, 16);
        Gap = 6;
        Picture = Add(new Picture(picture, 220));
        Title = new Label(Theme.Heading, nameKey) { Height = 60, Margin = (-16, 0, -4, 0) };
        bundleLine = new Row { Gap = 6, Justify = Justify.Centre, Active = false, Children = [bundleText, new Picture(Theme.Credit, 44)] };
        var lines = new Column { Grow = 1, Justify = Justify.Centre, Children = [Note, bundleLine] };
        Add(new Column { Grow = 1, Children = [Title, lines, new Widget { Height = Theme.ButtonHeight, Children = actions }] });
    }

    public Picture Picture { get; }
    public Label Title { get; }
    public Label Note { get; } = new(Theme.Caption) { Active = false };

    /// <summary>Adds a golden frame to goods that are free and can be taken now.</summary>
    public bool IsFree
    {
        set => Background = value ? Theme.SelectedRow : Theme.Row;
    }

    public void ShowBundle(int amount, int price, string key = "BUNDLE_TEXT")
    {
        bundleLine.Active = true;
        bundleText.Compose(() => Locale.GetString(key, amount, Locale.NumberText(price)));
    }
}
