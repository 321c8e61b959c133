namespace Vorniks;

// Checks every two hours whether the table of contents has changed, and downloads the packs that are missing.
partial class DLCManager
{
    const long MaxDownloadSize = 5_242_880;
    const double SyncPeriod = 7200, FirstRetry = 30;

    DateTime lastSync;
    double pause;
    double retryPause = FirstRetry;

    protected override void OnFrame(float seconds)
    {
        if (dlcFolderRef == null || syncing || WallTimer.Since(ref lastSync).TotalSeconds <= pause) return;
        if (Network.hasInternet) StartRoutine(Sync(dlcFolderRef));
    }

    IEnumerator<Wait> Sync(string folder)
    {
        // Prepare for a failure: after each one, the pause before the next try gets twice as long. If the sync succeeds, Rest sets the
        // usual pause.
        syncing = true;
        pause = retryPause;
        retryPause = Math.Min(retryPause * 2, SyncPeriod);
        try
        {
            var stamp = Shared.Get<ICloudFiles>().GetUpdateTime(folder + TocPath);
            yield return Wait.For(stamp);
            if (!stamp.IsCompletedSuccessfully) yield break;

            // The saved game keeps the time stamp as a double, which loses the last digits, so doubles are compared.
            var isKnown = (double)stamp.Result.ToBinary() == lastModified.ToBinary();
            yield return Wait.For(isKnown ? SyncWithIndex(folder) : SyncWithNewTable(folder, stamp.Result));
        }
        finally
        {
            (syncing, lastSync) = (false, Clock.UtcNow);
        }
    }

    IEnumerator<Wait> SyncWithIndex(string folder)
    {
        if (LoadToCFile() is { } rows)
        {
            yield return Wait.For(new DownloadUtility(this, folder).Download(rows));
            FlushToC();
        }
        else Log.Error("[DLCManager] No ToC data saved locally, although timestamp is valid.");
        Rest();
    }

    IEnumerator<Wait> SyncWithNewTable(string folder, DateTime stamp)
    {
        cachedTimeStamp = stamp;
        var table = Shared.Get<ICloudFiles>().GetBytes(folder + TocPath, MaxDownloadSize);
        yield return Wait.For(table);
        if (!table.IsCompletedSuccessfully || ParseRemoteToC(table.Result) is not { } rows) yield break;

        yield return Wait.For(new DownloadUtility(this, folder).Download(rows));
        if (FlushToC()) lastModified = cachedTimeStamp;
        Rest();
    }

    void Rest() => (pause, retryPause) = (SyncPeriod, FirstRetry);

    static IReadOnlyList<CSVData>? ParseRemoteToC(byte[] bytes)
    {
        try
        {
            return ParseToC(bytes, TocPath);
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[DLCManager] Failed to parse remote ToC: " + fault.Message);
            return null;
        }
    }
}
