namespace Vorniks.Tools.Sound;

/// <summary>Finishes the mix: a gentle compressor, the song's loudness, then a limiter.</summary>
static class Mastering
{
    // Leaves room for the OGG encoder, which raises peaks by up to .6 dB.
    const double HighestPeak = -1.5;

    // How many samples the limiter looks ahead and back: 3 ms.
    const int Reach = 128;

    public static void Apply(float[][] sides, Block song)
    {
        Compress(sides, song.Numbers("eq", "1000,0,1"));
        Limit(sides, Audio.Gain(song.Number("loud", -19) - Loudness.Overall(sides)));
    }

    static void Compress(float[][] sides, double[] eq)
    {
        const double Threshold = -20, ShareTaken = 0.4, Attack = 0.002, Release = 0.0002;
        var toThreshold = Audio.Gain(Threshold - Loudness.Overall(sides));
        var rumble = Array.ConvertAll(sides, _ => Filter.At(30));
        var tone = Array.ConvertAll(sides, _ => Biquad.Bell(eq[0], eq[1], eq[2]));
        double power = 0, drop = 0;
        foreach (var (i, isRehearsal) in Loop.Rehearsed(sides[0].Length))
        {
            var (left, right) = (sides[0][i] * toThreshold, sides[1][i] * toThreshold);
            power += (left * left + right * right - power) * 0.0012;
            var wanted = Math.Max(0, 10 * Math.Log10(power + 1e-9) - Threshold) * ShareTaken;
            drop += (wanted - drop) * (wanted > drop ? Attack : Release);
            var gain = (float)(toThreshold * Audio.Gain(-drop));
            for (var side = 0; side < 2; side++)
            {
                var shaped = tone[side].Run(rumble[side].HighPass(sides[side][i]));
                if (!isRehearsal) sides[side][i] = (float)shaped * gain;
            }
        }
    }

    // Each sample is scaled by the mean of the allowed shares around it. This mean changes smoothly, and never exceeds the share that the
    // sample itself allows.
    static void Limit(float[][] sides, double gain)
    {
        var length = sides[0].Length;
        var allowed = AllowedShares(sides, gain);
        double sum = 0;
        for (var i = -Reach; i <= Reach; i++) sum += allowed[Loop.Wrap(i, length)];
        for (var i = 0; i < length; i++)
        {
            foreach (var samples in sides) samples[i] *= (float)(gain * sum / (2 * Reach + 1));
            sum += allowed[Loop.Wrap(i + Reach + 1, length)] - allowed[Loop.Wrap(i - Reach, length)];
        }
    }

    /// <summary>For each sample, the share of the gain that the highest peak within reach allows.</summary>
    static float[] AllowedShares(float[][] sides, double gain)
    {
        var (length, ceiling) = (sides[0].Length, Audio.Gain(HighestPeak));
        var allowed = new float[length];
        for (var i = 0; i < length; i++)
        {
            var first = Loop.Wrap(i - Reach, length);
            var peak = Math.Max(Math.Abs(sides[0][first]), Math.Abs(sides[1][first]));
            allowed[i] = (float)Math.Min(1, ceiling / (gain * Math.Max(1e-9, peak)));
        }

        // Each pass doubles the stretch over which an entry is the minimum.
        for (var stretch = 1; stretch <= Reach; stretch *= 2)
        {
            float[] ahead = [.. allowed[stretch..], .. allowed[..stretch]];
            for (var i = 0; i < length; i++) allowed[i] = Math.Min(allowed[i], ahead[i]);
        }
        return allowed;
    }
}
