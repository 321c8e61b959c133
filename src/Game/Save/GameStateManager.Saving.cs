using System.Buffers;

namespace Vorniks;

// When and how the game is saved. All buffers serve again, so that saving never brings on a collection.
partial class GameStateManager
{
    static readonly TimeSpan Throttle = TimeSpan.FromSeconds(40);

    readonly SaveFields draft = new();
    readonly Dictionary<int, SaveWriter> lastGoodSections = [];
    readonly ArrayBufferWriter<byte> packed = new(1 << 16);

    /// <summary>Of the last save, or the first request for one. Not a date: a clock that is set back must not stop the saving.</summary>
    public TimeSpan? lastSaveUptime { get; private set; }

    bool MaySave => isLoaded && Game.prestigeCharacter is not { IsPlaying: true }
        && (Cheats.Instance.testRun || !Simulation.IsOn && Shared.Find<GameplayScene>() is not { Loading: true });

    /// <param name="forceRemoteSave">The cloud gets its copy however recent its last one is.</param>
    public void SaveToFile(bool forceRemoteSave)
    {
        if (!MaySave) return;
        lastSaveUptime = Clock.Uptime;
        var data = StoredGameState().Span;
        saveRoller.Save(data);
        if (Simulation.IsOn) return;
        if (Cloud.Enabled) Cloud.Save(data, forceRemoteSave, overrideRemoteSave: false);
        Analytics.UpdatePlayerProperties();
    }

    /// <summary>For what must not be lost. A simulation has no disk, and so nothing to wait for.</summary>
    /// <returns>Whether the game, as it is now, is on the disk.</returns>
    public bool SaveAndWait()
    {
        if (!MaySave) return Simulation.IsOn;
        SaveToFile(false);
        return saveRoller.WaitForWriter();
    }

    /// <summary>For what happens often. The first request only starts the waiting time, and any save starts it anew.</summary>
    public void SaveToFileWithMaxFrequency()
    {
        if (!MaySave) return;
        var now = Clock.Uptime;
        if (lastSaveUptime == null) Resources.ReadAhead(SaveRehearsal.Run);
        if ((now - (lastSaveUptime ??= now)).Duration() >= Throttle) SaveToFile(false);
    }

    /// <summary>The game as a file holds it. It lasts until the next save.</summary>
    public Memory<byte> StoredGameState()
    {
        var data = SaveGameState();
        Scramble(data.Span, ScrambleKey);
        return data;
    }

    /// <summary>
    /// Grants what is on its way, and writes every section. One that fails keeps its last good values, and stops no other.
    /// </summary>
    /// <returns>The packed map, which lasts until the next save.</returns>
    public Memory<byte> SaveGameState()
    {
        Bonuses.GrantAllBonusObjects();
        for (var i = 0; i < Sections.Length; i++)
        {
            if (TrySave(Sections[i]) is not { } entries) continue;
            if (!lastGoodSections.TryGetValue(i, out var kept)) lastGoodSections[i] = kept = new();
            kept.CopyFrom(entries);
        }
        var whole = SavePacking.Pack(lastGoodSections.Values, packed);
        if (lastGoodSections.Count == Sections.Length) return whole;

        // A section has failed ever since the load, so its last good values are the loaded ones.
        var map = SavePacking.Unpack(whole);
        map.AddMissing(gameData ?? []);
        return SavePacking.Pack(map);
    }

    SaveWriter? TrySave(Action<SaveFields> section)
    {
        try
        {
            return draft.Record(section, (save, keep) => keep(save));
        }
        catch (Exception fault)
        {
            Log.Error("A section could not be saved, and keeps its last values", fault);
            return null;
        }
    }
}
