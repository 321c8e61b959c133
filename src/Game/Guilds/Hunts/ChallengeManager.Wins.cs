namespace Vorniks;

// A win whose report does not reach the back end is kept, in the saved game too, and reported again until the hunt is over.
partial class ChallengeManager
{
    /// <summary>
    /// The number of the win in <see cref="bossHuntInProgress"/> that the back end has not confirmed yet: 1 for the player's first win. 0
    /// if there is no such win.
    /// </summary>
    public int unconfirmedWin;

    bool isReportingWin;

    /// <summary>True if the report of a win got no answer. The player cannot fight again until the back end has answered.</summary>
    public bool IsWinUnreported => unconfirmedWin > 0 && !isReportingWin;

    /// <summary>
    /// Call this after a poll of the hunt, which shows whether the win has counted after all. If not, it is reported again while the hunt
    /// is running.
    /// </summary>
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
                // In the meantime, a poll may have replaced the hunt with the next one.
                if (currentBossHunt == null || currentBossHunt.bossHuntID == hunted) OnBossKillRegistered(reply);
            },
            isRefused =>
            {
                isReportingWin = false;
                if (isRefused)
                {
                    // The back end does not count this win, for example because the player has already used the fight on another computer.
                    unconfirmedWin = 0;
                    TellOfLostWin();
                }
                // There is no immediate poll after a repeated report that got no answer, because the poll would repeat the report again at
                // once.
                if (isRefused || isNew) Guilds.RefreshBossHunt(forceRefresh: true);
                NotificationCenter.PostNotification(Changed, this);
            }));
    }

    static void TellOfLostWin() => Scene.Tell(Locale.GetString("GUILD_ERROR_TITLE"), Locale.GetString("HUNT_WIN_LOST"));
}
