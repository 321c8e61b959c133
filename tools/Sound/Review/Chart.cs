using SkiaSharp;

namespace Vorniks.Tools.Sound;

/// <summary>One sound on a sheet: its name and figures, its waveform, its spectrogram.</summary>
/// <param name="seconds">The time that the whole width stands for.</param>
sealed class Chart(Sheet sheet, SKRect box, float[] samples, double seconds)
{
    public const int ScaleWidth = 26;

    const int HeadHeight = 32, WaveHeight = 44, Dot = 2;
    const double LowestHz = 60, HighestHz = 16000;

    static readonly SKColor dim = new(255, 255, 255, 130), waveColour = new(63, 227, 255);
    static readonly int[] scaleMarks = [100, 440, 1000, 4000, 10000];

    int Width => (int)box.Width - ScaleWidth;
    int Rows => (int)(box.Height - HeadHeight - WaveHeight - Dot) / Dot;
    double SamplesPerPixel => seconds * Audio.Rate / Width;

    public void Draw(string name)
    {
        var (ms, peak) = (samples.Length * 1000.0 / Audio.Rate, Audio.Peak(samples));
        sheet.Write(name, box.Left, box.Top + 12, SKColors.White);
        sheet.Write($"{ms:0} ms   peak {Audio.Decibels(peak):0.0}   loud {Loudness.Loudest(samples):0.0}", box.Left, box.Top + 26, dim);
        DrawWave(peak);
        DrawSpectrogram();
        foreach (var hz in scaleMarks)
        {
            var height = (float)(Math.Log(hz / LowestHz) / Math.Log(HighestHz / LowestHz) * Rows * Dot);
            sheet.Write(hz < 1000 ? $"{hz}" : $"{hz / 1000}k", box.Right - 22, box.Bottom - height, dim);
        }
    }

    void DrawWave(float peak)
    {
        var middle = box.Top + HeadHeight + WaveHeight / 2;
        var scale = WaveHeight / 2 / Math.Max(0.01f, peak);
        for (var x = 0; x < Width && x * SamplesPerPixel < samples.Length; x++)
        {
            var start = (int)(x * SamplesPerPixel);
            var stretch = samples[start..Math.Min(start + (int)SamplesPerPixel + 1, samples.Length)];
            var (low, high) = (Math.Min(0, stretch.Min()), Math.Max(0, stretch.Max()));
            sheet.Fill(box.Left + x, middle - high * scale, 1, Math.Max(1, (high - low) * scale), waveColour);
        }
    }

    void DrawSpectrogram()
    {
        var size = samples.Length > 20 * Audio.Rate ? 4096 : 1024;
        double[] bands = [.. Enumerable.Range(0, Rows).Select(row => LowestHz * Math.Pow(HighestHz / LowestHz, (double)row / Rows))];
        for (var x = 0; x < Width && x * SamplesPerPixel <= samples.Length + size / 4; x += Dot)
        {
            foreach (var (row, decibels) in Spectrum.Around(samples, (int)(x * SamplesPerPixel), size, bands).Index())
                sheet.Fill(box.Left + x, box.Bottom - Dot * (row + 1), Dot, Dot, Heat(decibels));
        }
    }

    // 24 steps from -84 to -12 dB: few colours keep the files small.
    static SKColor Heat(double decibels)
    {
        var heat = Math.Round(Math.Clamp((decibels + 84) / 72, 0, 1) * 24) / 24;
        return SKColor.FromHsl((float)(260 + 150 * heat) % 360, 90, (float)(4 + 78 * heat * heat + 10 * heat));
    }
}
