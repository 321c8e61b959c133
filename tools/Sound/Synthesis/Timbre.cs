/*
 * MoveTo reads the curves at a time and tunes the filters, and Run then sends one sample through
 * the stages that the layer has settings for. The filters and the crushed sample carry over
 * between calls, so samples must come in order and an instance serves one note.
 */
namespace Vorniks.Tools.Sound;

/// <summary>Processes a layer's wave: the crunch of an old sampler, band pass, low pass, mouth, high pass, distortion.</summary>
/// <param name="brightness">Multiplies the frequency of the low pass.</param>
sealed class Timbre(Layer layer, Note note, double brightness)
{
    const int Rate = Oversampling.Rate;

    readonly Curve? bandHz = CurveOf(layer, "bp", note), lowHz = CurveOf(layer, "lp", note), highHz = CurveOf(layer, "hp", note);
    readonly Curve? driveCurve = CurveOf(layer, "drive", note);
    readonly Filter band = new(Rate), low = new(Rate), steeperLow = new(Rate), high = new(Rate);
    readonly Mouth? mouth = layer.Text("vowel") is { } vowels ? new(vowels, layer.Number("size", 1)) : null;
    readonly double bandSharpness = layer.Number("q", 2), lowSharpness = layer.Number("q", 0.8), crushHz = layer.Number("crush", 0);
    double drive, crushed, crushPhase = 1;

    public void MoveTo(double ms)
    {
        if (bandHz != null) band.Tune(bandHz.At(ms), bandSharpness);
        if (lowHz != null)
        {
            low.Tune(lowHz.At(ms) * brightness, lowSharpness);
            steeperLow.Tune(lowHz.At(ms) * brightness);
        }
        if (highHz != null) high.Tune(highHz.At(ms));
        mouth?.MoveTo(ms);
        drive = driveCurve?.At(ms) ?? 0;
    }

    public double Run(double sample)
    {
        if (crushHz > 0) sample = Crush(sample);
        if (bandHz != null) sample = band.BandPass(sample);
        if (lowHz != null) sample = steeperLow.LowPass(low.LowPass(sample));
        if (mouth != null) sample = mouth.Run(sample);
        if (highHz != null) sample = high.HighPass(sample);
        // The divisor brings loud samples back to about 1: a drive of 4 turns 1 into 1.007. The
        // lower limit of 1 keeps a small drive from being boosted: 0.5 turns 1 into 0.61.
        return drive > 0 ? Math.Tanh(sample * drive) / Math.Tanh(Math.Max(1, drive * 0.7)) : sample;
    }

    static Curve? CurveOf(Layer layer, string key, Note note) => layer.Text(key) is { } text ? new(text, note.Hz) : null;

    double Crush(double sample)
    {
        crushPhase += crushHz / Rate;
        // Takes a new sample crushHz times a second and repeats it in between. Keeping the
        // remainder of the phase holds that rate on average, and the start at 1 lets the first
        // sample in.
        if (crushPhase >= 1) (crushPhase, crushed) = (crushPhase - 1, sample);
        return crushed;
    }
}
