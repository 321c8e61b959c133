namespace Vorniks;

/// <summary>Keeps the content packs of this device in step with the table of contents in cloud storage.</summary>
public sealed partial class DLCManager : Component
{
    const string TocPath = "ToC.csv";

    /// <summary>The update time of the table of contents that was last synced successfully. Kept in the saved game.</summary>
    public DateTime lastModified;

    /// <summary>The update time of the table of contents that was last requested.</summary>
    public DateTime cachedTimeStamp;

    bool syncing;

    public static DLCManager Instance
    {
        get
        {
            var manager = Shared.Get<DLCManager>();
            manager.Enabled = true;
            return manager;
        }
    }

    /// <summary>In the order in which the packs were added.</summary>
    public List<DLCEntry> entries { get; } = [];

    /// <summary>The address of the content folder; nothing is synced until <see cref="Initialize"/> has set it.</summary>
    public string? dlcFolderRef { get; private set; }

    /// <summary>Puts a new manager on the same object, which outlives a reload. Also drops the pictures and texts of the packs.</summary>
    public static void ResetInstance()
    {
        if (Shared.Find<DLCManager>() is not { } manager) return;
        var carrier = manager.Object;
        manager.Remove();
        LoadedPacks.Clear();
        Locale.LoadLocale();
        carrier.AddComponent<DLCManager>();
    }

    public static string GetPlatformString() => OperatingSystem.IsMacOS() ? "iOS" : OperatingSystem.IsWindows() ? "AndroidETC2" : "";

    public void Initialize()
    {
        if (CommonUtils.GetString(CommonUtils.BetaBuild ? "frbbeta" : "frb") is { } bucket && Shared.Find<ICloudFiles>() != null)
            dlcFolderRef = $"{bucket}/dlc/{GetPlatformString()}/";
        else ExceptionHook.Report("[DLCManager] Cannot initialize: ");
    }

    /// <summary>Loads the packs that are already cached on this device. Ends after three seconds at the latest.</summary>
    public IEnumerator<Wait> InitialLoad()
    {
        if (LoadToCFile() is not { } rows) yield break;
        syncing = true;
        _ = new LocalLoadUtility(this, rows, loaded =>
        {
            if (loaded) Log.Info("[DLCManager] Successfully loaded DLC packs.");
            else Log.Warning("[DLCManager] Failed to load DLC packs.");
            syncing = false;
        });
        yield return Wait.Until(() => !syncing);
    }

    public void OnPackLoaded(DLCEntry pack)
    {
        if (entries.Contains(pack)) Log.Warning("[DLCManager] Pack loaded, but it was already present.");
        else entries.Add(pack);
    }

    public void UnloadAllResources() => entries.ForEach(entry => entry.UnloadResources());

    protected override void OnCreated() => Shared.Set(this);
}
