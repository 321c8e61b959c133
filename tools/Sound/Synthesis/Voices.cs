/*
 * Play collects everything in one growing list. Add looks up a stack, lets Run turn each layer
 * into timed notes, and for each note either calls itself for a nested stack or renders a Tone and
 * mixes it in. Start times add up on the way down, while tuning and volume travel inside the note.
 */
namespace Vorniks.Tools.Sound;

/// <summary>Plays stacks of layers by their names. A stack may contain other stacks.</summary>
sealed class Voices(Dictionary<string, Block> stacks)
{
    /// <returns>The samples, at <see cref="Oversampling.Rate"/>.</returns>
    public float[] Play(string name, Note note)
    {
        List<float> sum = [];
        Add(name, note, atMs: 0, sum);
        return [.. sum];
    }

    void Add(string name, Note played, double atMs, List<float> sum)
    {
        if (!stacks.TryGetValue(name, out var stack)) throw new FormatException($"no sound, part or voice named '{name}'");
        foreach (var (index, layer) in stack.Layers.Index())
        {
            foreach (var (note, ms) in Run(layer, index + 1, played, atMs))
            {
                // A nested stack gets its volume through the velocity, which also changes how
                // bright its notes are; for other layers, Tone applies "vol" itself.
                if (layer.Wave == Wave.Play) Add(layer.Target, note.Louder(layer.Number("vol", 0)), ms, sum);
                else Mix(new Tone(layer, note).Render(), (int)(ms * Oversampling.Rate / 1000), sum);
            }
        }
    }

    /// <summary>The notes that a layer makes from the played one: its run of "notes", repeated as often as "rep" says.</summary>
    static IEnumerable<(Note Note, double Ms)> Run(Layer layer, int layerNumber, Note played, double atMs)
    {
        string?[] names = layer.Text("notes")?.Split(',') ?? new string?[1];
        var repeat = layer.Numbers("rep", "1,0,0");
        var times = (int)repeat[0];
        var everyMs = repeat[1];
        var decibelsEach = repeat.ElementAtOrDefault(2);
        var tune = Pitch.Ratio(layer.Number("tune", 0));
        // Written notes need the whole shift of the outer stacks, while played.Hz already contains
        // theirs and takes only this layer's tuning.
        var shift = played.Shift * tune;
        for (var i = 0; i < names.Length * times; i++)
        {
            // With three names and a "rep" of 2,500, i = 4 is round 1, place 1, which by default
            // starts 560 ms after the layer.
            var (round, place) = Math.DivRem(i, names.Length);
            // A rest gives no note but still takes up its step.
            if (names[place] == ".") continue;
            var note = played.Louder(decibelsEach * round) with
            {
                Hz = names[place] is { } name ? Pitch.Hz(Pitch.Key(name)) * shift : played.Hz * tune,
                Shift = shift,
                SlideFromHz = played.SlideFromHz * tune,
                Seed = (played.Seed * 31 + (uint)(layerNumber * 977 + i * 131)) | 1,
            };
            yield return (note, atMs + layer.Number("at", 0) + place * layer.Number("step", 60) + round * everyMs);
        }
    }

    static void Mix(float[] samples, int start, List<float> sum)
    {
        while (sum.Count < start + samples.Length) sum.Add(0);
        for (var i = 0; i < samples.Length; i++) sum[start + i] += samples[i];
    }
}
