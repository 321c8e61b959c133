using System.Text;

namespace Vorniks.Engine;

/// <summary>
/// Shows text. The label asks for the size that its text needs. In a smaller box, the text shrinks to its style's minimum size, and is cut
/// off only if that is not enough. The text is only laid out when it is measured or drawn, so setting text that nobody sees costs no more
/// than copying it.
/// </summary>
public partial class Label : Widget
{
    char[] text = [];
    int length;
    string? asString = "";

    public Label(TextStyle style, string? key = null)
    {
        Style = style;
        Key = key;
    }

    /// <summary>The text with its tags. Setting it ends the binding to a key.</summary>
    public string Text
    {
        get => asString ??= new(Letters);
        set
        {
            SetText(value);
            asString = value;
        }
    }

    /// <summary>
    /// The text as the player reads it: without tags, in capitals if <see cref="Upper"/> is set, and complete even if the label cuts it
    /// off.
    /// </summary>
    public string ShownText
    {
        get
        {
            var shown = new StringBuilder(length);
            for (var reader = new RichText(Letters, Rich); reader.MoveNext();)
                shown.Append((Upper ? Rune.ToUpperInvariant(reader.Letter) : reader.Letter).ToString());
            return (Upper ? shown.Replace("ß", "SS") : shown).ToString();
        }
    }

    public TextStyle Style { get; set => Restyle(ref field, value); }

    /// <summary>Shows all letters as capitals.</summary>
    public bool Upper { get; set => Restyle(ref field, value); }

    /// <summary>Wraps lines at the label's width. Line breaks in the text always count.</summary>
    public bool Wraps { get; set => Restyle(ref field, value); }

    /// <summary>
    /// Reads <c>&lt;color=#RRGGBB[AA]|white|black|yellow|red|green&gt;</c>, <c>&lt;size=45&gt;</c> and a literal <c>\n</c>. Switch it off
    /// for text that players have typed.
    /// </summary>
    public bool Rich { get; set => Restyle(ref field, value); } = true;

    public TextAlign Align { get; set => Restyle(ref field, value); } = TextAlign.Centre;
    public VerticalAlign VerticalAlign { get; set; } = VerticalAlign.Middle;
    public bool Struck { get; set; }

    /// <summary>The style's colour, until another is set. Its opacity fades the outline, too.</summary>
    public Colour Colour
    {
        get => ownColour ?? Style.Colour;
        set => ownColour = value;
    }

    ReadOnlySpan<char> Letters => text.AsSpan(0, length);

    /// <summary>Sets <see cref="Text"/> without creating a string.</summary>
    public void SetText(ReadOnlySpan<char> letters)
    {
        Unbind();
        Show(letters);
    }

    /// <summary>Allocates room for texts of this length now, so that setting, binding or drawing them later allocates nothing.</summary>
    public void Reserve(int letters)
    {
        if (letters > text.Length) Array.Resize(ref text, letters);
        (layout ??= new()).Reserve(letters);
        (arguments ??= []).EnsureCapacity(2);
        number ??= new();
    }

    /// <summary>Called when the shown text has changed.</summary>
    private protected virtual void OnTextChanged() { }

    void Show(ReadOnlySpan<char> letters)
    {
        if (letters.SequenceEqual(Letters)) return;
        if (letters.Length > text.Length) text = new char[Math.Max(16, Math.Max(letters.Length, text.Length * 2))];
        letters.CopyTo(text);
        (length, asString) = (letters.Length, null);
        Invalidate();
        OnTextChanged();
    }

    void Restyle<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Invalidate();
    }
}
