namespace Vorniks.Engine;

/// <summary>The fonts in assets/fonts, each opened when it is first needed.</summary>
sealed class FontLibrary
{
    readonly Dictionary<string, Font> fonts = [];

    /// <summary>A font that cannot be read is logged, and a fallback stands in for it.</summary>
    public static Font Get(string name)
    {
        var library = Shared.Made<FontLibrary>();
        return library.fonts.TryGetValue(name, out var font) ? font : library.Add(name);
    }

    Font Add(string name) => fonts[name] = new(name, FontFile.Open(name), () => FallbackOf(name));

    static (FontFile?, Vector2) FallbackOf(string name)
    {
        if (Resources.Parsed("fonts/fallbacks.txt", ReadFallbacks) is not [var first, ..] all) return default;
        var row = all.FirstOrDefault(row => row.Font == name, first);
        return (FontFile.Open(row.Other), row.Stretch);
    }

    static Fallback[] ReadFallbacks(string file) =>
    [
        .. from line in File.ReadLines(file)
           let words = line.Split('#')[0].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)
           where words.Length > 0
           select words is [var font, var other, var width, var height]
               ? new Fallback(font, other, new(float.Parse(width), float.Parse(height)))
               : throw new InvalidDataException($"\"{line}\" should be a font, its fallback, a width and a height."),
    ];

    sealed record Fallback(string Font, string Other, Vector2 Stretch);
}
