namespace Vorniks.Tools.Sound;

static class Chord
{
    /// <summary>
    /// The keys that a word of a pattern stands for over a chord: "*" is the chord's voicing, "v2" the second note of the voicing, "E5" a
    /// note, and "b7" a step of the scale.
    /// </summary>
    public static IEnumerable<int> Keys(Block chord, string word) => word switch
    {
        "*" => Voicing(chord),
        ['v', var number, ..] => [Voicing(chord)[number - '1']],
        _ when Pitch.IsNote(word) => [Pitch.Key(word)],
        _ => [Pitch.Key(chord["root"]) + SemitonesAboveRoot(chord.Name, word)],
    };

    static int[] Voicing(Block chord) => [.. chord["notes"].Split(',').Select(Pitch.Key)];

    // Plain steps follow the chord's own scale, and steps with b or # the major scale. "5_" is an octave lower.
    static int SemitonesAboveRoot(string chord, string word)
    {
        var accidental = word.StartsWith('b') ? -1 : word.StartsWith('#') ? 1 : 0;
        var (octave, step) = Math.DivRem(int.Parse(word.TrimStart('b', '#').TrimEnd('_')) - 1, 7);
        if (word.EndsWith('_')) octave--;

        var hasMajorSeventh = chord.Contains("maj");
        var isMinor = !hasMajorSeventh && chord.AsSpan().TrimStart("ABCDEFG#b").StartsWith('m');
        int[] scale = [0, 2, isMinor && accidental == 0 ? 3 : 4, 5, 7, 9, hasMajorSeventh || accidental != 0 ? 11 : 10];
        return scale[step] + octave * 12 + accidental;
    }
}
