using static Vorniks.CurrentMode;

namespace Vorniks;

// What the game asks or offers by itself: one thing at a time, only in front of a monster, and only to somebody who is there.
partial class GameplayScene
{
    /// <summary>One that closes by itself if the player wishes.</summary>
    bool IsWaitingForTap => modalWindowList.Exists(static window => window.IsModalWindowActive()
        && window is MissionCompleteScreen or OpenChestScreen or AdPopup);

    // Once in a sitting. Who does not want it need not hear it again.
    void TellOfAutoContinue()
    {
        if (!hasWaitedLong || knowsAutoContinue || Game.autoContinue) return;
        knowsAutoContinue = true;
        ShowMinionMessage(Locale.GetString("MINION_HINT_AUTO_CONTINUE"), forceShow: true, longerDisplay: true);
    }

    // Whoever leaves a list or a page open when he goes to bed still wants his night.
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

    /// <summary>Its back key decides nothing, and costs the player nothing.</summary>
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

    /// <returns>Whether the frame ends here.</returns>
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
