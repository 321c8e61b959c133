namespace Vorniks.Balance;

// Answers the windows that interrupt the battle, after the time that a person would need to read them.
partial class SimulatedPlayer
{
    const double SecondsToRead = 2, SecondsBetweenTaps = 1;
    const int MostTapsOnAWindow = 200;

    /// <summary>Returns the frontmost window, or null if none is open.</summary>
    static ModalWindow? OpenWindow()
    {
        ModalWindow? front = null;
        foreach (var window in Scene.modalWindowList)
            if (window.IsModalWindowActive() && !(front?.Object.SiblingIndex > window.Object.SiblingIndex)) front = window;
        return front;
    }

    void AnswerWindows()
    {
        for (var answered = 0; OpenWindow() is { } window; answered++)
        {
            if (answered > MostTapsOnAWindow) throw new TimeoutException($"{window.GetType().Name} comes back again and again.");
            Answer(window);
        }
    }

    void FollowWelcome()
    {
        for (var taps = 0; Game.StartGameTutorialInProgress; taps++)
        {
            if (taps > MostTapsOnAWindow) throw new TimeoutException("The minion's welcome does not end.");
            if (OpenWindow() is { } window) Press(window);
            else Simulation.Tap();
            game.Play(.5);
        }
    }

    void Answer(ModalWindow window)
    {
        Spend(SecondsToRead);
        for (var taps = 0; OpenWindow() == window; taps++)
        {
            if (taps > MostTapsOnAWindow) throw new TimeoutException($"{window.GetType().Name} traps the player.");
            Press(window);
            Spend(SecondsBetweenTaps);
        }
        if (window is MissionCompleteScreen or OpenChestScreen) nextVisit = Now;
    }

    void Press(ModalWindow window)
    {
        switch (window)
        {
            case NameForm form:
                game.Type("Ada");
                form.OnConfirmButton();
                break;
            case BountyWindow poster: poster.OnGeneralTouch(); break;
            case OpenChestScreen chest: chest.OnTap(); break;
            case MissionCompleteScreen mission: mission.OnCompleted(); break;
            case EvolveCompleteWindow greeting:
                if (Inventory.arenaGoldChestNumber > 0) greeting.OnOpenChestsButton();
                else greeting.OnContinueButton();
                break;
            case AdPopup gift when habits.WatchesVideos && game.CanTap(Locale.GetString("AD_WATCH")): WatchVideo(gift.OnWatchButton); break;
            case GoldPrompt welcome when habits.WatchesVideos && welcome.OffersAd: WatchVideo(welcome.OnWatchAd); break;
            case MinionPrompt prompt: prompt.Hide(); break;
            default: game.Back(); break;
        }
    }
}
