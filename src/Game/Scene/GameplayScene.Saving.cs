namespace Vorniks;

// Keeping progress while the game is played, and what the player must know about his saved game.
partial class GameplayScene
{
    const double SecondsBetweenWarnings = 5 * 60, SecondsToInsist = 1;

    /// <summary>By <see cref="Time.Real"/>; null while the disk takes what it is given.</summary>
    double? warnedAt, heldBackAt;

    // Whatever covers the battle: somebody who shops or reads has as much to lose as somebody who fights.
    void KeepProgress()
    {
        if (Time.Frame % Time.StepsPerSecond != 0) return;
        Saves.SaveToFileWithMaxFrequency();

        // One refusal may be a virus scanner's.
        if (Saves.saveRoller.FailuresInARow < 2) warnedAt = null;
        else if (MayTell && (warnedAt == null || Time.Real - warnedAt > SecondsBetweenWarnings))
        {
            warnedAt = Time.Real;
            Saves.PendingNotices.Enqueue("SAVE_REFUSED");
        }

        if (!introAnimation.IsAlive() && Saves.PendingNotices.TryDequeue(out var notice))
            Tell(Locale.GetString("SAVE_TITLE").ToUpperInvariant(), Locale.GetString(notice));
    }

    /// <summary>Asks whoever would lose his progress by leaving. Who wants to leave again, may.</summary>
    bool MayClose()
    {
        if (Loading || Saves.saveRoller.FailuresInARow == 0 || Saves.SaveAndWait()) return true;

        // One click on the window's cross can come as two wishes.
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
