namespace Vorniks;

// Changing to another game without leaving the program.
partial class GameStateManager
{
    /// <summary>Makes a downloaded save the newest and starts anew from it. When this throws, the running game goes on untouched.</summary>
    /// <param name="data">As it is stored.</param>
    /// <exception cref="InvalidDataException">It is no saved game.</exception>
    /// <exception cref="IOException">The disk refused it.</exception>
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

    /// <summary>Starts over as a new player with a new online identity: the least valid save leaves everything at its default.</summary>
    public void ResetGameState()
    {
        WriteAsNewest(new SaveMap { { VersionKey, Device.AppVersion }, { "bountyLevel", 0 } });
        ReloadGame();
    }

    /// <summary>Drops the managers and boots again from the newest file. What has not been saved is gone.</summary>
    public static void ReloadGame()
    {
        Instance.isLoaded = false;
        Scene.MarkLoadingStart();
        // Between two steps, and the scene first: none of its parts may meet a manager that is new and empty.
        World.Current.Post(() =>
        {
            Scenes.Unload();
            DropManagers();
            Scenes.Load(GameplayScene.Path);
        });
    }

    byte[] WriteAsNewest(SaveMap map)
    {
        // Whatever it says itself: a copy from one server's cloud must not speak for another server.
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
