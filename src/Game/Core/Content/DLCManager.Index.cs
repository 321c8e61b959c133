namespace Vorniks;

// The local index: a copy of the table of contents that also has the address under which each pack is cached.
partial class DLCManager
{
    const string IndexName = "dlc.dat";

    public static string LocalToCFile => PlayerFiles.PathOf(IndexName);

    /// <summary>Returns null if there is no usable index. The next sync then fetches the table of contents again.</summary>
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
            // Without entries, this deletes the index.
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

    /// <summary>
    /// Parses a table of contents, and checks its header: otherwise an empty or unrelated file would count as a table without packs, and
    /// all packs would be dropped.
    /// </summary>
    static IReadOnlyList<CSVData> ParseToC(byte[] bytes, string name)
    {
        var table = new CSVReadAction(bytes, name);
        return table.header.Contains(DLCEntry.NameColumn)
            ? table.data
            : throw new InvalidDataException($"{name}, row 1, column \"{DLCEntry.NameColumn}\": there is no such column.");
    }
}
