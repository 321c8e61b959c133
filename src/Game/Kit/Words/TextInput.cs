namespace Vorniks;

/// <summary>A line to type in; it lights up while it has the keyboard.</summary>
public class TextInput : TextField
{
    public TextInput(string? placeholderKey = null) : base(Theme.Message.Plain(), placeholderKey)
    {
        Background = Theme.Frame("ui/input");
        Height = Theme.TouchHeight;
        Padding = (28, 0);
        Margin = 6;
    }

    protected override void OnFocusChanged() => Background = Theme.Frame(IsFocused ? "ui/input_focus" : "ui/input");
}
