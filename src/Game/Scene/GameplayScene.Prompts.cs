using static Vorniks.CurrentMode;

namespace Vorniks;

// Questions and offers that the game opens by itself: one at a time, only while a monster is on stage, and only if the player is there.
partial class GameplayScene
{
    /// <summary>True while a window is open that would close by itself if Auto-continue were switched on.</summary>
    bool IsWaitingForTap => modalWindowList.Exists(static window => window.IsModalWindowActive()
        && window is MissionCompleteScreen or OpenChestScreen or AdPopup);

    // Mentions Auto-continue once per session, because players who do not want it need not hear about it again.
    void TellOfAutoContinue()
    {
        if (!hasWaitedLong || knowsAutoContinue || Game.autoContinue) return;
        knowsAutoContinue = true;
        ShowMinionMessage(Locale.GetString("MINION_HINT_AUTO_CONTINUE"), forceShow: true, longerDisplay: true);
    }

    // Closes windows that were left open. Otherwise, a player who goes to bed with a list open would earn nothing all night.
    void CloseUnattendedWindows()
    {
        if (SecondsUntouched < LongRead) return;
        if (!inventoryScreen.Visible && !TournamentWindow.Visible && !ModalWindowActive()) return;
        if (modalWindowList.Exists(static window => window.IsModalWindowActive() && !MayCloseByItself(window))) return;
        if (!GoesOnAlone)
        {
            hasWaitedLong = true;
            return;
        }
        foreach (var window in uiRoot.FindAll<Window>().Where(static window => window.IsRunning).ToArray()) window.Dismiss();
        if (inventoryScreen.Visible) inventoryScreen.OnBackButton();
        GuildScreen.Instance?.OnCloseButton();
        EvolutionScreen.Instance?.OnCloseButtonPressed();
    }

    /// <summary>True if closing the window with the back key decides nothing, and costs the player nothing.</summary>
    static bool MayCloseByItself(ModalWindow window) => window switch
    {
        CloudSaveWindow cloud => !cloud.AsksForOneGame,
        GoldPrompt pay => !pay.OffersAd,
        ConfirmationWindow or GuildScreen or BaseGuildPopup or GuildKickedPopup or ProfileImagePicker or EventView or NewsView => true,
        TournamentRewardsWindow or ArenaTiersWindow or ArenaLocked or RetentionScreen or AchievementsWindow => true,
        EvolutionScreen or EvolveRewardsWindow or ResetStageWindow or BlessingScreen or AllBlessingsPopup or CatalystSelector => true,
        SettingsWindow or AutoPlaySettings or RatingPrompt or NotificationsPrompt or OfferWindow or DailyAdsWindow => true,
        _ => false,
    };

    /// <returns>True if the rest of the frame should be skipped.</returns>
    bool ShowPendingPrompt()
    {
        if (ShowWaitingGift() || MayOpenWindow && CheckForCloudSavePrompts()) return true;
        if (Game.minimizeDate != default)
        {
            WelcomeBack();
            return false;
        }
        if (!MayOpenWindow) return false;
        if (ShowOpenBlessingOffer()) return true;
        if (ShowDueOffer() || !IsBounty) return false;

        if (Game.showRatingPrompt) ShowRatingPrompt();
        else if (Reminders is { ShowNotificationPrompt: true, systemNotificationRejected: false })
            ShowNotificationsPrompt();
        else
        {
            if (Tutorials.GetCurrentTutorial() == Lesson.Guilds) CheckGuildsTutorial();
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
