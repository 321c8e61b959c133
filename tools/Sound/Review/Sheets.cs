using SkiaSharp;

namespace Vorniks.Tools.Sound;

/// <summary>Draws pictures of every effect and song, so that they can be checked by eye.</summary>
static class Sheets
{
    const int Margin = 14, Top = 10, SongWidth = 1500;

    static readonly SKColor yellow = new(255, 225, 60);

    public static void DrawEffects(string effectsFolder, string folder)
    {
        const int Columns = 5, Rows = 4, Width = 290, Height = 250, RowGap = 12;
        var pages = Directory.GetFiles(effectsFolder, "*.wav").Order(StringComparer.Ordinal).Chunk(Columns * Rows);
        foreach (var (page, files) in pages.Index())
        {
            var rows = (files.Length + Columns - 1) / Columns;
            using var sheet = new Sheet(Columns * (Width + Margin) + Margin, rows * (Height + RowGap) + RowGap);
            foreach (var (place, file) in files.Index())
            {
                var (row, column) = Math.DivRem(place, Columns);
                var box = SKRect.Create(Margin + column * (Width + Margin), Top + row * (Height + RowGap), Width, Height);
                var samples = WavFile.ReadFirstChannel(file);
                new Chart(sheet, box, samples, SecondsShown(samples)).Draw(Path.GetFileNameWithoutExtension(file));
            }
            sheet.Save(Path.Combine(folder, $"sound-{page + 1}.png"));
        }
    }

    /// <summary>Draws a whole song, its sections, and the place where its end meets its beginning.</summary>
    public static void DrawSong(string wav, List<Section> sections, string file)
    {
        using var sheet = new Sheet(SongWidth + 2 * Margin, 500);
        var samples = WavFile.ReadFirstChannel(wav);
        var box = SKRect.Create(Margin, Top, SongWidth, 370);
        new Chart(sheet, box, samples, (double)samples.Length / Audio.Rate).Draw(Path.GetFileNameWithoutExtension(wav));
        foreach (var section in sections)
        {
            var x = Margin + (float)(section.Start / samples.Length * (SongWidth - Chart.ScaleWidth));
            sheet.Mark(x, top: 42, height: 338, yellow);
            sheet.Write(section.Name, x + 4, 394, yellow);
        }
        DrawSeam(sheet, samples);
        sheet.Save(file);
    }

    // Only a few time scales are used, so that sounds can be compared.
    static double SecondsShown(float[] samples) => ((double)samples.Length / Audio.Rate) switch
    {
        < 0.25 => 0.25,
        < 0.7 => 0.7,
        var seconds => Math.Max(seconds, 1.5),
    };

    static void DrawSeam(Sheet sheet, float[] samples)
    {
        const int Reach = (int)(0.03 * Audio.Rate);
        sheet.Write("the seam: last 30 ms | first 30 ms", Margin, 416, yellow);
        for (var x = 0; x < SongWidth; x++) sheet.Line(PointAt(x), PointAt(x + 1), yellow);
        sheet.Mark(Margin + SongWidth / 2, top: 422, height: 72, yellow);

        SKPoint PointAt(int x) => new(Margin + x, 458 - 70 * samples[Loop.Wrap(x * 2 * Reach / SongWidth - Reach, samples.Length)]);
    }
}
