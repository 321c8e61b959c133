using System.Buffers;

namespace Vorniks;

// When and how the game is saved. All buffers are reused, so that saving does not trigger a garbage collection.
partial class GameStateManager
{
    static readonly TimeSpan Throttle = TimeSpan.FromSeconds(40);

    readonly SaveFields draft = new();
    readonly Dictionary<int, SaveWriter> lastGoodSections = [];
    readonly ArrayBufferWriter<byte> packed = new(1 << 16);

    /// <summary>
    /// The uptime at the last save or, before the first save, at the first call of <see cref="SaveToFileWithMaxFrequency"/>. It is not a
    /// date, because setting the clock back must not stop the saving.
    /// </summary>
    public TimeSpan? lastSaveUptime { get; private set; }

    bool MaySave => isLoaded && Game.prestigeCharacter is not { IsPlaying: true }
        && (Cheats.Instance.testRun || !Simulation.IsOn && Shared.Find<GameplayScene>() is not { Loading: true });

    /// <param name="forceRemoteSave">True to send a copy to the cloud even if the last one is recent.</param>
    public void SaveToFile(bool forceRemoteSave)
    {
        if (!MaySave) return;
        lastSaveUptime = Clock.Uptime;
        var data = StoredGameState().Span;
        // The preferences hold the player's identity on other servers. If the disk has refused them before, this tries again.
        Preferences.Save();
        saveRoller.Save(data);
        if (Simulation.IsOn) return;
        if (Cloud.Enabled) Cloud.Save(data, forceRemoteSave, overrideRemoteSave: false);
        Analytics.UpdatePlayerProperties();
    }

    /// <summary>Saves the game, and waits until it is on the disk. For changes that must not be lost.</summary>
    /// <returns>True if the current state of the game is on the disk. Also true in a simulation, which usually saves nothing.</returns>
    public bool SaveAndWait()
    {
        if (!MaySave) return Simulation.IsOn;
        SaveToFile(false);
        return saveRoller.WaitForWriter();
    }

    /// <summary>
    /// For frequent events: saves only if the last save was long enough ago. The first call just starts the waiting time.
    /// </summary>
    public void SaveToFileWithMaxFrequency()
    {
        if (!MaySave) return;
        var now = Clock.Uptime;
        if (lastSaveUptime == null) Resources.ReadAhead(SaveRehearsal.Run);
        if ((now - (lastSaveUptime ??= now)).Duration() >= Throttle) SaveToFile(false);
    }

    /// <summary>The current game in the format of a save file. The next save reuses the memory.</summary>
    public Memory<byte> StoredGameState()
    {
        var data = SaveGameState();
        Scramble(data.Span, ScrambleKey);
        return data;
    }

    /// <summary>
    /// Grants the rewards that are still on the battlefield, and packs every section. A section that fails keeps its last good values, and
    /// does not affect the others.
    /// </summary>
    /// <returns>The packed map. The next save reuses the memory.</returns>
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

        // A section has failed in every save since the game was loaded, so its last good values are the loaded ones.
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
