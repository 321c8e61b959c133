namespace Vorniks;

/// <summary>Goes through a table of contents once, and downloads missing packs one at a time.</summary>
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
                // Added even if the download failed, so that the index lists the pack and the next sync tries again.
                owner.OnPackLoaded(newEntry);
            }
            else if (known.ShouldUpdate(newEntry)) known.UpdateFrom(newEntry);
            else if (!known.isAvailable)
            {
                // The last download may have failed because of a wrong checksum in the table, which may be corrected by now.
                if (known.bundle == null) known.checksum = newEntry.checksum;
                yield return Wait.For(known.Download(folder));
            }
        }
        DoOrphanCheck(newEntries);
    }

    /// <summary>Forgets the packs that the table no longer lists. Their assets stay in the game until the next reload.</summary>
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
