using static Vorniks.CurrentMode;

namespace Vorniks;

// What the game asks or offers by itself: one thing at a time, only in front of a monster, and only to somebody who is there. A
// window stops the fight, and an idle game is left alone for hours.
partial class GameplayScene
{
    const float SecondsOfPresence = 5, SecondsBetweenShots = .7f, LongWait = 60;

    double lastTouch, lastShot = double.MinValue;
    float waited;
    bool hasWaitedLong, knowsAutoContinue;

    /// <summary>
    /// He has just started the game, come back to it or tapped something. While he shoots he does not count: his next taps would answer
    /// a window that he has not seen yet.
    /// </summary>
    public bool IsPlayerThere => Time.Now - lastTouch < SecondsOfPresence && Time.Now - lastShot > SecondsBetweenShots;

    /// <summary>One that closes by itself if the player wishes.</summary>
    bool IsWaitingForTap => modalWindowList.Exists(static window => window.IsModalWindowActive()
        && window is MissionCompleteScreen or OpenChestScreen or AdPopup);

    /// <summary>A routine for a window with news that can wait, unless the fight stands still anyway.</summary>
    public IEnumerator<Wait> TellWhenPlayerIsThere(Action tell)
    {
        while (!IsPlayerThere && !GameplayPaused) yield return Wait.NextFrame;
        tell();
    }

    void NoticePlayer(float seconds)
    {
        if (Loading || Input.Pressed || Input.BackPressed)
        {
            hasWaitedLong |= waited > LongWait;
            (lastTouch, waited) = (Time.Now, 0);
        }
        else if (!knowsAutoContinue && !GameManager.Instance.autoContinue && IsWaitingForTap) waited += seconds;
    }

    // Once in a sitting. Who does not want it need not hear it again.
    void TellOfAutoContinue()
    {
        if (!hasWaitedLong || knowsAutoContinue) return;
        knowsAutoContinue = true;
        ShowMinionMessage(Locale.GetString("MINION_HINT_AUTO_CONTINUE"), forceShow: true, longerDisplay: true);
    }

    /// <returns>Whether the frame ends here.</returns>
    bool ShowPendingPrompt(GameManager game)
    {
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
