namespace Vorniks;

// A win that the back end does not hear of is kept, also in the saved game, and reported again until the hunt is over.
partial class ChallengeManager
{
    /// <summary>Which of his wins in <see cref="bossHuntInProgress"/> the back end has not confirmed; 0 without one.</summary>
    public int unconfirmedWin;

    bool isReportingWin;

    /// <summary>No answer has come. There is no other fight until one does.</summary>
    public bool IsWinUnreported => unconfirmedWin > 0 && !isReportingWin;

    /// <summary>There are news of the hunt. They tell whether the report has arrived after all.</summary>
    public void SettleUnreportedWin()
    {
        var isRunning = currentBossHunt?.bossHuntID == bossHuntInProgress;
        var hunt = isRunning ? currentBossHunt : previousBossHunt?.bossHuntID == bossHuntInProgress ? previousBossHunt : null;
        var hasCounted = hunt?.GetCurrentPlayerWins() >= unconfirmedWin;
        if (!hasCounted && isRunning)
        {
            ReportWin(isNew: false);
            return;
        }
        if (!hasCounted) TellOfLostWin();
        hasWonLastFight = hasCounted && isRunning;
        unconfirmedWin = 0;
        NotificationCenter.PostNotification(Changed, this);
    }

    void ReportWin(bool isNew)
    {
        var hunted = bossHuntInProgress;
        isReportingWin = true;
        Guilds.StartRoutine(Guilds.SendBossKilled(
            reply =>
            {
                (unconfirmedWin, isReportingWin) = (0, false);
                // A poll may have overtaken it with the next hunt.
                if (currentBossHunt == null || currentBossHunt.bossHuntID == hunted) OnBossKillRegistered(reply);
            },
            isRefused =>
            {
                isReportingWin = false;
                if (isRefused)
                {
                    // His other computer may have used the fight.
                    unconfirmedWin = 0;
                    TellOfLostWin();
                }
                // One that fails again waits for the next poll.
                if (isRefused || isNew) Guilds.RefreshBossHunt(forceRefresh: true);
                NotificationCenter.PostNotification(Changed, this);
            }));
    }

    static void TellOfLostWin() => Scene.Tell(Locale.GetString("GUILD_ERROR_TITLE"), Locale.GetString("HUNT_WIN_LOST"));
}
