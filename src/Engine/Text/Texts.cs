using System.Text;

namespace Vorniks.Engine;

/// <summary>What all labels of the running game have in common.</summary>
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

    /// <summary>Such as "ja_JP"; null without a table.</summary>
    public static string? Language => Table?.Language;

    /// <summary>Rises with every refresh: a text that was made in an earlier edition may be in the wrong language.</summary>
    public static int Edition => Shared.Made<Editions>().Current;

    /// <summary>The table has changed: every bound label, hidden or not, looks its text up again.</summary>
    public static void Refresh()
    {
        Shared.Made<Editions>().Current++;
        Shared.Made<FontLibrary>().Follow(Language);
        foreach (var label in Scenes.Root.FindAll<Label>()) label.FollowTable();
    }

    /// <summary>Whether the font or one of its fallbacks in the current language has the letter.</summary>
    public static bool CanShow(string font, Rune letter) => FontLibrary.Get(font).Has(letter);

    /// <summary>
    /// Has the letters of these styles painted in the background, from the first picture on and again when the window changes its
    /// size, so that no screen waits for them. A game that is never drawn pays nothing.
    /// </summary>
    /// <param name="letters">Null is all of ASCII. Name only the digits for large numbers, and a language's own alphabet.</param>
    public static void WarmUp(IEnumerable<TextStyle> styles, string? letters = null) =>
        Shared.Made<GlyphPictures>().WarmUp.Add(styles, letters ?? Ascii);

    /// <summary>The same for a text that slams in: shown much larger than it is, it gets finer letters.</summary>
    public static void WarmUpZoomed(TextStyle style, string letters) => WarmUp([style, style with { Size = 2 * style.Size }], letters);

    /// <summary>The same for a text that shrinks to fit its box: it is painted as large as this label shows it.</summary>
    public static void WarmUp(Label label) =>
        WarmUp([label.Style with { Size = label.Style.Size * label.Settled().Scale }], label.ShownText);

    static string Ascii => string.Concat(Enumerable.Range('!', '~' - '!' + 1).Select(code => (char)code));

    sealed class Editions
    {
        public int Current;
    }
}
