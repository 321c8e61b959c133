namespace Vorniks;

// Replaces the running game with another one, without closing the program.
partial class GameStateManager
{
    /// <summary>
    /// Writes a downloaded save as the newest one, and restarts the game from it. If this throws, the running game continues unchanged.
    /// </summary>
    /// <param name="data">Scrambled, as in a file.</param>
    /// <exception cref="InvalidDataException">The data is not a saved game.</exception>
    /// <exception cref="IOException">The save could not be written.</exception>
    public void OverrideAndLoadGameData(byte[] data)
    {
        var map = SavePacking.Unpack(EncodeData(data));
        if (!GameSaveRoller.IsValid(map)) throw new InvalidDataException("The downloaded file is no saved game.");
        map.Add("device_id", KestruneSDK.Instance.Ksdid);
        map.Add("device_name", KSDeviceInfo.DeviceModel);
        var stored = WriteAsNewest(map);
        if (!Simulation.IsOn) Cloud.Save(stored, ignoreTimer: true, overrideRemoteSave: true);
        ReloadGame();
    }

    /// <summary>
    /// Starts over as a new player with a new online identity. The save written for that has only the fields that make it valid, so
    /// everything else gets its default value.
    /// </summary>
    public void ResetGameState()
    {
        WriteAsNewest(new SaveMap { { VersionKey, Device.AppVersion }, { "bountyLevel", 0 } });
        ReloadGame();
    }

    /// <summary>Drops the managers, and starts the game again from the newest file. Unsaved progress is lost.</summary>
    public static void ReloadGame()
    {
        Instance.isLoaded = false;
        Scene.MarkLoadingStart();
        // This runs between two steps, and unloads the scene first, so that no part of the scene meets a new, empty manager.
        World.Current.Post(() =>
        {
            Scenes.Unload();
            DropManagers();
            Scenes.Load(GameplayScene.Path);
        });
    }

    byte[] WriteAsNewest(SaveMap map)
    {
        // A copy from the cloud may name another server. Loading it would then overwrite the values that are stored for that server, so the
        // current server's name replaces it.
        map.Add(ServerKey, RequestWrapper.Server);
        map.Add(GameSaveRoller.NumberKey, saveRoller.NextNumber());
        var stored = EncodeData(SavePacking.Pack(map));
        saveRoller.Save(stored);
        return saveRoller.WaitForWriter() ? stored : throw new IOException("The saved game could not be written.");
    }

    static void DropManagers()
    {
        DLCManager.Instance.UnloadAllResources();
        Manager.DropAllForReload();
        DLCManager.ResetInstance();
        Store.CleanupForCloudSaveLoad();
        Achievements.forceRecheck = true;
    }
}
