namespace Vorniks;

// Loads the saved game from its files into the managers.
partial class GameStateManager
{
    /// <summary>True if there are save files, but none can be read. The player is then asked before a new game begins.</summary>
    public bool IsUnreadable { get; private set; }

    /// <summary>
    /// The text keys of messages about the player's files that are still to be shown. There may be several, because a power cut can damage
    /// several files.
    /// </summary>
    public Queue<string> PendingNotices { get; } = [];

    public void LoadMultiplayerIdFromFile()
    {
        LoadSaveFileToMemory();
        LoadMultiplayerUserId();
    }

    public void LoadSaveFileToMemory()
    {
        gameData = saveRoller.Load(decoded: true) is { } data ? SavePacking.Unpack(data) : null;
        if (gameData != null) FollowToServer(gameData);
        IsUnreadable = gameData == null && saveRoller.MetDamage;
        if (gameData == null || !saveRoller.MetDamage) return;
        saveRoller.KeepDamagedAside();
        PendingNotices.Enqueue("SAVE_DAMAGED");
    }

    public void GiveUpUnreadableSave()
    {
        saveRoller.KeepDamagedAside();
        IsUnreadable = false;
    }

    /// <summary>Loads all managers from the map in memory; if there is none, a new game begins.</summary>
    /// <exception cref="NewerSaveException">A newer version of the game wrote the save. None of it was loaded.</exception>
    public void LoadGameState(bool loadUserID)
    {
        isLoaded = false;
        Game.currentLevel?.CleanupLevel();
        Events.currentEvent = null;
        if (IsNewer(CommonUtils.CompareVersions(Remote.GetVariable<string>("maxVersionToCheck")))
            && gameData?.Get(VersionKey) is { IsString: true } version && IsNewer(CommonUtils.CompareVersions(version.AsString())))
            throw new NewerSaveException();

        if (loadUserID) LoadMultiplayerUserId();
        var isWhole = true;
        foreach (var section in Sections) isWhole &= LoadGuarded(section);
        if (!isWhole)
        {
            saveRoller.KeepCopyOfLoaded();
            PendingNotices.Enqueue("SAVE_PARTLY_DAMAGED");
        }
        lastGoodSections.Clear();
        isLoaded = !IsUnreadable;
    }

    public void LoadMultiplayerUserId()
    {
        var (id, token) = ("", "");
        LoadGuarded(save => (id, token) = (save.Read("userID", ""), save.Read("userToken", "")));
        if (id == "") (id, token) = (Guid.NewGuid().ToString(), "");
        Arena.userID = id;
        Arena.userToken = token == "" ? CommonUtils.MakeSecret() : token;
    }

    static bool IsNewer(CommonUtils.VersionCompareResult result) => result == CommonUtils.VersionCompareResult.Newer;

    /// <summary>
    /// Loads a section, and returns true if it is undamaged. A damaged one is loaded from an older save or, if there is none, up to the
    /// damaged place.
    /// </summary>
    bool LoadGuarded(Action<SaveFields> section)
    {
        var newest = gameData ?? [];
        if (TryLoad(section, newest)) return true;
        if (saveRoller.LoadOlder().Any(older => TryLoad(section, SavePacking.Unpack(older)))) return false;

        // If even the default values cannot be loaded, the game has a bug, and this exception must end the start before anything is saved.
        section(new([]));
        TryLoad(section, newest);
        return false;
    }

    static bool TryLoad(Action<SaveFields> section, SaveMap from)
    {
        try
        {
            section(new(from));
            return true;
        }
        catch (Exception fault)
        {
            ExceptionHook.Report($"Failed to load a section: {fault}", fault);
            return false;
        }
    }
}

/// <summary>Thrown if a newer version of the game wrote the save: this version would lose everything that it does not know.</summary>
public sealed class NewerSaveException() : Exception("Newer save in older version");
