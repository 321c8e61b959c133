using static Vorniks.CurrentMode;

namespace Vorniks;

// What the buttons around the battle do.
partial class GameplayScene
{
    public void OnSettingsButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        settingsWindow.OnShow();
    }

    public void OnGoldButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        inventoryScreen.ShowChests();
    }

    public void OnCreditsButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        inventoryScreen.ShowCredits();
    }

    public void OnRetentionButton()
    {
        if (RefusesWithoutNetwork()) return;
        SoundManager.Instance.PlayInterfaceTapSound();
        RetentionScreen.Spawn(fugitiveOn: false);
        AnalyticsManager.Instance.SendMissionUpdate("check_missions");
    }

    public void OnSinglePlayerButton() => GameManager.Instance.PlaySinglePlayer();

    public void OnDailyAdsButton()
    {
        if (RefusesWithoutNetwork()) return;
        dailyAdsWindow.Show();
        SoundManager.Instance.PlayInterfaceTapSound();
    }

    public void OnEvolveButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        EvolutionScreen.Spawn(EvolutionScreen.ViewType.Evolution);
        evolutionPointer.Hide();
        TutorialManager.Instance.evolveTutorialPending = TutorialManager.Instance.evolutionHelperTutorialPending = false;
    }

    public void OnArenaTiersButton()
    {
        BonusManager.Instance.CollectAllBonusObjects();
        arenaTiersWindow.ShowScrollToCurrentTier();
    }

    public void OnNewsButton()
    {
        var news = LoadUITemplate<NewsView>("Hud/News/NewsPanel", active: true, modal: true);
        news.source = NewsView.Source.InGame;
        news.Populate(NewsManager.Instance);
    }

    public void OnGuildButton()
    {
        var guilds = GuildManager.Instance;
        if (RefusesWithoutNetwork()) return;
        if (LoginManager.Instance.versionUnsupported) ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION", ConfirmationWindowClosed);
        else if (!GameManager.Instance.IsFeatureUnlocked("guilds")) GuildPreScreen.Spawn();
        else if (!guilds.ShouldDisplayGuildButton()) Log.Warning("A banned player has pressed the guild button.");
        else if (!guilds.IsReady()) GuildPreScreen.Spawn();
        else
        {
            if (guilds.activeGuild is { } guild) GuildScreen.Spawn(guild);
            else GuildPreScreen.Spawn();
            AnalyticsManager.Instance.SendGuildUpdateEvent("check_guild");
        }
    }

    public void OnFightBossButton()
    {
        if (TutorialManager.Instance.TutorialPending("fightBoss")) NotificationCenter.PostNotification("tutorialCompleted", "fightBoss");
        GameManager.Instance.currentLevel?.GoToBoss();
    }

    public void OnLeaveFightButton()
    {
        var game = GameManager.Instance;
        // A fight that is won only waits for its loot to land. Leaving it must not cost the prize.
        if (game.currentLevel is { levelObjectiveFulfilled: true }) game.GoToNextLevel();
        else if (IsFugitive)
        {
            if (game.previousGameMode == GameMode.Tournament) game.PlayTournament();
            else game.PlaySinglePlayer();
            game.previousGameMode = GameMode.SpecialEvent;
            RetentionScreen.Spawn(fugitiveOn: true);
        }
        else if (IsHunt)
        {
            game.currentLevel?.CleanupLevel();
            game.UnbindBossChallenge();
            ChallengeManager.Instance.OnPlayerBailedFight();
            GuildScreen.Spawn(GuildManager.Instance.activeGuild, "battle");
        }
    }

    public void OnTournamentButton()
    {
        var arena = MultiplayerManager.Instance;
        SoundManager.Instance.PlayInterfaceTapSound();
        if (!GameManager.Instance.IsFeatureUnlocked("tournament")) arenaLockedWindow.Show();
        else if (LoginManager.Instance.versionUnsupported || arena.versionUnsupported)
            ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION", ConfirmationWindowClosed);
        else if (IsArenaOutOfReach) ExcuseArena("ERROR", "CONNECTION_ERROR");
        else if (NetworkWatcher.Instance.IsTimeTampered()) ExcuseArena("TIME_ERROR", "MODIFY_TIME");
        else OpenTournament(arena.currentTournament);
    }

    /// <summary>The answer of a door that does not open yet.</summary>
    public void ShowLocked(string titleKey) => ShowInfo(titleKey, "FEATURE_NOT_OPEN");

    public void ShowInfo(string titleKey, string textKey, Action<bool>? closed = null) =>
        confirmationWindow.ShowWithTitle(Locale.GetString(titleKey).ToUpperInvariant(), Locale.GetString(textKey), infoOnly: true, closed);

    void OpenTournament(Tournament? tournament)
    {
        tournamentNotStartedWindow.Hide();
        tournamentJoinWindow.Hide();
        tournamentStatusWindow.Hide();
        tournamentCompleteWindow.Hide();
        switch (tournament)
        {
            case null: ExcuseArena("ARENA", "NO_ARENA"); break;
            case { status: TournamentStatus.Created }: tournamentNotStartedWindow.Show(); break;
            case { status: TournamentStatus.Active, TournamentJoined: true }: tournamentStatusWindow.Show(); break;
            case { status: TournamentStatus.Active }: tournamentJoinWindow.Show(); break;
            case { status: TournamentStatus.Closed, dataValid: true }: tournamentCompleteWindow.Show(); break;
            case { status: TournamentStatus.Closed }: ShowInfo("ERROR", "CONNECTION_ERROR", ConfirmationWindowClosed); break;
        }
    }

    void ExcuseArena(string titleKey, string textKey)
    {
        ShowInfo(titleKey, textKey, ConfirmationWindowClosed);
        MultiplayerManager.Instance.RefreshCurrentTournament();
    }

    /// <summary>True, and the player is told why, without a connection or with a wrong clock.</summary>
    public bool RefusesWithoutNetwork()
    {
        var network = NetworkWatcher.Instance;
        if (network.IsClockTrusted) return false;
        if (network.hasInternet) ShowInfo("TIME_ERROR", "FEATURE_LOCKED_TAMPERED");
        else ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
        return true;
    }

    /// <summary>True, and the player is told what he cannot do, while he fights the guild's boss.</summary>
    public bool RefusesInBossHunt(string textKey)
    {
        if (GameManager.Instance is not { currentGameMode: GameMode.BossChallenge, currentLevel: not null }) return false;
        ShowInfo("CHALLENGE_RESTRICTION", textKey);
        return true;
    }

    /// <summary>Says that the credits are not enough, and offers the way to more.</summary>
    public void OfferCredits(Action visitStore)
    {
        var (title, text) = (Locale.GetString("NOT_ENOUGH_CREDITS_TITLE"), Locale.GetString("NOT_ENOUGH_CREDITS_TEXT"));
        notEnoughCredits.ShowWithTitle(title, text, infoOnly: false, ConfirmationWindow.OnYes(visitStore));
        SoundManager.Instance.PlayInterfaceErrorSound();
    }
}
