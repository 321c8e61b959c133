using static Vorniks.CurrentMode;

namespace Vorniks;

// Steps the game once a frame; nothing else drives the rules. Each method calls the next one only if nothing covers that part of the game.
partial class GameplayScene
{
    /// <summary>True from the end of a level to the start of the next: missions are not updated in between.</summary>
    public bool blockBLupdate;

    int oldArenaScore = -1, oldDisplayLevel = -1;

    /// <summary>True while a banner announces a level or a defeat.</summary>
    public bool LevelObjectiveWindowInProgress => Game.IsAnnouncingLevel;

    protected override void OnFrame(float seconds)
    {
        NoticePlayer(seconds);
        if (applicationMinimized || Loading) return;
        KeepProgress();
        if (introAnimation.IsAlive()) return;
        CloseUnattendedWindows();
        if (!inventoryScreen.Visible && !TournamentWindow.Visible) CheckModalWindows();
        deepLinkManager.ProcessLocalNotification();
        if (IsCeremonyShown)
        {
            tutorialPointer.Hide();
            evolutionPointer.Hide();
            return;
        }

        if (!blockBLupdate) Missions.Update();
        Tutorials.UpdateTutorials();
        CheckTutorialPointer();
        if (!GameplayPaused) StepGame(seconds);
        if (!Simulation.IsOn) ShowPlayer();
    }

    void StepGame(float seconds)
    {
        Game.Update(seconds);
        if (inventoryScreen.Visible) return;
        if (TournamentWindow.Visible)
        {
            if (!ModalWindowActive() && Input.TakeBack()) TournamentWindow.OnBackPressed();
            return;
        }

        Game.hero.Update(seconds);
        Game.pet.Update(seconds);
        if (Game.currentLevel is { levelInProgress: true } level) StepLevel(level, seconds);
    }

    void StepLevel(Level level, float seconds)
    {
        level.Update(seconds);
        if (level.levelObjectiveFulfilled && Bonuses.numberOfActiveBonusObjects == 0 && !Game.StartGameTutorialInProgress)
        {
            Game.GoToNextLevel();
            return;
        }
        heroHealthBarParent.Active = !Game.hero.heroUpdateBlocked;
        if (Game.currentLevel != level) return;

        Game.AutoPlayActivateAbilities();
        var monster = level.GetCurrentMonster();
        if (monster is { GraphicalObject.Paused: false }) monster.Update(seconds);
        Bonuses.UpdateBonusObjects(seconds);
        if (!MayPlayOn(Mode)) return;

        if (!Simulation.IsOn) heroHealthBar.UpdateHealthBar();
        if (level.levelFailed) LevelFailed();
        else StepHud(hasMonster: monster != null, seconds);
    }

    void StepHud(bool hasMonster, float seconds)
    {
        // A simulation only updates the parts of the HUD without which it would get stuck: the arena's button notices the end of the
        // tournament, and the speech bubble advances the tutorial.
        var isSeen = !Simulation.IsOn;
        if (isSeen) ShowFight();
        else if (IsInArena) UpdateTournamentButton();
        if (TournamentWindow.Visible) return;
        if (hasMonster && !LevelObjectiveWindowInProgress && ShowPendingPrompt()) return;

        if (isSeen || Game.StartGameTutorialInProgress) UpdateHUDVisibility();
        dialogBubble.ManualUpdate(seconds);
        Game.IncrementPlayTime(seconds);
        ProcessDeepLinkMessages();
        if (Input.BackPressed && !ModalWindowActive() && !inventoryScreen.Visible && Input.TakeBack()) AskToQuit();
    }

    void ShowPlayer()
    {
        abilityBar.ManualUpdate();
        CheckEvolutionTutorial();
        UpdateBalances();
        UpdatePetPosition();
        UpdateBoostIcons();
        UpdateIdleModeMarker();
    }

    void ShowFight()
    {
        UpdateProgressLabel();
        DisplayMonster();
        UpdateButtons();
    }

    // The labels create new text only when their digits change.
    void UpdateBalances()
    {
        var gold = goldPrompt.IsAlive() ? Math.Max(0, Inventory.totalGold - goldPrompt.HeldBack) : (double)Inventory.totalGold;
        labelGold.Value = gold;
        labelCredits.Value = Inventory.totalCredits;
        labelShards.Value = Inventory.TotalShards;
    }

    void UpdateProgressLabel()
    {
        switch (Mode)
        {
            case GameMode.Tournament when Arena.currentTournament is { } arena && arena.currentScore != oldArenaScore:
                arenaScoreLabel.Bind("ARENA_SCORE_LABEL", oldArenaScore = arena.currentScore);
                break;
            case GameMode.SinglePlayer or GameMode.BossChallenge when Game.DisplayLevel is var level && level != oldDisplayLevel:
                labelBountyLevel.Bind("LEVEL_LABEL", oldDisplayLevel = level);
                break;
        }
    }

    void UpdateButtons()
    {
        UpdateDailyAdsButton();
        UpdateEvolveButton();
        UpdateTournamentButton();
        eventButton.UpdateButton();
        UpdateGuildsButton();
        UpdateRetentionButton();
        UpdateSinglePlayerButton();
        UpdateChallengeUI();
    }
}
