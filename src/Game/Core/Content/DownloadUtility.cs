namespace Vorniks;

/// <summary>One pass over a table of contents, a pack at a time.</summary>
sealed class DownloadUtility(DLCManager owner, string folder)
{
    public IEnumerator<Wait> Download(IReadOnlyList<CSVData> data)
    {
        List<DLCEntry> newEntries = [.. DLCEntry.FromRows(data)];
        foreach (var newEntry in newEntries)
        {
            if (owner.entries.Find(entry => entry.packName == newEntry.packName) is not { } known)
            {
                yield return Wait.For(newEntry.Download(folder));
                // Also when it failed: the index keeps it for the next pass.
                owner.OnPackLoaded(newEntry);
            }
            else if (known.ShouldUpdate(newEntry)) known.UpdateFrom(newEntry);
            else if (!known.isAvailable)
            {
                // The table may have corrected the checksum that the last try failed on.
                if (known.bundle == null) known.checksum = newEntry.checksum;
                yield return Wait.For(known.Download(folder));
            }
        }
        DoOrphanCheck(newEntries);
    }

    /// <summary>What an orphan has brought stays in the game until the next reload.</summary>
    void DoOrphanCheck(List<DLCEntry> newEntries)
    {
        var orphans = owner.entries.FindAll(entry => !newEntries.Exists(listed => listed.packName == entry.packName));
        if (orphans.Count > 0) Log.Info($"[DLCManager] Will clear {orphans.Count} orphan DLC packs.");
        foreach (var orphan in orphans)
        {
            Log.Info("[DLCManager] Orphan pack: " + orphan.packName);
            owner.entries.Remove(orphan);
        }
    }
}
