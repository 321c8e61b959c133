namespace Vorniks.Engine;

/// <summary>The fonts in assets/fonts, each opened when it is first needed.</summary>
sealed class FontLibrary
{
    readonly string folder = Path.Combine(World.Current.Setup.AssetFolder, "fonts");
    readonly Dictionary<string, Font> fonts = [];
    readonly Dictionary<string, FontFile?> files = [];
    List<(string Font, string Fallback, float Width)>? fallbacks;

    /// <summary>A font that cannot be read is logged, and a fallback stands in for it.</summary>
    public static Font Get(string name)
    {
        var library = Shared.Made<FontLibrary>();
        return library.fonts.TryGetValue(name, out var font) ? font : library.Add(name);
    }

    Font Add(string name) => fonts[name] = new(name, Open(name), () => FallbackOf(name));

    (FontFile?, float) FallbackOf(string name)
    {
        fallbacks ??= ReadFallbacks();
        if (fallbacks.Count == 0) return default;
        var (_, fallback, width) = fallbacks.FirstOrDefault(row => row.Font == name, fallbacks[0]);
        return (Open(fallback), width);
    }

    FontFile? Open(string name)
    {
        if (files.TryGetValue(name, out var file)) return file;
        return files[name] = Read(name + ".ttf", FontFile.Open);
    }

    List<(string, string, float)> ReadFallbacks()
    {
        List<(string, string, float)> rows = [];
        foreach (var line in Read("fallbacks.txt", File.ReadAllLines) ?? [])
        {
            var words = line.Split('#')[0].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words is [var font, var fallback, var number] && float.TryParse(number, out var width) && width > 0)
                rows.Add((font, fallback, width));
            else if (words.Length > 0) Log.Error($"fonts/fallbacks.txt: \"{line}\" should be a font, its fallback and a width.");
        }
        return rows;
    }

    T? Read<T>(string fileName, Func<string, T> read) where T : class
    {
        try
        {
            return read(Path.Combine(folder, fileName));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"fonts/{fileName} cannot be read: {fault.Message}");
            return null;
        }
    }
}
