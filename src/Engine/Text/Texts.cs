using System.Text;

namespace Vorniks.Engine;

/// <summary>Shared by all labels of the running game: the text table, its language, and letters that are painted in advance.</summary>
public static class Texts
{
    /// <summary>Where bound labels find their texts. Without a table they show their keys.</summary>
    public static ITextTable? Table
    {
        get => Shared.Find<ITextTable>();
        set
        {
            Shared.Set(value);
            Refresh();
        }
    }

    /// <summary>The code of the current language, such as "ja_JP"; null without a table.</summary>
    public static string? Language => Table?.Language;

    /// <summary>Increases with every refresh. A text that was made in an earlier edition may be in the wrong language.</summary>
    public static int Edition => Shared.Made<Editions>().Current;

    /// <summary>Call when the table has changed: every bound label, hidden or not, looks up its text again.</summary>
    public static void Refresh()
    {
        Shared.Made<Editions>().Current++;
        Shared.Made<FontLibrary>().Follow(Language);
        foreach (var label in Scenes.Root.FindAll<Label>()) label.FollowTable();
    }

    /// <summary>True if the font, or one of its fallbacks in the current language, has the letter.</summary>
    public static bool CanShow(string font, Rune letter) => FontLibrary.Get(font).Has(letter);

    /// <summary>
    /// Paints the letters of these styles in the background, after the first frame and again when the window is resized, so that no screen
    /// has to wait for them. A game that is never drawn skips it.
    /// </summary>
    /// <param name="letters">Null means all of ASCII. For a style that only shows numbers, pass just the digits.</param>
    public static void WarmUp(IEnumerable<TextStyle> styles, string? letters = null) =>
        Shared.Made<GlyphPictures>().WarmUp.Add(styles, letters ?? Ascii);

    /// <summary>
    /// Paints letters in advance for text that zooms in: while it is shown much larger than its font size, it needs larger letters.
    /// </summary>
    public static void WarmUpZoomed(TextStyle style, string letters) => WarmUp([style, style with { Size = 2 * style.Size }], letters);

    /// <summary>Paints letters in advance for text that shrinks to fit its box, at the size at which this label shows them.</summary>
    public static void WarmUp(Label label) =>
        WarmUp([label.Style with { Size = label.Style.Size * label.Settled().Scale }], label.ShownText);

    static string Ascii => string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code));

    sealed class Editions
    {
        public int Current;
    }
}
