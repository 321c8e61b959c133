namespace Vorniks.Tools.Sound;

/// <summary>
/// Reads a recipe. A line at the margin opens a block, the indented lines below belong to it, # starts a comment, and "include FILE" reads
/// another recipe.
/// </summary>
static class RecipeFile
{
    public static List<Block> Read(string file, params string[] kinds)
    {
        List<Block> blocks = [];
        foreach (var (index, text) in File.ReadLines(file).Select(WithoutComment).Index())
        {
            var line = new Line(file, index + 1, text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            if (line.Words is not [var first, ..]) continue;

            if (text[0] == ' ') (blocks.LastOrDefault() ?? throw line.Mistake("this line belongs to no block")).Body.Add(line);
            else if (first == "include") blocks.AddRange(Read(Path.Combine(Path.GetDirectoryName(file)!, line.Words[1]), kinds));
            else if (kinds.Contains(first)) blocks.Add(new(line.Words));
            else throw line.Mistake($"'{first}' is none of: {string.Join(' ', kinds)}");
        }
        return blocks;
    }

    // "F#3" is a note, not a comment.
    static string WithoutComment(string line) => line.StartsWith('#') ? "" : line.Split(" #")[0].TrimEnd();
}
