namespace Vorniks.Engine;

/// <summary>What can hold the keyboard: see <see cref="Input.Focus"/>.</summary>
public interface IKeyboardTarget
{
    /// <summary>Where the next letters appear, in world units. An input method shows its candidates beside it.</summary>
    Rect TypingArea => default;

    /// <inheritdoc cref="InputEvent.Composing"/>
    void OnComposition(string letters, int cursor) { }

    void OnLetter(char letter);
    void OnKey(Key key);

    /// <summary>A press elsewhere, Escape, or another took the keyboard.</summary>
    void OnFocusLost();
}
