namespace Vorniks;

// When and how the game is saved.
partial class GameStateManager
{
    static readonly TimeSpan Throttle = TimeSpan.FromSeconds(40);

    readonly Dictionary<int, SaveMap> lastGoodSections = [];

    /// <summary>Of the last save, or the first request for one. Not a date: a clock that is set back must not stop the saving.</summary>
    TimeSpan? lastSaveUptime;

    bool MaySave => isLoaded && !Simulation.IsOn && (Cheats.Instance.testRun || Shared.Find<GameplayScene>() is not { Loading: true });

    /// <param name="forceRemoteSave">The cloud gets its copy however recent its last one is.</param>
    public void SaveToFile(bool forceRemoteSave)
    {
        if (!MaySave) return;
        lastSaveUptime = Clock.Uptime;

        // The map shares nothing with the managers, so packing is left to the writer unless the cloud needs the bytes now.
        var (map, key) = (SaveGameState(), ScrambleKey);
        var data = new Lazy<byte[]>(() => Scramble(SavePacking.Pack(map), key));
        saveRoller.Save(data);
        if (Cheats.Instance.testRun) return;
        if (CloudSaveManager.Instance is { Enabled: true } cloud) cloud.Save(data.Value, forceRemoteSave, overrideRemoteSave: false);
        AnalyticsManager.Instance.UpdatePlayerProperties();
    }

    /// <summary>For what happens often. The first request only starts the waiting time, and any save starts it anew.</summary>
    public void SaveToFileWithMaxFrequency()
    {
        if (!MaySave) return;
        var now = Clock.Uptime;
        if (lastSaveUptime == null) Resources.ReadAhead(SaveRehearsal.Run);
        if ((now - (lastSaveUptime ??= now)).Duration() >= Throttle) SaveToFile(false);
    }

    /// <summary>Writes every section into a new map. One that fails keeps its last good values, and stops no other.</summary>
    public SaveMap SaveGameState()
    {
        var whole = new SaveMap { { VersionKey, Device.AppVersion } };
        List<SaveMap> standIns = [];
        for (var i = 0; i < Sections.Length; i++)
        {
            if (TrySave(Sections[i]) is { } values) whole.SetAll(lastGoodSections[i] = values);
            else standIns.Add(lastGoodSections.GetValueOrDefault(i) ?? gameData ?? []);
        }
        foreach (var values in standIns) whole.AddMissing(values);
        return whole;
    }

    static SaveMap? TrySave(Action<SaveFields> section)
    {
        try
        {
            SaveMap values = [];
            section(new(values, isLoading: false));
            return values;
        }
        catch (Exception fault)
        {
            Log.Error("A section could not be saved, and keeps its last values", fault);
            return null;
        }
    }
}
