using static Vorniks.CurrentMode;

namespace Vorniks;

// The start of a level, and the ways in which it ends without a win.
partial class GameplayScene
{
    /// <summary>From its fall until it opens.</summary>
    public AlienChest? alienChest;

    AlienChest? preparedAlienChest;

    /// <summary>Prepares stage and HUD, at every start of a level.</summary>
    public void InitializeScene()
    {
        var game = GameManager.Instance;
        LoadBackground();
        FitStageToMode();
        if (IsDuel) game.hero.heroUpdateBlocked = false;
        if (!game.hero.heroUpdateBlocked) PrepareHeroAndPet(game.hero);
        monsterHealthBarParent.Active = false;
        GameplayPaused = blockBLupdate = false;

        if (!game.StartGameTutorialInProgress)
        {
            if (IsDuel) game.currentLevel?.LoadCurrentMonster();
            else ShowLevelText(false, false);
        }
        if (IsFugitive && TutorialManager.Instance.TutorialPending(Lesson.Fugitive))
            NotificationCenter.PostNotification("fugitiveShown", this);

        tutorialPointer.Hide();
        bossText.Hide();
        InitElementBox();
        UpdateIdleModeMarker();
        ShowRules(game);
        oldArenaScore = oldDisplayLevel = -1;
        UpdateProgressLabel(game);
        CheckJumpToBossMessage();
        NewsManager.Instance.RefreshNewsButton(false);
        game.AutoPlay();
        AchievementManager.Instance.CheckForceRecheckAchievements();
    }

    public AlienChest GetAlienChest()
    {
        var chest = preparedAlienChest.IsAlive() && !preparedAlienChest.Object.Active ? preparedAlienChest : NewAlienChest();
        chest.Object.Active = true;
        return chest;
    }

    // With a change of monsters, so that the frame in which it falls has nothing to build.
    void PrepareAlienChest()
    {
        if (!preparedAlienChest.IsAlive()) (preparedAlienChest = NewAlienChest()).Object.Active = false;
    }

    AlienChest NewAlienChest() => Templates.Instantiate<AlienChest>(contentRoot.Object);

    void PrepareHeroAndPet(Hero hero)
    {
        InventoryManager.Instance.UpdateCurrentObjectsAccordingToGameMode(true, true);
        hero.InitGraphicalObjects();
        ReloadPet();
        hero.UpdateAbilitiesScale();
    }

    public static void LevelFailed()
    {
        var game = GameManager.Instance;
        switch (Mode)
        {
            case GameMode.SpecialEvent:
                game.currentLevel?.CleanupLevel();
                game.UpdateMonsterIndexForCurrentGameType(0);
                game.PlaySinglePlayer();
                RetentionScreen.Spawn(true);
                break;
            case GameMode.BossChallenge:
                game.LeaveBossChallenge();
                break;
            default:
                game.RetryLevel();
                Instance.levelText.TellOfDefeat();
                break;
        }
    }

    /// <summary>The arena and the fugitive need the server and a true clock. Without them the player is told, and sent home.</summary>
    bool MayPlayOn(GameMode mode)
    {
        if (mode is not (GameMode.Tournament or GameMode.SpecialEvent)) return true;
        var network = NetworkWatcher.Instance;
        var (title, text) = mode switch
        {
            GameMode.Tournament when IsArenaOutOfReach => ("CONNECTION_ERROR_SHORT", "ARENA_CONNECTION_ERROR"),
            GameMode.Tournament when network.IsTimeTampered() => ("TIME_ERROR", "MODIFY_TIME"),
            GameMode.SpecialEvent when !network.hasInternet => ("ERROR", "FEATURE_LOCKED_NETWORK"),
            GameMode.SpecialEvent when network.IsTimeTampered() => ("TIME_ERROR", "FEATURE_LOCKED_TAMPERED"),
            _ => (null, ""),
        };
        if (title == null) return true;
        ShowInfo(title, text, mode == GameMode.Tournament ? ConfirmationWindowClosed : ConfirmationWindowClosedTimeErrorGoToSinglePlayer);
        return false;
    }

    static void ConfirmationWindowClosed(bool optionYESChosen) =>
        LeaveUnlessMended(GameMode.Tournament, MultiplayerManager.Instance.isConnectionEstablished);

    static void ConfirmationWindowClosedTimeErrorGoToSinglePlayer(bool optionYESChosen) =>
        LeaveUnlessMended(GameMode.SpecialEvent, NetworkWatcher.Instance.hasInternet);

    static void LeaveUnlessMended(GameMode mode, bool isConnected)
    {
        var game = GameManager.Instance;
        if (Mode == mode && (!isConnected || NetworkWatcher.Instance.IsTimeTampered())) game.PlaySinglePlayer();
    }
}
