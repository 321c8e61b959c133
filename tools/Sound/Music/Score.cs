namespace Vorniks.Tools.Sound;

/// <param name="Start">In samples.</param>
sealed record Section(string Name, int FirstBar, double Start);

/// <summary>A recipe of chords, patterns and sections, written out as the notes of every part.</summary>
sealed class Score
{
    const int StepsPerBar = 16;

    readonly Dictionary<string, Block> chords, patterns;

    public Score(string file)
    {
        var blocks = RecipeFile.Read(file, "song", "chord", "voice", "part", "pattern", "section").ToLookup(block => block.Kind);
        Name = Path.GetFileNameWithoutExtension(file);
        Settings = blocks["song"].First();
        (chords, patterns) = (ByName(blocks["chord"]), ByName(blocks["pattern"]));
        Voices = new(ByName(blocks["voice"]));
        Parts = ByName(blocks["part"]).ToDictionary(part => part.Key, part => new Part(part.Value));
        Step = 15.0 / Settings.Number("tempo", 108) * Audio.Rate;

        var bar = 0;
        foreach (var section in blocks["section"])
        {
            Sections.Add(new(section.Name, bar, bar * StepsPerBar * Step));
            foreach (var line in section.Body) Fill(line, bar, [.. section.Words]);
            bar += section.Words.Count;
        }
        Length = (int)Math.Round(bar * StepsPerBar * Step);
    }

    public string Name { get; }
    public Block Settings { get; }
    public Voices Voices { get; }
    public Dictionary<string, Part> Parts { get; }
    public List<Section> Sections { get; } = [];

    /// <summary>The length of a sixteenth note, in samples.</summary>
    public double Step { get; }

    /// <summary>In samples.</summary>
    public int Length { get; }

    // The last definition wins, so that a song can replace what the band defines.
    static Dictionary<string, Block> ByName(IEnumerable<Block> blocks) =>
        blocks.GroupBy(block => block.Name).ToDictionary(same => same.Key, same => same.Last());

    /// <summary>Repeats a line of patterns until it fills all bars of the section.</summary>
    void Fill(Line line, int firstBar, string[] chordsByBar)
    {
        for (int bar = 0, turn = 0; bar < chordsByBar.Length; turn++)
        {
            var word = line.Words[turn % line.Words.Length].Split('@');
            if (!patterns.TryGetValue(word[0], out var pattern)) throw line.Mistake($"no pattern '{word[0]}'");
            var strength = word is [_, var decibels] ? Audio.Gain(double.Parse(decibels) / Note.Touch) : 1;
            var bars = 1;
            foreach (var row in pattern.Body) bars = Math.Max(bars, Write(row, firstBar + bar, chordsByBar[bar..], strength));
            bar += bars;
        }
    }

    /// <summary>Adds the notes of a pattern's row to its part, as far as the section has chords for them.</summary>
    /// <returns>The length of the row in bars.</returns>
    int Write(Line row, int bar, string[] chordsByBar, double strength)
    {
        if (!Parts.TryGetValue(row.Words[0], out var part)) throw row.Mistake($"no part '{row.Words[0]}'");
        var steps = Steps(row, part);
        var lastKey = 0;
        for (var i = 0; i < Math.Min(steps.Length, chordsByBar.Length * StepsPerBar); i++)
        {
            if (steps[i] is "." or "-") continue;
            var stroke = Stroke.Read(row, steps.AsSpan(i), part.IsDrum);
            var keys = part.IsDrum ? [(int)part.Settings.Number("key", 60)] : Keys(row, part, stroke.Notes, ChordAt(chordsByBar, i));
            var ms = stroke.Steps * Step * 1000 / Audio.Rate;

            // Nobody plays exactly on time, or the same note twice in the same way.
            var chance = new Noise(Noise.SeedOf($"{part.Name}{bar}.{i}"));
            var at = TimeOf(part, bar, i, chance.Next());
            var velocity = Math.Min(1, stroke.Velocity * strength * (1 + 0.07 * chance.Next()));

            var heldMs = stroke.LeadsIntoSlide ? ms + 15 : ms * part.Settings.Number("legato", 0.9);
            part.Hits.Add(new(at, heldMs, keys, velocity, stroke.Slides ? lastKey : 0));
            lastKey = keys[^1];
        }
        return steps.Length / StepsPerBar;
    }

    static string[] Steps(Line row, Part part)
    {
        var words = part.IsDrum ? string.Concat(row.Words[1..]).Select(letter => letter.ToString()) : row.Words[1..];
        var steps = words.Where(word => word != "|").ToArray();
        return steps.Length % StepsPerBar == 0 ? steps : throw row.Mistake($"{steps.Length} steps; a bar has {StepsPerBar}");
    }

    // "Fmaj9/E7#9" is half a bar of each.
    static string ChordAt(string[] chordsByBar, int step)
    {
        var halves = chordsByBar[step / StepsPerBar].Split('/');
        return step % StepsPerBar < StepsPerBar / 2 ? halves[0] : halves[^1];
    }

    int[] Keys(Line row, Part part, string notes, string chord)
    {
        var up = (int)part.Settings.Number("oct", 0) * 12;
        try
        {
            return [.. notes.Split('+').SelectMany(word => Chord.Keys(chords[chord], word)).Select(key => key + up)];
        }
        catch (Exception fault) when (fault is KeyNotFoundException or IndexOutOfRangeException or FormatException)
        {
            throw row.Mistake($"cannot read '{notes}' over {chord}");
        }
    }

    double TimeOf(Part part, int bar, int step, double slip)
    {
        var swing = step % 2 * (Settings.Number("swing", 50) / 25 - 2) * Step;
        var human = part.Settings.Number("human", 3) * slip / 1000 * Audio.Rate;
        var late = part.Settings.Number("late", 0) * Audio.Rate / 1000;
        return bar * StepsPerBar * Step + step * Step + swing + human + late;
    }
}
