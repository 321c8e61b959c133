namespace Vorniks.Tools.Sound;

/// <summary>
/// Layers are rendered at twice the sample rate, so that high overtones and distortion do not fold back into the audible range.
/// </summary>
static class Oversampling
{
    public const int Rate = Audio.Rate * 2;

    const int Reach = 40, Chunk = 4096;
    const double Cutoff = 0.46;

    static readonly double[] lowPass = [.. Enumerable.Range(-Reach, 2 * Reach + 1).Select(Weight)];

    public static float[] Halve(float[] samples)
    {
        var halved = new float[(samples.Length + 1) / 2];
        Parallel.For(0, halved.Length / Chunk + 1, chunk =>
        {
            for (var i = chunk * Chunk; i < Math.Min(halved.Length, (chunk + 1) * Chunk); i++) halved[i] = Filtered(samples, 2 * i);
        });
        return halved;
    }

    static float Filtered(float[] samples, int centre)
    {
        double sum = 0;
        for (var i = Math.Max(0, centre - Reach); i <= Math.Min(samples.Length - 1, centre + Reach); i++)
            sum += samples[i] * lowPass[i - centre + Reach];
        return (float)sum;
    }

    // A sinc function with a Blackman window.
    static double Weight(int offset)
    {
        var window = 0.42 + 0.5 * Math.Cos(Math.PI * offset / Reach) + 0.08 * Math.Cos(2 * Math.PI * offset / Reach);
        var angle = Cutoff * Math.PI * offset;
        return Cutoff * window * (offset == 0 ? 1 : Math.Sin(angle) / angle);
    }
}
