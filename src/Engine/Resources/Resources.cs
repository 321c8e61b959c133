namespace Vorniks.Engine;

/// <summary>
/// The files that are shipped with the game, by their path in the folder "assets" without the extension; drawings by their path in
/// "assets/drawings". Paths are not case-sensitive. If a file is missing or damaged, the result is null, and the log names the file once.
/// Members whose names start with Find do not log missing files.
/// </summary>
public static class Resources
{
    static readonly Lazy<string> UsualFolder = new(WorldSetup.FindAssets);

    // Threads that only help with loading have no game, so they use the usual folder.
    static AssetStore Store => AssetStore.Of(World.Running?.Setup.AssetFolder ?? UsualFolder.Value);

    internal static IReadOnlyDictionary<string, Sprite>? Drawings => Parsed(Atlas.Index, static file => new Atlas(file))?.Sprites;

    /// <summary>Reads the index of the atlas on another thread, while the window opens.</summary>
    public static void BeginLoading(string assetFolder) => Task.Run(() =>
    {
        var store = AssetStore.Of(assetFolder);
        if (store.Files.TryGetValue(Atlas.Index, out var index)) store.Parsed(index, static file => new Atlas(file));
    });

    /// <summary>
    /// Parses shipped files on other threads, so that they are ready when the game needs them. The actions must not touch the game. Their
    /// errors are ignored here, because the game will run into them again.
    /// </summary>
    public static void ReadAhead(params Action[] readings)
    {
        foreach (var read in readings) Task.Run(read);
    }

    /// <summary>Whether there is a file or a drawing with this path.</summary>
    public static bool Exists(string path) => FindFile(path) != null || Drawings?.ContainsKey(path) == true;

    /// <summary>Returns the full path of a file, for code that streams it; null if there is none.</summary>
    public static string? FindFile(string path) => Store.Files.GetValueOrDefault(path);

    public static string? Text(string path) => Read(path, File.ReadAllText);
    public static byte[]? Bytes(string path) => Read(path, File.ReadAllBytes);

    /// <summary>Returns a drawing, or the picture in a PNG or JPEG file.</summary>
    public static Sprite? Sprite(string path) => FindSprite(path) ?? Missing<Sprite>("picture", path);

    public static Sprite? FindSprite(string path) => Drawings?.GetValueOrDefault(path) ?? (IsImage(FindFile(path))
        ? Parsed(path, static file => Engine.Sprite.FromImage(File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file))
            ?? throw new InvalidDataException("It is neither PNG nor JPEG."))
        : World.Running?.Instances.Find<IExtraSprites>()?.Find(path));

    /// <summary>Returns the texture of a picture. For a drawing, that is a whole page of the atlas.</summary>
    public static Texture? Texture(string path) => Sprite(path)?.Texture;

    /// <summary>Returns the pictures directly in a folder, by their names without the folder, such as "coin" for "hud/coin".</summary>
    public static IReadOnlyDictionary<string, Sprite> Sprites(string folder)
    {
        var sprites = new Dictionary<string, Sprite>(StringComparer.OrdinalIgnoreCase);
        foreach (var name in Names(folder))
            if (FindSprite($"{folder.TrimEnd('/')}/{name}") is { } sprite) sprites[name] = sprite;
        return sprites;
    }

    /// <summary>Returns the names of the files and drawings directly in a folder, sorted, without folder and extension.</summary>
    public static string[] Names(string folder)
    {
        var start = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        var files = Store.Files.Where(file => IsRightIn(file.Key)).Select(file => Path.GetFileNameWithoutExtension(file.Value));
        var drawings = Drawings?.Keys.Where(IsRightIn).Select(name => name[start.Length..]) ?? [];
        return [.. files.Concat(drawings).Distinct().Order(StringComparer.Ordinal)];

        bool IsRightIn(string path) => path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && path.IndexOf('/', start.Length) < 0;
    }

    /// <summary>Returns the parsed content of a file. All games of the process share it, so it must never be changed.</summary>
    /// <param name="parse">Called with the full path of the file.</param>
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

    /// <summary>
    /// Parses a file in the background, so that <see cref="Parsed"/> can return at once. Errors are only reported by that call.
    /// </summary>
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
