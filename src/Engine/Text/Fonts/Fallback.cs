namespace Vorniks.Engine;

/// <summary>A row of assets/fonts/fallbacks.txt: names the font that supplies characters which another font lacks.</summary>
/// <param name="Languages">Empty means all languages.</param>
sealed record Fallback(string Font, string Other, Vector2 Stretch, string[] Languages)
{
    public static Fallback[] All => Resources.Parsed("fonts/fallbacks.txt", Read) ?? [];

    public bool Serves(string font, string? language) => (Font == font || Font == "*") && (Languages is [] || Languages.Contains(language));

    static Fallback[] Read(string file) =>
    [
        .. from line in File.ReadLines(file)
           let words = line.Split('#')[0].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)
           where words.Length > 0
           select words is [var font, var other, var width, var height, .. var languages]
               ? new Fallback(font, other, new(float.Parse(width), float.Parse(height)), languages)
               : throw new InvalidDataException($"\"{line}\" should be a font, its fallback, a width and a height."),
    ];
}
