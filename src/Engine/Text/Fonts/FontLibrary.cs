namespace Vorniks.Engine;

/// <summary>The fonts in assets/fonts, each opened when it is first needed.</summary>
sealed class FontLibrary
{
    readonly Dictionary<string, Font> fonts = [];
    readonly Dictionary<string, Task> openings = [];
    readonly HashSet<string> awaited = [];

    public string? Language { get; private set; }

    /// <summary>
    /// Set by the game's window: opening a font with ten thousand characters takes several frames, which must not freeze the game.
    /// </summary>
    public bool OpensInBackground { get; set; }

    /// <summary>If the font cannot be read, that is logged, and its fallbacks are used instead.</summary>
    public static Font Get(string name)
    {
        var library = Shared.Made<FontLibrary>();
        return library.fonts.TryGetValue(name, out var font) ? font : library.fonts[name] = new(name, FontFile.Open(name), library);
    }

    /// <summary>Takes missing characters from the fallback fonts of this language from now on, and starts opening these fonts.</summary>
    public void Follow(string? language)
    {
        if (language == Language) return;
        Language = language;
        foreach (var font in fonts.Values) font.ForgetBorrowed();
        foreach (var row in Fallback.All)
            if (row.Languages.Contains(language)) Opening(row.Other);
    }

    /// <summary>False while the font is being opened on another thread. All labels are laid out again once it is open.</summary>
    public bool IsReady(string name)
    {
        var world = World.Current;
        if (!OpensInBackground || world.IsLoading || Opening(name).IsCompleted) return true;
        if (awaited.Add(name)) Opening(name).ContinueWith(_ => world.Post(Texts.Refresh));
        return false;
    }

    Task Opening(string name) => openings.GetValueOrDefault(name) ?? (openings[name] = FontFile.OpenAhead(name));
}
