/*
 * Handles the arena's buttons and creates its windows when they are first needed. A press on the
 * tournament button passes checks for the unlock, version, connection and clock before a window is
 * picked by the tournament's status. UpdateTournamentButton makes similar checks to decide what
 * the button itself shows. Both paths read Arena.currentTournament, and ExcuseArena asks for a
 * refresh of it when there is nothing usable to open.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// The arena's buttons and windows.
partial class GameplayScene
{
    const int ErrorsThatEndTheArena = 3;

    public FeatureButton arenaTiersButton = null!;
    public EventButton eventButton = null!;

    ArenaBackground? madeArenaBackground;
    /// <summary>
    /// Holds the last rank given to the caption, with -1 for no rank, so that the caption is
    /// rewritten and animated only on a change.
    /// </summary>
    Watched<int> shownRank;

    public ArenaBackground arenaBackground => madeArenaBackground ??= Hidden<ArenaBackground>();
    public ArenaLocked arenaLockedWindow => field ??= Hidden<ArenaLocked>();
    public ArenaTiersWindow arenaTiersWindow => field ??= Hidden<ArenaTiersWindow>();
    public TournamentJoinWindow tournamentJoinWindow => field ??= Hidden<TournamentJoinWindow>();
    public TournamentStatusWindow tournamentStatusWindow => field ??= Hidden<TournamentStatusWindow>();
    public TournamentRewardsWindow tournamentRewardsWindow => field ??= Hidden<TournamentRewardsWindow>();
    public TournamentCompleteWindow tournamentCompleteWindow => field ??= Hidden<TournamentCompleteWindow>();
    public TournamentNotStartedWindow tournamentNotStartedWindow => field ??= Hidden<TournamentNotStartedWindow>();
    public TournamentExclusiveEquipment tournamentExclusiveEquipment => field ??= Modal<TournamentExclusiveEquipment>();

    static bool IsArenaOutOfReach =>
        Arena is { isConnectionEstablished: false, consecutiveRefreshErrors: >= ErrorsThatEndTheArena };

    public void OnTournamentButton()
    {
        Sound.PlayInterfaceTapSound();
        OpenTournament();
    }

    /// <summary>Opens the window that fits the state of the current tournament, or says why the arena is not available.</summary>
    public void OpenTournament()
    {
        // The first check that fails decides the message, so a player below the needed level hears
        // about the lock and not about the connection.
        if (!Game.IsFeatureUnlocked("tournament")) arenaLockedWindow.Show();
        else if (Login.versionUnsupported || Arena.versionUnsupported)
            ShowInfo("VERSION_NOT_SUPPORTED", "UPDATE_VERSION", ConfirmationWindowClosed);
        else if (IsArenaOutOfReach) ExcuseArena("ERROR", "CONNECTION_ERROR");
        else if (Network.IsTimeTampered()) ExcuseArena("TIME_ERROR", "MODIFY_TIME");
        else OpenTournament(Arena.currentTournament);
    }

    public void OnArenaTiersButton()
    {
        Sound.PlayInterfaceTapSound();
        Bonuses.CollectAllBonusObjects();
        arenaTiersWindow.ShowScrollToCurrentTier();
    }

    public void OnSinglePlayerButton()
    {
        Sound.PlayInterfaceTapSound();
        Game.PlaySinglePlayer();
    }

    public void UpdateTournamentButton()
    {
        tournamentButton.Active = !InStartTutorial && !IsDuel;
        if (!tournamentButton.Active) return;

        var isLocked = !Game.IsFeatureUnlocked("tournament");
        // A locked arena counts as having no tournament, which gives rank -1 and the plain
        // caption.
        var tournament = isLocked ? null : ReachableTournament();
        var rank = tournament is { TournamentJoined: true } ? tournament.Place : -1;
        if (shownRank.Changes(rank))
        {
            if (rank < 0) tournamentButton.caption.Key = "ARENA";
            else tournamentButton.caption.Bind("RANK_FORMAT", rank);
            if (IsInArena) tournamentButton.caption.Pop(1.6f);
        }
        if (tournament != null) ShowTournamentState(tournament);
        else tournamentButton.ShowsState = isLocked;
        tournamentButton.Locked = isLocked;
        // Both statuses must be Closed; while only one is, the button neither glows nor carries a
        // notification.
        tournamentButton.Glows = tournament is { status: TournamentStatus.Closed, serverStatus: TournamentStatus.Closed };
        tournamentButton.SetNotifications(tournamentButton.Glows ? 1 : 0);
        if (isLocked) tournamentButton.SetLocked();
    }

    public void UpdateSinglePlayerButton() => singlePlayerButton.Active = arenaTiersButton.Active = IsInArena && !InStartTutorial;

    void OpenTournament(Tournament? tournament)
    {
        // A window for an earlier state may still be open, and has to go before another takes its
        // place.
        TournamentWindow.Current?.Hide();
        // The cases are tried from top to bottom, so a joined active tournament is caught before
        // the general active case. A closed one opens its results only if KeepValidData returns
        // true; otherwise the next case reports a connection error.
        switch (tournament)
        {
            case null: ExcuseArena("ARENA", "NO_ARENA"); break;
            case { status: TournamentStatus.Created }: tournamentNotStartedWindow.Show(); break;
            case { status: TournamentStatus.Active, TournamentJoined: true }: tournamentStatusWindow.Show(); break;
            case { status: TournamentStatus.Active }: tournamentJoinWindow.Show(); break;
            case { status: TournamentStatus.Closed } when tournament.KeepValidData(): tournamentCompleteWindow.Show(); break;
            case { status: TournamentStatus.Closed }: ExcuseArena("ERROR", "CONNECTION_ERROR"); break;
        }
    }

    /// <summary>
    /// Explains the refusal and also asks for the tournament again, so that a later press may find
    /// the arena working.
    /// </summary>
    void ExcuseArena(string titleKey, string textKey)
    {
        ShowInfo(titleKey, textKey, ConfirmationWindowClosed);
        Arena.RefreshCurrentTournament();
    }

    static Tournament? ReachableTournament()
    {
        if (Arena.currentTournament == null) return null;
        // With 2 errors in a row the tournament is still returned; from 3 on it is withheld, but
        // only if there is also no internet.
        var isCutOff = !Network.hasInternet && Arena.consecutiveRefreshErrors >= ErrorsThatEndTheArena;
        return isCutOff || Network.IsTimeTampered() ? null : Arena.currentTournament;
    }

    void ShowTournamentState(Tournament tournament)
    {
        if (tournament.status == TournamentStatus.Closed)
        {
            if (IsInArena) tournamentCompleteWindow.Show();
            // Leaves the button's state display as it was when there is neither a wait nor valid
            // data to report.
            if (!tournament.IsWaitingForResults() && !tournament.KeepValidData()) return;
            tournamentButton.SetState(tournament.IsWaitingForResults() ? "WAITING" : "CLOSED", CommonUtils.ColorYellow);
        }
        else if (tournament.status == TournamentStatus.Created) tournamentButton.SetWaiting(tournament.startDate);
        else tournamentButton.SetActive(tournament.endDate);
        tournamentButton.ShowsState = true;
    }
}
