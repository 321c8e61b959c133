/*
 * Render walks through the note in strides: it tunes the oscillator and the timbre for the start
 * of each, then runs the oscillator's samples through the timbre and multiplies them by a gliding
 * gain. The fields hold only what the layer and the note ask for; the oscillator and timbre, which
 * have state, are made anew in each Render.
 */
namespace Vorniks.Tools.Sound;

/// <summary>One layer playing one note, oversampled.</summary>
sealed class Tone(Layer layer, Note note)
{
    // Curves and filters are updated once per this many samples; the volume glides in between.
    const int Stride = 16;
    const double SlideMs = 70;

    readonly Envelope envelope = new(layer, note);
    readonly Curve pitch = new(layer.Text("f") ?? "x1", note.Hz, note.Shift);
    readonly Curve modulation = new(layer.Text("ix") ?? "1", note.Hz, isStraight: true);
    readonly Curve pulseWidth = new(layer.Text("pw") ?? "0.5", note.Hz);
    readonly double[] vibrato = layer.Numbers("vib", "0,0,0"), tremolo = layer.Numbers("trem", "0,0");
    readonly double volume = Audio.Gain(layer.Number("vol", 0)) * Math.Pow(note.Velocity, Note.Touch);

    public float[] Render()
    {
        // Softer notes are also duller.
        var brightness = 0.55 + 0.45 * note.Velocity;
        var oscillator = new Oscillator(layer, note.Seed);
        var timbre = new Timbre(layer, note, brightness);
        var samples = new float[(int)(envelope.Length * Oversampling.Rate / 1000)];
        double gain = 0;
        for (var start = 0; start < samples.Length; start += Stride)
        {
            var ms = start * 1000.0 / Oversampling.Rate;
            oscillator.Tune(HzAt(ms), modulation.At(ms) * brightness, pulseWidth.At(ms));
            timbre.MoveTo(ms);
            // The envelope is read at the end of the stride, because the gain glides there from
            // the previous one. The first glide starts at 0, which avoids a click.
            var nextGain = envelope.At(ms + Stride * 1000.0 / Oversampling.Rate) * volume * TremoloAt(ms);
            for (var i = 0; i < Math.Min(Stride, samples.Length - start); i++)
                samples[start + i] = (float)(timbre.Run(oscillator.Next()) * (gain + (nextGain - gain) * i / Stride));
            gain = nextGain;
        }
        return samples;
    }

    double HzAt(double ms) => pitch.At(ms) * SlideAt(ms) * VibratoAt(ms);

    double SlideAt(double ms)
    {
        // The square makes the slide quick at first and gentle at the end: from 200 to 400 Hz, a
        // quarter of the octave is left after 35 ms, which gives 336 Hz.
        var left = Math.Max(0, 1 - ms / SlideMs);
        return note.SlideFromHz > 0 ? Math.Pow(note.SlideFromHz / note.Hz, left * left) : 1;
    }

    double VibratoAt(double ms)
    {
        if (vibrato is not [> 0 and var hz, var semitones, ..]) return 1;
        // The vibrato sets in at half the delay and is full at one and a half times it: a delay of
        // 200 gives 100 and 300 ms.
        var grown = vibrato is [_, _, > 0 and var delay] ? Math.Clamp(ms / delay - 0.5, 0, 1) : 1;
        return Math.Pow(2, semitones / 12 * Math.Sin(2 * Math.PI * hz * ms / 1000) * grown);
    }

    double TremoloAt(double ms) => tremolo is [> 0 and var hz, var depth] ? 1 - depth * Audio.Swell(2 * Math.PI * hz * ms / 1000) : 1;
}
