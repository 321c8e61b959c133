namespace Vorniks.Engine;

/// <summary>
/// What is shipped with the game, by its path in the folder "assets", without extension and in any case; a drawing by its path in
/// "assets/drawings". What is missing or damaged is null and is named once in the log. Members called Find say nothing about
/// what is merely missing.
/// </summary>
public static class Resources
{
    static readonly Lazy<string> UsualFolder = new(WorldSetup.FindAssets);

    // Threads that help with the loading run no game.
    static AssetStore Store => AssetStore.Of(World.Running?.Setup.AssetFolder ?? UsualFolder.Value);

    internal static IReadOnlyDictionary<string, Sprite>? Drawings => Parsed(Atlas.Index, static file => new Atlas(file))?.Sprites;

    /// <summary>Reads the index of the atlas on another thread, while the window opens.</summary>
    public static void BeginLoading(string assetFolder) => Task.Run(() =>
    {
        var store = AssetStore.Of(assetFolder);
        if (store.Files.TryGetValue(Atlas.Index, out var index)) store.Parsed(index, static file => new Atlas(file));
    });

    /// <summary>
    /// Does on other threads what only parses shipped files, so that they are ready when the game asks. It must not touch the game.
    /// A fault is dropped here: the game meets it again.
    /// </summary>
    public static void ReadAhead(params Action[] readings)
    {
        foreach (var read in readings) Task.Run(read);
    }

    /// <summary>A file or a drawing.</summary>
    public static bool Exists(string path) => FindFile(path) != null || Drawings?.ContainsKey(path) == true;

    /// <summary>Where the file lies on this machine, for those who stream it.</summary>
    public static string? FindFile(string path) => Store.Files.GetValueOrDefault(path);

    public static string? Text(string path) => Read(path, File.ReadAllText);
    public static byte[]? Bytes(string path) => Read(path, File.ReadAllBytes);

    /// <summary>A drawing, or a PNG or JPEG file.</summary>
    public static Sprite? Sprite(string path) => FindSprite(path) ?? Missing<Sprite>("picture", path);

    public static Sprite? FindSprite(string path) => Drawings?.GetValueOrDefault(path) ?? (IsImage(FindFile(path))
        ? Parsed(path, static file => Engine.Sprite.FromImage(File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file))
            ?? throw new InvalidDataException("It is neither PNG nor JPEG."))
        : World.Running?.Instances.Find<IExtraSprites>()?.Find(path));

    /// <summary>For a drawing, the page of the atlas on which it lies.</summary>
    public static Texture? Texture(string path) => Sprite(path)?.Texture;

    /// <summary>The pictures right in a folder, by their bare names: "coin" in "hud".</summary>
    public static IReadOnlyDictionary<string, Sprite> Sprites(string folder)
    {
        var sprites = new Dictionary<string, Sprite>(StringComparer.OrdinalIgnoreCase);
        foreach (var name in Names(folder))
            if (FindSprite($"{folder.TrimEnd('/')}/{name}") is { } sprite) sprites[name] = sprite;
        return sprites;
    }

    /// <summary>The bare names of the files and drawings right in a folder, sorted.</summary>
    public static string[] Names(string folder)
    {
        var start = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        var files = Store.Files.Where(file => IsRightIn(file.Key)).Select(file => Path.GetFileNameWithoutExtension(file.Value));
        var drawings = Drawings?.Keys.Where(IsRightIn).Select(name => name[start.Length..]) ?? [];
        return [.. files.Concat(drawings).Distinct().Order(StringComparer.Ordinal)];

        bool IsRightIn(string path) => path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && path.IndexOf('/', start.Length) < 0;
    }

    /// <summary>What a file holds, parsed once for all games of the process: it must never be changed.</summary>
    /// <param name="parse">Is given the place of the file on this machine.</param>
    public static T? Parsed<T>(string path, Func<string, T> parse) where T : class
    {
        if (FindFile(path) is not { } file) return Missing<T>("file", path);
        try
        {
            return Store.Parsed(file, parse);
        }
        catch (Exception fault)
        {
            return Damaged<T>(path, fault);
        }
    }

    /// <summary>Has <see cref="Parsed"/> answer at once when the task has ended. A fault is reported then, not here.</summary>
    internal static Task ParseAhead<T>(string path, Func<string, T> parse) where T : class
    {
        var store = Store;
        return FindFile(path) is { } file ? Task.Run(() => store.Parsed(file, parse)) : Task.CompletedTask;
    }

    internal static T? Missing<T>(string kind, string path) where T : class
    {
        if (IsNews(path)) Log.Error($"There is no {kind} \"{path}\".");
        return null;
    }

    static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        try
        {
            return FindFile(path) is { } file ? read(file) : Missing<T>("file", path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return Damaged<T>(path, fault);
        }
    }

    static T? Damaged<T>(string path, Exception fault) where T : class
    {
        if (IsNews(path)) Log.Error($"Reading \"{path}\"", fault);
        return null;
    }

    static bool IsImage(string? file) => Path.GetExtension(file)?.ToLowerInvariant() is ".png" or ".jpg" or ".jpeg";

    static bool IsNews(string path) => World.Running == null || Shared.Made<Complaints>().Add(path);

    sealed class Complaints() : HashSet<string>(StringComparer.OrdinalIgnoreCase);
}
