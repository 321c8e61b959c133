namespace Vorniks.Engine;

/// <summary>What can hold the keyboard: see <see cref="Input.Focus"/>.</summary>
public interface IKeyboardTarget
{
    void OnLetter(char letter);
    void OnKey(Key key);

    /// <summary>A press elsewhere, Escape, or another took the keyboard.</summary>
    void OnFocusLost();
}
