namespace Vorniks;

/// <summary>
/// Keeps a copy of the saved game in the cloud. This must never lose a game: nothing is uploaded before the remote copy is known. Unless
/// that copy is clearly an older state of this game, the player decides which one to keep, and the other one is set aside in a file.
/// </summary>
public sealed class CloudSaveManager : Manager<CloudSaveManager>
{
    const int minWaitSaveTime = 120;

    /// <summary>When the last upload was started. Clear this to have the next save uploaded.</summary>
    public DateTime lastSaveTimeStamp;

    public DateTime lastLogout;
    public bool promptShown1, promptShown2;

    string? typedCode;

    /// <summary>True while the player has to choose between two games. Until then, the remote copy must stay as it is.</summary>
    bool hasConflict;

    public bool Enabled { get; set; }
    public bool Available { get; private set; }
    public bool IsLoggedIn => Provider.IsLoggedIn;
    public byte[]? RemoteData => Provider.GetRemoteSave();

    /// <inheritdoc cref="ICloudSaveProvider.UserId"/>
    public string? UserId => Provider.UserId;

    /// <inheritdoc cref="ICloudSaveProvider.Code"/>
    public string? Code => Provider.Code;

    /// <inheritdoc cref="ICloudSaveProvider.IsOnThisComputer"/>
    public bool IsOnThisComputer => Provider.IsOnThisComputer;

    protected override bool OutlivesReload => true;

    static ICloudSaveProvider Provider => Shared.Get<ICloudSaveProvider>();

    bool IsOn => Enabled && IsLoggedIn;

    public void Init() => (Available, hasConflict) = (Provider.Init(), false);

    /// <summary>Makes the next <see cref="Login"/> sign in to the account with this code instead of this computer's own.</summary>
    public void UseCode(string? code) => typedCode = code;

    public void Login()
    {
        var (code, knownCode) = (typedCode, Code);
        typedCode = null;
        if (IsLoggedIn) return;
        Provider.Login(code, () => OnLoggedIn(isNewCode: code == null && Code != knownCode), OnSignedOutUnasked);
    }

    public void Logout(bool updateLastLogout)
    {
        Provider.Logout();
        hasConflict = false;
        NotificationCenter.PostNotification("cloudLogin", this);
        if (updateLastLogout) lastLogout = Clock.Now;
    }

    public void Fetch()
    {
        if (IsOn && !hasConflict) Compare(thenUpload: null);
    }

    /// <param name="overrideRemoteSave">True to replace the remote copy at once, without comparing.</param>
    public void Save(ReadOnlySpan<byte> data, bool ignoreTimer, bool overrideRemoteSave)
    {
        if (!IsOn || hasConflict && !overrideRemoteSave) return;
        if (!overrideRemoteSave && !ignoreTimer && WallTimer.Since(ref lastSaveTimeStamp).TotalSeconds <= minWaitSaveTime) return;
        lastSaveTimeStamp = Clock.Now;
        var copy = data.ToArray();
        if (overrideRemoteSave)
        {
            Provider.OverrideRemoteSave(copy);
            Provider.SaveFile(copy);
        }
        // A minimised game does not run, so it cannot wait for a download. It compares with the last copy that it knows. If another
        // computer has replaced that copy, the upload is refused.
        else if (World.Current.IsPaused && RemoteData != null && !RemoteSaveIsBetter()) Provider.SaveFile(copy);
        else Compare(thenUpload: copy);
    }

    /// <summary>Restarts the game from the remote copy. If that fails, the current game goes on and the player is told.</summary>
    public void OverrideLocalSave()
    {
        if (!IsOn || RemoteData is not { Length: > 0 } remote) return;
        Resolve(() =>
        {
            GameSaveRoller.KeepAside("given-up-here", CurrentGame());
            Saves.OverrideAndLoadGameData(remote);
        });
    }

    public void OverrideRemoteSave()
    {
        if (!IsOn) return;
        Resolve(() =>
        {
            var local = CurrentGame();
            if (RemoteData is { Length: > 0 } remote) GameSaveRoller.KeepAside("given-up-in-cloud", remote);
            lastSaveTimeStamp = Clock.Now;
            Provider.SaveFile(local);
        });
    }

    public SaveInfo GetRemoteSaveDetails() => SaveInfo.Of(RemoteData);

    /// <summary>True if the player has to be asked before the remote copy is replaced.</summary>
    public bool RemoteSaveIsBetter()
    {
        if (!IsOn) return false;
        var remote = GetRemoteSaveDetails();
        if (remote.isUnreadable || remote.IsOfNewerVersion) return true;
        if (remote.deviceId is not (null or SaveInfo.UnknownDevice) && remote.deviceId != KestruneSDK.Instance.Ksdid) return true;
        var local = (Game.evolutionStage, Game.stageResetCount, Game.BountyLevel, (long)Arena.arenaPoints);
        return (remote.stage, remote.restarts, remote.level, remote.cups).CompareTo(local) > 0;
    }

    static byte[] CurrentGame() => GameStateManager.EncodeData(Saves.SaveGameState().ToArray());

    void OnLoggedIn(bool isNewCode)
    {
        // Starts the upload before the observers of "cloudLogin" ask for the remote copy.
        Saves.SaveToFile(forceRemoteSave: true);
        NotificationCenter.PostNotification("cloudLogin", this);
        if (isNewCode && !IsOnThisComputer) NotificationCenter.PostNotification("cloudAccountMade", this);
    }

    void OnSignedOutUnasked() => NotificationCenter.PostNotification("cloudLoginCancelled", this);

    void Compare(byte[]? thenUpload)
    {
        var scene = Shared.Find<GameplayScene>();
        Provider.Fetch(isKnown =>
        {
            // After a reload, this would compare and upload a game that is no longer being played.
            if (!scene.IsAlive() || scene.Loading || hasConflict) return;
            if (!IsLoggedIn) OnSignedOutUnasked();
            if (!isKnown) return;
            hasConflict = RemoteSaveIsBetter();
            if (hasConflict) NotificationCenter.PostNotification("cloudSaveConflict", this);
            else if (thenUpload != null) Provider.SaveFile(thenUpload);
        });
    }

    void Resolve(Action choice)
    {
        hasConflict = false;
        try
        {
            choice();
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            ExceptionHook.Report($"Failed to settle a cloud save conflict: {fault}", fault);
            Scene.ShowInfo("CLOUD_SAVE_TITLE", "CLOUD_SAVE_UNCHANGED");
        }
    }
}
