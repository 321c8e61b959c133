using SkiaSharp;

namespace Vorniks.Tools.Sound;

/// <summary>The picture that a review is drawn on.</summary>
sealed class Sheet : IDisposable
{
    readonly SKBitmap bitmap;
    readonly SKCanvas canvas;
    readonly SKFont font = new(SKTypeface.Default, 12);
    readonly SKPaint smooth = new() { IsAntialias = true }, sharp = new();

    public Sheet(int width, int height)
    {
        bitmap = new(width, height);
        canvas = new(bitmap);
        canvas.Clear(new SKColor(18, 12, 44));
    }

    public void Write(string text, float x, float y, SKColor colour) =>
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, In(colour, smooth));

    public void Fill(float x, float y, float width, float height, SKColor colour) =>
        canvas.DrawRect(x, y, width, height, In(colour, sharp));

    public void Mark(float x, float top, float height, SKColor colour) => canvas.DrawRect(x, top, 1, height, In(colour, smooth));

    public void Line(SKPoint from, SKPoint to, SKColor colour) => canvas.DrawLine(from, to, In(colour, smooth));

    public void Save(string file)
    {
        using var stream = File.Create(file);
        using var pixels = bitmap.PeekPixels();
        pixels.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.NoFilters, zLibLevel: 9));
    }

    public void Dispose()
    {
        foreach (var used in new IDisposable[] { sharp, smooth, font, canvas, bitmap }) used.Dispose();
    }

    static SKPaint In(SKColor colour, SKPaint paint)
    {
        paint.Color = colour;
        return paint;
    }
}
