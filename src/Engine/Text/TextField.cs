namespace Vorniks.Engine;

/// <summary>
/// A single line of text that the player can edit. The field draws only its text and caret: give it a background and a padding.
/// </summary>
public partial class TextField : Widget, IKeyboardTarget
{
    string text = "";
    char firstHalf;

    /// <summary>
    /// The word that the input method is composing. It is shown at the caret, but is not part of the text until the player has accepted it.
    /// </summary>
    (string Letters, int Cursor) composition = ("", 0);

    /// <summary>Setting it does not call <see cref="Changed"/>, so a handler can correct what was typed. The caret stays.</summary>
    public string Text
    {
        get => text;
        set
        {
            value = Shortened(OneLine(value), MaxLength);
            if (value != text) Show(value, IsFocused && Caret < text.Length ? Caret : value.Length);
        }
    }

    public int MaxLength
    {
        get;
        set
        {
            field = value;
            Text = text;
        }
    } = 1000;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (!value) EndEdit();
        }
    } = true;

    /// <summary>Called after every change that the player makes to the text.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when the field has lost the keyboard focus, for whatever reason.</summary>
    public Action<string>? EditEnded { get; set; }

    /// <summary>Called when the player has pressed Enter, after <see cref="EditEnded"/>.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>The index in <see cref="Text"/> at which the next letter is inserted.</summary>
    public int Caret { get; private set; }

    public bool IsFocused => Input.Focus == this;

    public void Focus()
    {
        if (!Interactable || !IsRunning || IsFocused) return;
        Input.Focus = this;
        Show(text, text.Length);
        OnFocusChanged();
    }

    public void EndEdit()
    {
        if (IsFocused) Input.Focus = null;
    }

    void IKeyboardTarget.OnLetter(char letter)
    {
        if (composition.Letters != "") Compose("", 0);
        // Characters beyond U+FFFF, such as emoji, arrive as two halves.
        if (!char.IsSurrogate(letter) && !char.IsControl(letter)) Insert(letter.ToString());
        else if (char.IsSurrogatePair(firstHalf, letter)) Insert($"{firstHalf}{letter}");
        firstHalf = letter;
    }

    void IKeyboardTarget.OnComposition(string letters, int cursor) => Compose(OneLine(letters), cursor);

    void IKeyboardTarget.OnKey(Key key)
    {
        switch (key)
        {
            case Key.Left: Show(text, Before); break;
            case Key.Right: Show(text, After); break;
            case Key.Home: Show(text, 0); break;
            case Key.End: Show(text, text.Length); break;
            case Key.Backspace: Replace(Before, Caret, ""); break;
            case Key.Delete: Replace(Caret, After, ""); break;
            case Key.Paste: Insert(OneLine(Device.Clipboard)); break;
            case Key.Enter:
                EndEdit();
                Submitted?.Invoke(text);
                break;
        }
    }

    void IKeyboardTarget.OnFocusLost()
    {
        Compose("", 0);
        OnFocusChanged();
        if (this.IsAlive()) EditEnded?.Invoke(text);
    }

    /// <summary>Lets a subclass change how the field looks.</summary>
    protected virtual void OnFocusChanged() { }

    protected override void OnDisabled() => EndEdit();

    int Before => Math.Max(0, Caret - (char.IsLowSurrogate(text.ElementAtOrDefault(Caret - 1)) ? 2 : 1));
    int After => Math.Min(text.Length, Caret + (char.IsHighSurrogate(text.ElementAtOrDefault(Caret)) ? 2 : 1));

    void Compose(string letters, int cursor)
    {
        composition = (letters, cursor < 0 ? letters.Length : Math.Min(cursor, letters.Length));
        Show(text, Caret);
    }

    void Insert(string letters) => Replace(Caret, Caret, Shortened(letters, MaxLength - text.Length));

    void Replace(int from, int to, string letters)
    {
        if (from == to && letters == "") return;
        Show(text[..from] + letters + text[to..], from + letters.Length);
        Changed?.Invoke(text);
    }

    static string OneLine(string letters) =>
        string.Concat(letters.ReplaceLineEndings(" ").Replace('\t', ' ').Where(c => !char.IsControl(c)));

    static string Shortened(string letters, int most) =>
        letters.Length <= most ? letters : letters[..(most > 0 && char.IsHighSurrogate(letters[most - 1]) ? most - 1 : most)];
}
