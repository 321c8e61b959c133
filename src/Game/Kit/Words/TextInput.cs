namespace Vorniks;

/// <summary>A line to type in; it lights up while it has the keyboard.</summary>
public class TextInput : TextField
{
    public TextInput(string? placeholderKey = null) : base(Theme.Message.Plain(), placeholderKey) =>
        (Background, Height, Padding, Margin) = (Theme.Frame("ui/input"), Theme.TouchHeight, (28, 0), 6);

    protected override void OnFocusChanged() => Background = Theme.Frame(IsFocused ? "ui/input_focus" : "ui/input");
}
