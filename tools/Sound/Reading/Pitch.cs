namespace Vorniks.Tools.Sound;

/// <summary>Notes by name ("C4", "F#3", "Bb2") and by MIDI key (C4 is 60).</summary>
static class Pitch
{
    public static bool IsNote(string word) => word.Length is 2 or 3 && word[0] is >= 'A' and <= 'G' && char.IsDigit(word[^1]);

    public static int Key(string note)
    {
        var octave = note[^1] - '0';
        var accidental = note.Length < 3 ? 0 : note[1] == '#' ? 1 : -1;
        return (octave + 1) * 12 + "C D EF G A B".IndexOf(note[0]) + accidental;
    }

    public static double Hz(int key) => 440 * Ratio(key - 69);

    public static double Ratio(double semitones) => Math.Pow(2, semitones / 12);
}
