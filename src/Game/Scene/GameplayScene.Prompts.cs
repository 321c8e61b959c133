using static Vorniks.CurrentMode;

namespace Vorniks;

// What the game asks or offers by itself: one thing at a time, only in front of a monster, and only to somebody who is there. A
// window stops the fight, and an idle game is left alone for hours.
partial class GameplayScene
{
    const float SecondsOfPresence = 5, SecondsBetweenTaps = .7f, LongWait = 60, LongRead = 5 * 60;

    double lastSeen, lastTap = double.MinValue;
    float waited;
    bool hasWaitedLong, knowsAutoContinue;

    /// <summary>
    /// He has just started the game, come back to it or tapped something, and looks at the battle. Not while he taps: a window would take
    /// the click that he has begun, and be answered unseen by the next.
    /// </summary>
    public bool IsPlayerThere => Time.Now - lastSeen < SecondsOfPresence && Time.Now - lastTap > SecondsBetweenTaps
        && !inventoryScreen.Visible;

    /// <summary>The game runs on, and nobody has tapped anything for long.</summary>
    public bool IsPlayerGone => Time.Now - lastSeen >= LongWait;

    /// <summary>Nobody looks at a window that has opened by itself: not even the mouse has moved for long.</summary>
    public bool IsNobodyReading => SecondsUntouched >= LongWait;

    /// <summary>
    /// After a boss, a defeat or a contest, until the next monster of his own run is there; for one who taps also between two monsters,
    /// as new gear may decide the fight with the boss. A defeat is told, an absence paid and a press ended first, and the game of one
    /// who has left goes on.
    /// </summary>
    public bool IsTimeToCelebrate => IsBounty && GameManager.Instance is { currentLevel: { } level, minimizeDate.Ticks: 0 } game
        && (level.hasBegun ? IsBetweenMonsters(level) : game.autoContinue || !IsPlayerGone)
        && Input.Fingers == 0 && !levelText.GivesAdvice && !inventoryScreen.Visible && !ModalWindowActive();

    /// <summary>One that closes by itself if the player wishes.</summary>
    bool IsWaitingForTap => modalWindowList.Exists(static window => window.IsModalWindowActive()
        && window is MissionCompleteScreen or OpenChestScreen or AdPopup);

    double SecondsUntouched => Time.Now - Math.Max(lastSeen, Input.LastUsed);

    /// <summary>A routine for a window with news that can wait, unless the fight stands still anyway.</summary>
    public IEnumerator<Wait> TellWhenPlayerIsThere(Action tell)
    {
        while (!IsPlayerThere && !GameplayPaused) yield return Wait.NextFrame;
        tell();
    }

    // Not only in a pause of his taps: many never pause, and the window is deaf to them.
    bool IsBetweenMonsters(Level level) => Time.Now - lastSeen < SecondsOfPresence
        && level.GetCurrentMonster() is { IsDead: true } or { IsInitializing: true, IsFalling: false };

    void NoticePlayer(float seconds)
    {
        var taps = Input.Pressed || Input.BackPressed;
        if (taps) lastTap = Time.Now;
        if (taps || Loading)
        {
            hasWaitedLong |= waited > LongWait;
            (lastSeen, waited) = (Time.Now, 0);
        }
        else if (!knowsAutoContinue && !GameManager.Instance.autoContinue && IsWaitingForTap) waited += seconds;
    }

    // Once in a sitting. Who does not want it need not hear it again.
    void TellOfAutoContinue()
    {
        if (!hasWaitedLong || knowsAutoContinue || GameManager.Instance.autoContinue) return;
        knowsAutoContinue = true;
        ShowMinionMessage(Locale.GetString("MINION_HINT_AUTO_CONTINUE"), forceShow: true, longerDisplay: true);
    }

    // Whoever leaves a list or a page open when he goes to bed still wants his night.
    void LeaveWhatNobodyReads()
    {
        if (SecondsUntouched < LongRead) return;
        if (!inventoryScreen.Visible && !TournamentWindow.Visible && !ModalWindowActive()) return;
        if (modalWindowList.Exists(static window => window.IsModalWindowActive() && !MayCloseByItself(window))) return;
        if (!GameManager.Instance.autoContinue)
        {
            hasWaitedLong = true;
            return;
        }
        foreach (var window in uiRoot.FindAll<Window>().Where(static window => window.IsRunning).ToArray()) window.Dismiss();
        if (inventoryScreen.Visible) inventoryScreen.OnBackButton();
        GuildScreen.Instance?.OnCloseButton();
        EvolutionScreen.Instance?.OnCloseButtonPressed();
    }

    /// <summary>Its back key decides nothing, and costs the player nothing.</summary>
    static bool MayCloseByItself(ModalWindow window) => window switch
    {
        ConfirmationWindow message => !message.IsAsking,
        CloudSaveWindow cloud => !cloud.AsksForOneGame,
        GoldPrompt pay => !pay.OffersAd,
        GuildScreen or BaseGuildPopup or GuildKickedPopup or ProfileImagePicker or EventView or NewsView => true,
        TournamentRewardsWindow or ArenaTiersWindow or ArenaLocked or RetentionScreen or AchievementsWindow => true,
        EvolutionScreen or EvolveRewardsWindow or AutoPlaySettings or BlessingScreen or AllBlessingsPopup or CatalystSelector => true,
        SettingsWindow or RatingPrompt or NotificationsPrompt or OfferWindow or DailyAdsWindow => true,
        _ => false,
    };

    /// <returns>Whether the frame ends here.</returns>
    bool ShowPendingPrompt(GameManager game)
    {
        if (IsPlayerThere && !IsDuel && !TutorialManager.IsFacingBoss && ShowWaitingGift()) return true;
        if (IsPlayerThere && CheckForCloudSavePrompts()) return true;
        if (game.minimizeDate != default)
        {
            WelcomeBack(game);
            return false;
        }
        if (!IsPlayerThere) return false;
        if (ShowOpenBlessingOffer()) return true;
        if (ShowDueOffer() || !IsBounty) return false;

        if (game.showRatingPrompt) ShowRatingPrompt();
        else if (NotificationsManager.Instance is { ShowNotificationPrompt: true, systemNotificationRejected: false })
            ShowNotificationsPrompt();
        else
        {
            if (TutorialManager.Instance.GetCurrentTutorial() == "guilds") CheckGuildsTutorial();
            return false;
        }
        return true;
    }

    void AskToQuit() => confirmationWindow.ShowWithTitle(
        Locale.GetString("EXIT").ToUpperInvariant(), Locale.GetString("EXIT_PROMPT"), infoOnly: false, OnQuitMessageResponse);

    void OnQuitMessageResponse(bool yesChosen)
    {
        if (yesChosen && MayClose()) World.Current.Quit();
    }
}
