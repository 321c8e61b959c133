/*
 * Gives text tests a headless game with a canvas, and measures labels for them. SizeOf works on a
 * label outside the canvas, while the helpers for letter size and lines read a label's settled
 * layout. The game comes from a property initializer, which runs before the constructor body, so
 * it exists by the time Scenes.Root is asked to take the canvas.
 */
namespace Vorniks.Engine.Tests;

public abstract class TextTest : IDisposable
{
    protected static readonly TextStyle Title = new("LilitaOne", 48);

    protected TextTest() => Canvas = Scenes.Root.Add(new Canvas());

    protected Headless Game { get; } = new();
    protected Canvas Canvas { get; }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Game.Dispose();
    }

    protected static Vector2 SizeOf(string text, TextStyle? style = null) => new Label(style ?? Title) { Text = text }.PreferredSize();

    /// <summary>
    /// Runs the work twice and counts the bytes of the second run, so that one-off costs such as
    /// filling caches do not show.
    /// </summary>
    protected static long GarbageOf(Action work)
    {
        work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>The size of the letters after the label has shrunk them to fit.</summary>
    protected static float LetterSizeOf(Label label) => label.Style.Size * label.Settled().Scale;

    /// <summary>The lines as they are shown in the box, joined by bars.</summary>
    protected static string LinesOf(Label label)
    {
        var layout = label.Settled();
        // A shown ellipsis is told by its glyph, because its index need not point at an ellipsis
        // in label.Text.
        var dots = FontLibrary.Get(label.Style.Font).GlyphOf(new('…'));
        var shown = string.Concat(layout.Letters.ToArray().Select(letter => letter.Glyph == dots ? '…' : label.Text[letter.Index]));
        return string.Join('|', layout.Lines.ToArray().Select(line => shown[line.Start..line.End].TrimEnd()));
    }
}
