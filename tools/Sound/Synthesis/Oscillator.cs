/*
 * Tune sets pitch and shape, and Next then gives one sample by the kind of wave: plain noise,
 * joined random values, a decaying string, or a sum of detuned voices. Each Next moves the state
 * on, so an instance serves one note. Tune must come first, because the string takes its length
 * from the pitch.
 */
namespace Vorniks.Tools.Sound;

/// <summary>The raw wave of a layer.</summary>
sealed class Oscillator
{
    // A small detuning in cents, divided by this, is the relative change of the frequency.
    const double CentsPerUnit = 1731;

    readonly Wave wave;
    readonly Noise noise;
    readonly double[] phases;
    readonly double detune, modulatorRatio;
    double hz, cyclesPerSample, modulation, pulseWidth, modulatorPhase;
    /// <summary>
    /// Starting at 1 makes the first grain step draw a target at once, and the wave moves to it
    /// from 0.
    /// </summary>
    double grainFrom, grainTo, grainPhase = 1;
    float[]? pluckedString;
    int stringPosition;

    public Oscillator(Layer layer, uint seed)
    {
        wave = layer.Wave;
        modulatorRatio = layer.Number("fm", 0);

        // Similar seeds give similar first numbers, so skip these.
        noise = new(seed);
        for (var i = 0; i < 4; i++) noise.Next();

        var unison = layer.Numbers("uni", "1,0");
        detune = unison.ElementAtOrDefault(1) / CentsPerUnit;
        phases = new double[(int)unison[0]];
        for (var i = 1; i < phases.Length; i++) phases[i] = 0.5 + 0.5 * noise.Next();
    }

    public void Tune(double hz, double modulation, double pulseWidth)
    {
        this.hz = hz;
        this.modulation = modulation;
        this.pulseWidth = pulseWidth;
        cyclesPerSample = hz / Oversampling.Rate;
    }

    public double Next() => wave switch
    {
        Wave.Noise => noise.Next(),
        Wave.Grain => Grain(),
        Wave.Pluck => Pluck(),
        _ => Unison(),
    };

    // Noise with a pitch: random values that are joined by straight lines.
    double Grain()
    {
        grainPhase += cyclesPerSample;
        if (grainPhase >= 1)
        {
            grainPhase--;
            grainFrom = grainTo;
            grainTo = noise.Next();
        }
        return grainFrom + (grainTo - grainFrom) * grainPhase;
    }

    // A plucked string: a burst of noise that repeats, and gets duller with each round.
    double Pluck()
    {
        // The string keeps the length of its first pitch, rounded to whole samples; later changes
        // of hz have no effect on it.
        pluckedString ??= Burst((int)(Oversampling.Rate / hz + 0.5));
        var sample = pluckedString[stringPosition];
        var next = (stringPosition + 1) % pluckedString.Length;
        // Averaging neighbours takes away the high tones first, and 0.998 makes the rest die out
        // too.
        pluckedString[stringPosition] = (float)(0.998 * (0.5 * sample + 0.5 * pluckedString[next]));
        stringPosition = next;
        return sample;
    }

    float[] Burst(int length)
    {
        var burst = new float[length];
        double softened = 0;
        for (var i = 0; i < length; i++)
        {
            softened += (noise.Next() - softened) * 0.6;
            burst[i] = (float)softened;
        }
        return burst;
    }

    double Unison()
    {
        double sum = 0;
        var voices = phases.Length;
        for (var i = 0; i < voices; i++)
        {
            // Spreads the voices evenly: three of them run at 1 - detune, 1 and 1 + detune times
            // the pitch. A single voice is handled apart, as the formula would divide by zero.
            var step = voices == 1 ? cyclesPerSample : cyclesPerSample * (1 + detune * (2.0 * i / (voices - 1) - 1));
            phases[i] = Advance(phases[i], step);
            sum += Shape(phases[i], step) / Math.Sqrt(voices);
        }
        modulatorPhase = Advance(modulatorPhase, cyclesPerSample * modulatorRatio);
        return sum;
    }

    static double Advance(double phase, double step) => phase + step > 1 ? phase + step - 1 : phase + step;

    /// <summary>
    /// A pulse is the difference of two saws: with a width of 0.5 it is -0.7 in the first half and
    /// 0.7 in the second, apart from the rounded jumps.
    /// </summary>
    double Shape(double phase, double step) => wave switch
    {
        Wave.Sine => Math.Sin(2 * Math.PI * phase + (modulatorRatio > 0 ? modulation * Math.Sin(2 * Math.PI * modulatorPhase) : 0)),
        Wave.Tri => 1 - 4 * Math.Abs(phase - 0.5),
        Wave.Saw => 0.7 * Saw(phase, step),
        _ => 0.7 * (Saw(phase, step) - Saw(phase + pulseWidth, step)),
    };

    static double Saw(double phase, double step)
    {
        phase -= Math.Floor(phase);
        return 2 * phase - 1 - Rounding(phase, step);
    }

    // Rounds off the jump of the wave, which would otherwise alias.
    static double Rounding(double phase, double step)
    {
        // Within one step after the jump the correction goes from -1 to 0, and within one step
        // before it from 0 to 1, so both ends of the saw meet at 0.
        if (phase < step)
        {
            var after = phase / step;
            return after + after - after * after - 1;
        }
        if (phase <= 1 - step) return 0;
        var before = (phase - 1) / step;
        return before * before + before + before + 1;
    }
}
