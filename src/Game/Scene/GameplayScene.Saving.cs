namespace Vorniks;

// Keeping progress while the game is played, and what the player must know about his saved game.
partial class GameplayScene
{
    bool toldOfRefusedSaves;

    // Whatever covers the battle: somebody who shops or reads has as much to lose as somebody who fights.
    void KeepProgress()
    {
        if (Time.Frame % Time.StepsPerSecond != 0) return;
        var saves = GameStateManager.Instance;
        saves.SaveToFileWithMaxFrequency();

        // One refusal may be a virus scanner's.
        var isRefused = saves.saveRoller.FailuresInARow > 1;
        if (isRefused && !toldOfRefusedSaves) saves.PendingNotice = "SAVE_REFUSED";
        toldOfRefusedSaves = isRefused;

        if (saves.PendingNotice is not { } notice || ModalWindowActive() || introAnimation.IsAlive()) return;
        saves.PendingNotice = null;
        ShowInfo("SAVE_TITLE", notice);
    }

    IEnumerator<Wait> AskBeforeNewGame()
    {
        var saves = GameStateManager.Instance;
        if (!saves.IsUnreadable) yield break;
        loadingScreen.AskForNewGame(agreed: saves.GiveUpUnreadableSave);
        yield return Wait.Until(() => !saves.IsUnreadable);
    }
}
