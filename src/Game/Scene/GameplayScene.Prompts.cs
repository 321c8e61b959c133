using static Vorniks.CurrentMode;

namespace Vorniks;

// What the game asks or offers by itself: one thing at a time, and only in front of a monster.
partial class GameplayScene
{
    /// <returns>Whether the frame ends here.</returns>
    bool ShowPendingPrompt(GameManager game)
    {
        if (CheckForCloudSavePrompts()) return true;
        if (game.minimizeDate != default)
        {
            WelcomeBack(game);
            return false;
        }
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
