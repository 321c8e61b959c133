namespace Vorniks;

/// <summary>One content pack: a row of the table of contents and, once it is loaded, its assets.</summary>
public sealed partial class DLCEntry
{
    public const string NameColumn = "PACK_NAME", UrlColumn = "URL", VersionColumn = "VERSION", ChecksumColumn = "CHECKSUM";

    public DLCEntry(CSVData row)
    {
        packName = row[NameColumn] ?? "";
        url = row[UrlColumn];
        version = row.IntValue(VersionColumn);
        checksum = $"{row.Cell(ChecksumColumn)}";
        isAvailable = !string.IsNullOrEmpty(url) && PackCache.Holds(url, version);
    }

    /// <summary>Also the pack's file name in the content folder.</summary>
    public string packName { get; }

    public string? url { get; private set; }
    public int version { get; private set; }

    /// <summary>"sha256:" and the hexadecimal hash of the pack's file; empty if the table gives none.</summary>
    public string checksum { get; set; }

    /// <summary>
    /// True if the pack was already in the cache when this entry was created. Becomes false when a newer version is listed. A download does
    /// not make it true again.
    /// </summary>
    public bool isAvailable { get; private set; }

    /// <summary>The kind of the pack's last asset, once the pack is loaded.</summary>
    public ResourceType bundleType { get; private set; }

    public ContentPack? bundle { get; private set; }

    /// <summary>Returns an entry for each row, except for rows whose pack name is not a plain file name.</summary>
    public static IEnumerable<DLCEntry> FromRows(IEnumerable<CSVData> rows)
    {
        foreach (var row in rows)
        {
            if (row.Cell(NameColumn) is string name && !name.Contains('/') && PlayerFiles.IsValidName(name)) yield return new(row);
            else Log.Error($"{row.Place}, column \"{NameColumn}\": \"{row.Cell(NameColumn)}\" is not a name for a pack.");
        }
    }

    public bool ShouldUpdate(DLCEntry newEntry)
    {
        if (packName == newEntry.packName) return version < newEntry.version;
        Log.Warning($"[DLCEntry] Comparing two entries with different pack names: {packName} vs {newEntry.packName}");
        return false;
    }

    /// <summary>Assets that are already loaded stay in use. The new version replaces them at the next start of the game.</summary>
    public void UpdateFrom(DLCEntry newEntry)
    {
        if (newEntry.version <= version) return;
        Log.Info($"[DLCEntry] Pack '{packName}' requires update. (from {version} to {newEntry.version})");
        url = null;
        isAvailable = false;
        version = newEntry.version;
        checksum = newEntry.checksum;
    }

    /// <param name="parentRef">The address of the content folder, ending in "/".</param>
    public IEnumerator<Wait> Download(string parentRef, Action<DLCEntry>? callback = null)
    {
        if (!Network.hasInternet)
        {
            Log.Warning($"[DLCEntry] Cannot download pack {packName} without internet.");
            yield break;
        }
        var address = Shared.Get<ICloudFiles>().GetDownloadUrl(parentRef + packName);
        yield return Wait.For(address);
        if (!address.IsCompletedSuccessfully) yield break;
        url = address.Result;
        yield return Wait.For(Load(callback));
    }

    /// <param name="callback">Called only if the pack was loaded, and never before the next frame.</param>
    public IEnumerator<Wait> Load(Action<DLCEntry>? callback = null)
    {
        if (url is null or "" or CSVData.NoSuchColumn)
        {
            Log.Error($"[DLCEntry] Could not load pack: {packName}. Url is invalid.");
            yield break;
        }
        if (bundle != null)
        {
            Log.Error($"[DLCEntry] Bundle {packName} is already loaded. Will not attempt to reload.");
            yield break;
        }
        var download = PackCache.Holds(url, version) ? null : Shared.Get<ICloudFiles>().GetBytes(url, ContentPack.MaxBytes);
        yield return download == null ? Wait.NextFrame : Wait.For(download);
        if (download is { IsCompletedSuccessfully: false })
        {
            LogFailure(download.Exception?.InnerException?.Message ?? "Cancelled.");
            yield break;
        }
        bundle = Open(url, download?.Result);
        if (bundle == null) yield break;

        LoadResources();
        NotificationCenter.PostNotification("dlcBundleDownloaded", this);
        Log.Info($"[DLCEntry] {packName} successfully loaded.");
        callback?.Invoke(this);
    }

    /// <summary>
    /// Opens a pack that was downloaded or cached. A download is only cached if it is undamaged. A cached pack that turns out to be damaged
    /// is deleted, so that it is downloaded again.
    /// </summary>
    ContentPack? Open(string address, byte[]? downloaded)
    {
        try
        {
            var bytes = downloaded ?? PackCache.Read(address, version) ?? [];
            if (checksum != "" && !checksum.Equals(PackCache.Checksum(bytes), StringComparison.OrdinalIgnoreCase))
                throw new InvalidDataException($"{packName} does not match its checksum.");
            var pack = new ContentPack(bytes);
            if (downloaded != null) PackCache.Keep(address, version, bytes);
            return pack;
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            LogFailure(fault.Message);
            if (fault is InvalidDataException) PackCache.Drop(address, version);
            return null;
        }
    }

    static void LogFailure(string reason) => Log.Info("[DLCEntry] Failed to download the AssetBundle: " + reason);
}
