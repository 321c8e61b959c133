namespace Vorniks;

// From the files to the managers.
partial class GameStateManager
{
    /// <summary>There are files, and none of them can be read. A new game needs the player's consent.</summary>
    public bool IsUnreadable { get; private set; }

    /// <summary>The keys of what the player has yet to be told about his files. A power cut can damage several.</summary>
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

    /// <summary>Hands the map in memory to every manager; without one a new game begins.</summary>
    /// <exception cref="NewerSaveException">Nothing was applied.</exception>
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

    /// <summary>False when the section had to come from an older save or, failing that, is only there up to its fault.</summary>
    bool LoadGuarded(Action<SaveFields> section)
    {
        var newest = gameData ?? [];
        if (TryLoad(section, newest)) return true;
        if (saveRoller.LoadOlder().Any(older => TryLoad(section, SavePacking.Unpack(older)))) return false;

        // A section that fails on its defaults too is a fault of ours, and the start must end before anything is saved.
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

/// <summary>A later version of the game wrote the save; this one would lose what it does not know of.</summary>
public sealed class NewerSaveException() : Exception("Newer save in older version");
