namespace Vorniks.Tools.Sound;

/// <summary>A line of a recipe.</summary>
sealed record Line(string File, int Number, string[] Words)
{
    public FormatException Mistake(string what) => new($"{File}:{Number}: {what}");
}

/// <summary>A line at the margin of a recipe ("sound coin loud=-30") and the indented lines below it.</summary>
sealed class Block : Settings
{
    public Block(string[] words)
    {
        Kind = words[0];
        Name = words.ElementAtOrDefault(1) ?? "";
        foreach (var word in words.Skip(2))
        {
            if (word.Split('=', 2) is [not "" and var key, var value]) Set(key, value);
            else Words.Add(word);
        }
    }

    public string Kind { get; }
    public string Name { get; }

    /// <summary>The words after the name that are not settings.</summary>
    public List<string> Words { get; } = [];

    public List<Line> Body { get; } = [];

    public Layer[] Layers => field ??= [.. Body.Select(line => new Layer(line))];
}
