/*
 * Held gives the level while the key is down, and At scales the level reached at letting go by
 * Fall, so a release during the attack makes no jump.
 */
namespace Vorniks.Tools.Sound;

/// <summary>How a layer's volume changes: attack, hold, decay to the sustain level, release. Times are in ms.</summary>
sealed class Envelope
{
    readonly double attack, hold, decay, sustain, release, bend, letGo;

    public Envelope(Layer layer, Note note)
    {
        attack = layer.Number("a", 2);
        hold = layer.Number("h", 0);
        decay = layer.Number("d", 200);
        sustain = layer.Number("s", 0);
        release = layer.Number("r", 30);
        bend = layer.Number("bend", 5);
        // A sustained layer would not end by itself, so without "len" it is let go after 200 ms at
        // the latest.
        letGo = Math.Min(note.HeldMs, layer.Number("len", sustain > 0 ? 200 : Note.Forever));
    }

    public double Length => sustain > 0 ? letGo + release : Math.Min(attack + hold + decay, letGo + release);

    public double At(double ms) => ms < letGo ? Held(ms) : Held(letGo) * Fall((ms - letGo) / release);

    double Held(double ms)
    {
        if (ms < attack) return Audio.Swell(Math.PI * ms / attack);
        return ms < attack + hold ? 1 : sustain + (1 - sustain) * Fall((ms - attack - hold) / decay);
    }

    /// <summary>
    /// Shifting and scaling the exponential makes it exactly 1 at share 0 and 0 at share 1; with
    /// bend 5 it is down to 0.076 half way.
    /// </summary>
    double Fall(double share) => share >= 1 ? 0 : (Math.Exp(-bend * share) - Math.Exp(-bend)) / (1 - Math.Exp(-bend));
}
