namespace Vorniks;

// The local index: a table of contents of its own, with the addresses under which the packs lie in the cache.
partial class DLCManager
{
    const string IndexName = "dlc.dat";

    public static string LocalToCFile => PlayerFiles.PathOf(IndexName);

    /// <summary>Null when there is no usable index; the next sync then fetches the table again.</summary>
    IReadOnlyList<CSVData>? LoadToCFile()
    {
        try
        {
            if (PlayerFiles.Read(IndexName) is not { } bytes) Log.Warning("[DLCManager] No table of contents to perform load on.");
            else return ParseToC(bytes, IndexName);
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            Log.Warning("[DLCManager] Could not parse CSV file: " + fault);
            entries.Clear();
            // Written from no entries, the index is gone.
            FlushToC();
        }
        lastModified = default;
        return null;
    }

    bool FlushToC()
    {
        try
        {
            if (entries.Count == 0) PlayerFiles.Delete(IndexName);
            else WriteIndex();
            return true;
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            Log.Error(IndexName, fault);
            return false;
        }
    }

    void WriteIndex()
    {
        var writer = new CSVWriter(LocalToCFile);
        writer.WriteField(DLCEntry.NameColumn);
        writer.WriteField(DLCEntry.UrlColumn);
        writer.WriteField(DLCEntry.VersionColumn);
        if (entries.Exists(entry => entry.checksum != "")) writer.WriteField(DLCEntry.ChecksumColumn);
        writer.FinishLine();
        foreach (var entry in entries)
        {
            writer.WriteLineWithDictionary(new Dictionary<string, string>
            {
                [DLCEntry.NameColumn] = entry.packName,
                [DLCEntry.UrlColumn] = entry.url ?? "",
                [DLCEntry.VersionColumn] = $"{entry.version}",
                [DLCEntry.ChecksumColumn] = entry.checksum,
            });
        }
        writer.Flush();
    }

    /// <summary>Without the header check, an empty or foreign file would pass for a table that lists no packs, and drop them all.</summary>
    static IReadOnlyList<CSVData> ParseToC(byte[] bytes, string name)
    {
        var table = new CSVReadAction(bytes, name);
        return table.header.Contains(DLCEntry.NameColumn)
            ? table.data
            : throw new InvalidDataException($"{name}, row 1, column \"{DLCEntry.NameColumn}\": there is no such column.");
    }
}
