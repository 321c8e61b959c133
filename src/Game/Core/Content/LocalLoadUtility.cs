/*
 * Starts one routine per available pack and one for the time limit, and reports through
 * fullDownloadDone: true once the last pack is in, false if time runs out first.
 */
namespace Vorniks;

/// <summary>
/// Loads the cached packs in parallel while the game boots. Packs that are not loaded in time are left to the first sync.
/// </summary>
sealed class LocalLoadUtility
{
    const double Timeout = 3;

    readonly Dictionary<string, Routine?> activeLoads = [];
    readonly DLCManager owner;
    readonly Action<bool> fullDownloadDone;
    readonly Routine? timeoutTracker;

    public LocalLoadUtility(DLCManager owner, IReadOnlyList<CSVData> data, Action<bool> fullDownloadDone)
    {
        (this.owner, this.fullDownloadDone) = (owner, fullDownloadDone);
        // Loads are tracked by pack name, so a repeated name would overwrite the first routine's
        // entry. The first row with a name wins.
        foreach (var entry in DLCEntry.FromRows(data).Where(entry => entry.isAvailable).DistinctBy(entry => entry.packName))
            activeLoads[entry.packName] = owner.StartRoutine(entry.Load(OnPackDownloaded));
        timeoutTracker = owner.StartRoutine(CountTimeout());
    }

    void OnPackDownloaded(DLCEntry entry)
    {
        activeLoads.Remove(entry.packName);
        owner.OnPackLoaded(entry);
        // With three packs the count goes 2, 1, 0, so only the third reports.
        if (activeLoads.Count > 0) return;
        timeoutTracker?.Stop();
        fullDownloadDone(true);
    }

    IEnumerator<Wait> CountTimeout()
    {
        yield return Wait.Seconds(Timeout);
        Log.Warning($"[DLCManager] ParallelDownloadUtility pruned operation because it exceed given timeout ({Timeout})");
        // Stopped before reporting, so that no late pack reports again. Packs that finished
        // earlier stay with the owner.
        foreach (var load in activeLoads.Values) load?.Stop();
        fullDownloadDone(false);
    }
}
