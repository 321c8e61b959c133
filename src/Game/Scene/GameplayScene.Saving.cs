namespace Vorniks;

// Saves the progress regularly, and warns the player if that fails.
partial class GameplayScene
{
    const double SecondsBetweenWarnings = 5 * 60, SecondsToInsist = 1;

    /// <summary>
    /// When the player was last warned that saving fails, and when closing the game was first refused because of it, in
    /// <see cref="Time.Real"/>. Null if that has not happened.
    /// </summary>
    double? warnedAt, heldBackAt;

    // Also runs while something covers the battle: players who are shopping or reading have as much to lose as those who are fighting.
    void KeepProgress()
    {
        if (Time.Frame % Time.StepsPerSecond != 0) return;
        Saves.SaveToFileWithMaxFrequency();

        // A single failure may just be caused by a virus scanner.
        if (Saves.saveRoller.FailuresInARow < 2) warnedAt = null;
        else if (MayTell && (warnedAt == null || Time.Real - warnedAt > SecondsBetweenWarnings))
        {
            warnedAt = Time.Real;
            Saves.PendingNotices.Enqueue("SAVE_REFUSED");
        }

        if (!introAnimation.IsAlive() && Saves.PendingNotices.TryDequeue(out var notice))
            Tell(Locale.GetString("SAVE_TITLE").ToUpperInvariant(), Locale.GetString(notice));
    }

    /// <summary>False if leaving would lose progress: a window then asks first. A second attempt to leave succeeds.</summary>
    bool MayClose()
    {
        if (Loading || Saves.saveRoller.FailuresInARow == 0 || Saves.SaveAndWait()) return true;

        // One click on the window's close button can arrive as two requests.
        if (heldBackAt is { } before && Time.Real - before > SecondsToInsist) return true;
        heldBackAt ??= Time.Real;
        AskToLeaveUnsaved();
        return false;
    }

    void AskToLeaveUnsaved()
    {
        warnedAt = Time.Real;
        var (title, question) = (Locale.GetString("SAVE_TITLE").ToUpperInvariant(), Locale.GetString("SAVE_REFUSED_LEAVE"));
        confirmationWindow.ShowWithTitle(title, question, infoOnly: false, leaves =>
        {
            heldBackAt = null;
            if (leaves) World.Current.Quit();
        });
    }

    [Sample("HUD: leaving would lose progress")]
    static void LeavingUnsaved()
    {
        A.Player(level: 30).Plays();
        Instance.AskToLeaveUnsaved();
    }

    IEnumerator<Wait> AskBeforeNewGame()
    {
        if (!Saves.IsUnreadable) yield break;
        loadingScreen.AskForNewGame(agreed: Saves.GiveUpUnreadableSave);
        yield return Wait.Until(() => !Saves.IsUnreadable);
    }
}
