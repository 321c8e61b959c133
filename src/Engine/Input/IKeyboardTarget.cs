namespace Vorniks.Engine;

/// <summary>An object that can have the keyboard focus: see <see cref="Input.Focus"/>.</summary>
public interface IKeyboardTarget
{
    /// <summary>Where the next characters will appear, in world units. An input method shows its candidates beside this area.</summary>
    Rect TypingArea => default;

    /// <inheritdoc cref="InputEvent.Composing"/>
    void OnComposition(string letters, int cursor) { }

    void OnLetter(char letter);
    void OnKey(Key key);

    /// <summary>Called when the player presses elsewhere or types Escape, or when another object takes the focus.</summary>
    void OnFocusLost();
}
