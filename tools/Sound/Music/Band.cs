/*
 * Renders one part of a score at a time into a left and a right loop. Play chooses between a
 * synthesised voice and the soundfont; both ways fill buffers that are longer than the loop by
 * Loop.Tail, and Loop.Fold then adds whatever rings past the end to the beginning.
 */
using MeltySynth;

namespace Vorniks.Tools.Sound;

/// <summary>Plays the parts of a score, with voices of our own or from the soundfont.</summary>
sealed class Band(Score score)
{
    const int DrumChannel = 9, ControlChange = 0xB0, BankSelect = 0, ProgramChange = 0xC0;

    /// <summary>
    /// Loaded only if some part is sampled, so other scores need no soundfont file.
    /// </summary>
    readonly SoundFont? font = score.Parts.Values.Any(part => part.IsSampled) ? Load(score.Settings["soundfont"]) : null;
    readonly int length = score.Length;

    /// <returns>The samples of the left and the right side.</returns>
    public float[][] Play(Part part) => [.. (part.IsSampled ? Sampled(part) : Synthesised(part)).Select(side => Loop.Fold(side, length))];

    static SoundFont Load(string file) =>
        File.Exists(file) ? new(file) : throw new FileNotFoundException($"{file} is missing: apt-get install fluid-soundfont-gm");

    float[][] Synthesised(Part part)
    {
        var sum = new float[2 * (length + Loop.Tail)];
        foreach (var hit in part.Hits)
        {
            // The buffer runs at twice the output rate: in a loop of 1000 samples, a hit at -10
            // wraps to 990 and starts at index 1980.
            var start = (int)(2 * Loop.Wrap(hit.At, length));
            var seed = Noise.SeedOf($"{part.Name}{hit.At:0}");
            var slideFromHz = hit.SlideFrom > 0 ? Pitch.Hz(hit.SlideFrom) : 0;
            foreach (var key in hit.Keys)
            {
                var note = score.Voices.Play(part.Settings["voice"], new(Pitch.Hz(key), seed, hit.HeldMs, slideFromHz, hit.Velocity));
                for (var i = 0; i < note.Length && start + i < sum.Length; i++) sum[start + i] += note[i];
            }
        }
        var mono = Oversampling.Halve(sum);
        // Both sides are one array here, but Fold gives each its own, so that they can be changed
        // separately later.
        return [mono, mono];
    }

    float[][] Sampled(Part part)
    {
        var player = new Synthesizer(font!, new SynthesizerSettings(Audio.Rate) { BlockSize = 32, EnableReverbAndChorus = false });
        var channel = part.Settings.Has("key") ? DrumChannel : 0;
        player.ProcessMidiMessage(channel, ControlChange, BankSelect, (int)part.Settings.Number("bank", 0));
        player.ProcessMidiMessage(channel, ProgramChange, (int)part.Settings.Number("program", 0), 0);

        float[] left = new float[length + Loop.Tail], right = new float[length + Loop.Tail];
        var now = 0;
        // The spans below need times that never run backwards. At equal times releases come first,
        // because their velocity is 0; otherwise a repeated key would be silenced as soon as it is
        // struck.
        foreach (var (at, key, velocity) in KeyMoves(part).OrderBy(move => move.At).ThenBy(move => move.Velocity))
        {
            var then = Math.Min((int)at, left.Length);
            player.Render(left.AsSpan(now..then), right.AsSpan(now..then));
            now = then;
            if (velocity > 0) player.NoteOn(channel, key, velocity);
            else player.NoteOff(channel, key);
        }
        player.Render(left.AsSpan(now), right.AsSpan(now));
        return [left, right];
    }

    /// <summary>When each key is pressed and released; a velocity of 0 is a release.</summary>
    IEnumerable<(double At, int Key, int Velocity)> KeyMoves(Part part)
    {
        foreach (var hit in part.Hits)
        {
            foreach (var (place, key) in hit.Keys.Index())
            {
                // With a strum of 20, the third key sounds 2 * 20 = 40 ms after the first. A
                // strummed key that passes the loop's end is not wrapped again, but lands in the
                // tail.
                var at = Loop.Wrap(hit.At, length) + place * part.Settings.Number("strum", 0) * Audio.Rate / 1000;
                yield return (at, key, (int)(hit.Velocity * 115));
                yield return (at + hit.HeldMs * Audio.Rate / 1000, key, 0);
            }
        }
    }
}
