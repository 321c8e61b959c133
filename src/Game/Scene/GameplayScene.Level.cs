using static Vorniks.CurrentMode;

namespace Vorniks;

// The start of a level, and the ways in which it ends without a win.
partial class GameplayScene
{
    /// <summary>The alien's chest from its fall until it opens; otherwise null.</summary>
    public AlienChest? alienChest;

    AlienChest? preparedAlienChest;

    /// <summary>Prepares the stage and the HUD whenever a level starts.</summary>
    public void InitializeScene()
    {
        LoadBackground();
        FitStageToMode();
        if (IsDuel) Game.hero.heroUpdateBlocked = false;
        if (!Game.hero.heroUpdateBlocked) PrepareHeroAndPet(Game.hero);
        monsterHealthBarParent.Active = false;
        GameplayPaused = blockBLupdate = false;

        if (!Game.StartGameTutorialInProgress)
        {
            if (IsDuel) Game.currentLevel?.LoadCurrentMonster();
            else ShowLevelText(false, false);
        }
        if (IsFugitive && Tutorials.TutorialPending(Lesson.Fugitive)) NotificationCenter.PostNotification("fugitiveShown", this);

        tutorialPointer.Hide();
        bossText.Hide();
        InitElementBox();
        UpdateIdleModeMarker();
        ShowRules();
        oldArenaScore = oldDisplayLevel = -1;
        UpdateProgressLabel();
        CheckJumpToBossMessage();
        News.RefreshNewsButton(false);
        Game.AutoPlay();
        Achievements.CheckForceRecheckAchievements();
    }

    public AlienChest GetAlienChest()
    {
        var chest = preparedAlienChest.IsAlive() && !preparedAlienChest.Object.Active ? preparedAlienChest : NewAlienChest();
        chest.Object.Active = true;
        return chest;
    }

    // Called whenever a monster appears, so that nothing has to be built in the frame in which the chest falls.
    void PrepareAlienChest()
    {
        if (!preparedAlienChest.IsAlive()) (preparedAlienChest = NewAlienChest()).Object.Active = false;
    }

    AlienChest NewAlienChest() => Templates.Instantiate<AlienChest>(contentRoot.Object);

    void PrepareHeroAndPet(Hero hero)
    {
        Inventory.UpdateCurrentObjectsAccordingToGameMode(true, true);
        hero.InitGraphicalObjects();
        ReloadPet();
        hero.UpdateAbilitiesScale();
    }

    public static void LevelFailed()
    {
        switch (Mode)
        {
            case GameMode.SpecialEvent:
                Game.currentLevel?.CleanupLevel();
                Game.UpdateMonsterIndexForCurrentGameType(0);
                Game.PlaySinglePlayer();
                RetentionScreen.Spawn(true);
                break;
            case GameMode.BossChallenge:
                Game.LeaveBossChallenge();
                break;
            default:
                Game.RetryLevel();
                Instance.levelText.TellOfDefeat();
                break;
        }
    }

    /// <summary>
    /// False if the mode needs a connection and a correct clock, but one of them is missing. A message then leads back to the bounty.
    /// </summary>
    bool MayPlayOn(GameMode mode)
    {
        if (mode is not (GameMode.Tournament or GameMode.SpecialEvent)) return true;
        var (title, text) = mode switch
        {
            GameMode.Tournament when IsArenaOutOfReach => ("CONNECTION_ERROR_SHORT", "ARENA_CONNECTION_ERROR"),
            GameMode.Tournament when Network.IsTimeTampered() => ("TIME_ERROR", "MODIFY_TIME"),
            GameMode.SpecialEvent when !Network.hasInternet => ("ERROR", "FEATURE_LOCKED_NETWORK"),
            GameMode.SpecialEvent when Network.IsTimeTampered() => ("TIME_ERROR", "FEATURE_LOCKED_TAMPERED"),
            _ => (null, ""),
        };
        if (title == null) return true;
        ShowInfo(title, text, isNews: true,
            closed: mode == GameMode.Tournament ? ConfirmationWindowClosed : ConfirmationWindowClosedTimeErrorGoToSinglePlayer);
        return false;
    }

    static void ConfirmationWindowClosed(bool optionYESChosen) =>
        LeaveIfStillBlocked(GameMode.Tournament, Arena.isConnectionEstablished);

    static void ConfirmationWindowClosedTimeErrorGoToSinglePlayer(bool optionYESChosen) =>
        LeaveIfStillBlocked(GameMode.SpecialEvent, Network.hasInternet);

    static void LeaveIfStillBlocked(GameMode mode, bool isConnected)
    {
        if (Mode == mode && (!isConnected || Network.IsTimeTampered())) Game.PlaySinglePlayer();
    }
}
