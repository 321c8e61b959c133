using System.Numerics;

namespace Vorniks.Tools.Sound;

static class Spectrum
{
    /// <summary>
    /// The power around a sample, in dB, for bands that begin at the given frequencies. All bands span the same frequency ratio.
    /// </summary>
    /// <param name="size">How many samples to look at: a power of two.</param>
    public static double[] Around(float[] samples, int centre, int size, double[] bands)
    {
        var bins = new Complex[size];
        for (var i = 0; i < size; i++)
        {
            var at = centre - size / 2 + i;
            if (at >= 0 && at < samples.Length) bins[Reversed(i, size)] = samples[at] * Audio.Swell(2 * Math.PI * i / size);
        }
        Transform(bins);

        var bandRatio = Math.Pow(bands[^1] / bands[0], 1.0 / bands.Length);
        return Array.ConvertAll(bands, hz =>
        {
            var first = hz * size / Audio.Rate;
            var most = bins[(int)first..((int)(first * bandRatio) + 1)].Max(bin => bin.Real * bin.Real + bin.Imaginary * bin.Imaginary);
            return 10 * Math.Log10(most * 16 / size / size + 1e-12);
        });
    }

    static int Reversed(int index, int size)
    {
        var reversed = 0;
        for (var bit = 1; bit < size; bit <<= 1) reversed = reversed << 1 | ((index & bit) == 0 ? 0 : 1);
        return reversed;
    }

    // The fast Fourier transform. It expects the values in bit-reversed order.
    static void Transform(Complex[] bins)
    {
        for (var span = 2; span <= bins.Length; span *= 2)
        {
            for (var offset = 0; offset < span / 2; offset++)
            {
                var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI * offset / span);
                for (var i = offset; i < bins.Length; i += span)
                {
                    var turned = bins[i + span / 2] * turn;
                    (bins[i], bins[i + span / 2]) = (bins[i] + turned, bins[i] - turned);
                }
            }
        }
    }
}
