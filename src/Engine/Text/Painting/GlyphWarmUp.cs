using System.Collections.Concurrent;

namespace Vorniks.Engine;

/// <summary>Paints letters on another thread before they are needed, as soon as a frame has shown how large they have to be.</summary>
sealed class GlyphWarmUp
{
    readonly List<(TextStyle Style, string Letters)> wishes = [];
    readonly HashSet<(Glyph, GlyphLook)> ordered = [];
    readonly ConcurrentQueue<(Glyph Glyph, GlyphLook Look, GlyphPicture Picture)> painted = new();
    float? servedScale;

    /// <summary>Completes when all letters that were ordered have been painted.</summary>
    public Task Painting { get; private set; } = Task.CompletedTask;

    public int Count => ordered.Count;

    public void Add(IEnumerable<TextStyle> styles, string letters)
    {
        wishes.AddRange(styles.Select(style => (style, letters)).Except(wishes).ToArray());
        servedScale = null;
    }

    public bool HasOrdered((Glyph, GlyphLook) letter) => ordered.Contains(letter);

    public void Restart()
    {
        ordered.Clear();
        servedScale = null;
    }

    public void Continue(GlyphPictures pictures, float scale)
    {
        if (scale != servedScale && Painting.IsCompleted) Order(scale);
        while (painted.TryDequeue(out var next)) pictures.Offer(next.Glyph, next.Look, next.Picture);
    }

    void Order(float scale)
    {
        servedScale = scale;
        List<(Glyph, GlyphLook)> work = [];
        foreach (var (style, letters) in wishes)
        {
            var (font, size) = (FontLibrary.Get(style.Font), GlyphPictures.SizeFor(style.Size * scale));
            foreach (var letter in letters.EnumerateRunes())
            {
                if (font.GlyphOf(letter) is not { IsBlank: false } glyph) continue;
                foreach (var look in (ReadOnlySpan<GlyphLook>)[new(size), new(size, style.Outline, style.Drop)])
                    if (ordered.Add((glyph, look))) work.Add((glyph, look));
            }
        }
        if (work.Count == 0) return;
        Painting = Task.Run(() =>
        {
            foreach (var (glyph, look) in work) painted.Enqueue((glyph, look, glyph.Paint(look)));
        });
    }
}
