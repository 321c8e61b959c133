using System.Collections.Concurrent;

namespace Vorniks.Engine;

/// <summary>
/// A folder of assets, and everything that has been read from it. Its content never changes, so all games and threads of a process share
/// it. Paths are looked up in a list of the files, and never passed to the system: they cannot lead out of the folder, and are not
/// case-sensitive on any system.
/// </summary>
sealed class AssetStore
{
    static readonly ConcurrentDictionary<string, AssetStore> stores = new();
    static readonly string[] Sources = ["drawings", "animations"];

    readonly Lazy<Dictionary<string, string>> files;
    readonly ConcurrentDictionary<(Type, string), Lazy<object>> parsed = new();

    AssetStore(string folder) => files = new(() => List(folder));

    /// <summary>The full paths of all files. Each file is listed twice: with its extension and without.</summary>
    public IReadOnlyDictionary<string, string> Files => files.Value;

    public static AssetStore Of(string folder) => stores.GetOrAdd(folder, static folder => new AssetStore(folder));

    /// <summary>Reads and parses a file on the first call only. If that fails, every later call throws the same exception.</summary>
    /// <param name="file">A full path from <see cref="Files"/>.</param>
    public T Parsed<T>(string file, Func<string, T> parse) where T : class =>
        (T)parsed.GetOrAdd((typeof(T), file), static (key, parse) => new(() => parse(key.Item2)), parse).Value;

    static Dictionary<string, string> List(string folder)
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        if (!Directory.Exists(folder)) return found;
        List<string> all = [.. Directory.GetFiles(folder)];
        foreach (var part in Directory.GetDirectories(folder))
            if (!Sources.Contains(Path.GetFileName(part))) all.AddRange(Directory.GetFiles(part, "*", SearchOption.AllDirectories));

        // If two files differ only in their extension, the one with the shorter path gets the name without extension: the font, not its
        // LICENSE.
        all.Sort((a, b) => a.Length != b.Length ? a.Length - b.Length : string.CompareOrdinal(a, b));
        foreach (var file in all)
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            found.TryAdd(path, file);
            found.TryAdd(Path.ChangeExtension(path, null), file);
        }
        return found;
    }
}
