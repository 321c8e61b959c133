namespace Vorniks.Tools.Sound;

/// <summary>Adds a copy with a swaying delay to the left side, and subtracts one from the right side.</summary>
sealed class Chorus(double share, int side, int loopLength)
{
    const int Mask = 2047;

    readonly float[] past = new float[Mask + 1];

    // How often the delay sways in the whole loop. It is a whole number, so that the swaying has no seam either.
    readonly double sways = Math.Round(0.6 * loopLength / Audio.Rate);

    public double Run(double sample, int index)
    {
        past[index & Mask] = (float)sample;
        var delay = 500 + 260 * Math.Sin(2 * Math.PI * (sways * index / loopLength + side * 0.25));
        var (then, between) = (index - (int)delay, delay - (int)delay);
        var copy = past[then & Mask] * (1 - between) + past[(then - 1) & Mask] * between;
        return sample * (1 - share / 3) + share * copy * (side == 0 ? 1 : -1);
    }
}
