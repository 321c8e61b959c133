namespace Vorniks.Tools.Sound;

/// <summary>Processes a part before the mix: filters, equaliser, drive, chorus, panning, ducking under the kick drum, and volume.</summary>
sealed class ChannelStrip(Score score, Part part)
{
    readonly Block settings = part.Settings;
    readonly int length = score.Length;

    public void Apply(float[][] sides)
    {
        var ducking = Ducking();
        foreach (var (side, samples) in sides.Index()) Shape(samples, side, ducking);

        var gain = (float)Audio.Gain(part.Loudness - StrongMoments(sides));
        foreach (var samples in sides)
            foreach (ref var sample in samples.AsSpan()) sample *= gain;
    }

    /// <summary>For each sample, how much quieter the part gets to make room for the kick drum: from 0 to 1.</summary>
    float[] Ducking()
    {
        const double Span = 0.24 * Audio.Rate, Attack = 200;
        var ducking = new float[length];
        var depth = settings.Number("duck", 0);
        if (depth <= 0 || !score.Parts.TryGetValue("kick", out var kick)) return ducking;

        foreach (var hit in kick.Hits)
        {
            for (var i = 0; i < Span; i++)
            {
                var left = 1 - i / Span;
                var dip = i < Attack ? i / Attack : left * left;
                var at = Loop.Wrap((int)hit.At + i, length);
                ducking[at] = Math.Max(ducking[at], (float)(dip * hit.Velocity * depth));
            }
        }
        return ducking;
    }

    void Shape(float[] samples, int side, float[] ducking)
    {
        var (high, low) = (Filter.At(settings.Number("hp", 25)), Filter.At(settings.Number("lp", 19000)));
        var bells = Bells("eq", "eq1", "eq2");
        var (drive, pan) = (settings.Number("drive", 0), settings.Number("pan", 0));
        var chorus = settings.Number("chorus", 0) is > 0 and var share ? new Chorus(share, side, length) : null;
        var place = Math.Cos(Math.PI / 4 * (1 + (side == 0 ? pan : -pan))) * Math.Sqrt(2);
        foreach (var (i, isRehearsal) in Loop.Rehearsed(length))
        {
            var sample = low.LowPass(high.HighPass(samples[i]));
            foreach (var bell in bells) sample = bell.Run(sample);
            if (drive > 0) sample = Math.Tanh(sample * drive) / drive;
            if (chorus != null) sample = chorus.Run(sample, i);
            if (!isRehearsal) samples[i] = (float)(sample * place * (1 - ducking[i]));
        }
    }

    Biquad[] Bells(params string[] keys) =>
        [.. keys.Select(key => settings.Numbers(key, "0,0,1")).Where(eq => eq[0] > 0).Select(eq => Biquad.Bell(eq[0], eq[1], eq[2]))];

    // The loudness of the strong moments. The mean would be lower for a part that rarely plays, and make it too loud in the mix.
    static double StrongMoments(float[][] sides)
    {
        var moments = Loudness.Moments(sides);
        var quiet = moments.Max() - 20;
        var heard = moments.Where(level => level > quiet).Order().ToArray();
        return heard[heard.Length * 9 / 10];
    }
}
