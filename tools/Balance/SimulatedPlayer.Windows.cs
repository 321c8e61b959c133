namespace Vorniks.Balance;

// Whatever stops the battle is read, which takes its time, and answered.
partial class SimulatedPlayer
{
    const double SecondsToRead = 2, SecondsBetweenTaps = 1;
    const int MostTapsOnAWindow = 200;

    static ModalWindow? OpenWindow()
    {
        var windows = Scene.modalWindowList;
        for (var i = windows.Count - 1; i >= 0; i--)
            if (windows[i].IsModalWindowActive()) return windows[i];
        return null;
    }

    void FollowWelcome()
    {
        for (var taps = 0; Rules.StartGameTutorialInProgress; taps++)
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
            if (taps > MostTapsOnAWindow)
                throw new TimeoutException($"{window.GetType().Name} traps the player at level {Rules.DisplayLevel}.");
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
            case MinionPrompt prompt: prompt.Hide(); break;
            default: game.Back(); break;
        }
    }
}
