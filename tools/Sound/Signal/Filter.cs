namespace Vorniks.Tools.Sound;

/// <summary>
/// A state variable filter, which stays stable while its frequency changes. Every call of LowPass, BandPass or HighPass processes one
/// sample.
/// </summary>
sealed class Filter(int rate)
{
    /// <summary>The greatest sharpness at which the filter has no peak at its edge.</summary>
    public const double Flat = 0.7;

    double bandState, lowState, slope, damping, scale;

    public static Filter At(double hz)
    {
        var filter = new Filter(Audio.Rate);
        filter.Tune(hz);
        return filter;
    }

    public void Tune(double hz, double sharpness = Flat)
    {
        slope = Math.Tan(Math.PI * Math.Clamp(hz, 10, rate * 0.45) / rate);
        damping = 1 / sharpness;
        scale = 1 / (1 + slope * (slope + damping));
    }

    public double LowPass(double input) => Run(input).Low;

    /// <summary>The frequency in the middle of the band stays as loud as it was.</summary>
    public double BandPass(double input) => Run(input).Band * damping;

    public double HighPass(double input) => Run(input).High;

    (double Low, double Band, double High) Run(double input)
    {
        var high = (input - (slope + damping) * bandState - lowState) * scale;
        var band = slope * high + bandState;
        var low = slope * band + lowState;
        bandState = slope * high + band;
        lowState = slope * band + low;
        return (low, band, high);
    }
}
