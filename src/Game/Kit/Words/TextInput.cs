namespace Vorniks;

/// <summary>A single line to type in. It lights up while it has the keyboard focus.</summary>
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
