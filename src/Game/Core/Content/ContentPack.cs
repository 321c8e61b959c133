using System.IO.Compression;

namespace Vorniks;

/// <summary>
/// The assets of one content pack: a zip file of pictures, tables and rigs. The file stays in memory, and each asset is unpacked when it is
/// loaded. No asset is written to disk, and none is run.
/// </summary>
public sealed class ContentPack
{
    public const long MaxBytes = 32 << 20;
    const long MaxUnpackedBytes = 128 << 20;

    readonly Dictionary<string, ZipArchiveEntry> assets = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Sprite?> sprites = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> names = [];

    /// <exception cref="InvalidDataException">The file is damaged or too large, or has an entry whose name points outside it.</exception>
    public ContentPack(byte[] bytes)
    {
        var room = MaxUnpackedBytes;
        foreach (var asset in new ZipArchive(new MemoryStream(bytes)).Entries.Where(entry => !entry.FullName.EndsWith('/')))
        {
            if (!PlayerFiles.IsValidName(asset.FullName))
                throw new InvalidDataException($"\"{asset.FullName}\" is not a name for an asset.");
            if (asset.Length < 0 || (room -= asset.Length) < 0) throw new InvalidDataException("It is too large when unpacked.");
            if (assets.TryAdd(asset.FullName, asset)) names.Add(asset.FullName.ToLowerInvariant());
        }
    }

    /// <summary>In lower case and in the pack's order: "assets/assetbundles/winter/backgrounds/glacier.png".</summary>
    public IReadOnlyList<string> AssetNames => names;

    public bool Contains(string path) => assets.ContainsKey(path);

    /// <summary>Returns null if the picture is missing or damaged. Each picture is decoded only once.</summary>
    public Sprite? LoadSprite(string path)
    {
        if (!sprites.TryGetValue(path, out var sprite) && Contains(path))
            sprites[path] = sprite = Load(path, bytes => Sprite.FromImage(bytes, path) ?? throw new InvalidDataException("No picture."));
        return sprite;
    }

    public IReadOnlyList<CSVData>? LoadTable(string path) => Load(path, bytes => new CSVReadAction(bytes, path).data);

    public Rig? LoadRig(string path) => Load(path, static bytes => Rig.Read(bytes, isForeign: true));

    T? Load<T>(string path, Func<byte[], T> parse) where T : class
    {
        if (!assets.TryGetValue(path, out var asset)) return null;
        try
        {
            // Reads only as many bytes as the size that was checked, even if the stream has more.
            var bytes = new byte[asset.Length];
            using (var stream = asset.Open()) stream.ReadExactly(bytes);
            return parse(bytes);
        }
        catch (Exception fault)
        {
            // Damaged or hostile bytes can cause any exception in a parser, and the rest of the pack may still be good.
            Log.Error(path, fault);
            return null;
        }
    }
}
