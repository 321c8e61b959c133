/*
 * Shows a running tournament's rules, leaderboard and rewards, which Refresh fills on Show and
 * after each "leaderboardUpdated" notification. OnFrame handles what time changes: it counts down
 * to the end date, passes on to the completion window once the tournament is closed, and gives way
 * in other states. Refresh leaves one of the two foot buttons active, depending on whether the
 * player is in the arena.
 */
namespace Vorniks;

/// <summary>The standings of the tournament that the player has joined, updated while the window is open.</summary>
public sealed class TournamentStatusWindow : TournamentWindow
{
    LeaderboardModule leaderboardModule = null!;
    RewardsModule rewardsModule = null!;
    TournamentRules rules = null!;
    Button continueButton = null!, leaveButton = null!;
    Label timeLeftLabel = null!;
    RecoveryNote bossRecovers = null!;

    [Template("Hud/TournamentStatusWindow")]
    static Widget Layout(TournamentStatusWindow screen) => screen.Frame(null,
        new ScrollList
        {
            Content =
            [
                screen.rules = new TournamentRules(Theme.LargeIcon, Theme.Caption),
                screen.leaderboardModule = new LeaderboardModule(),
                new Divider("ARENA_REWARDS"),
                screen.rewardsModule = new RewardsModule(4) { showCurrentRank = true },
            ],
        },
        screen.bossRecovers = new RecoveryNote(),
        Foot("TIME_LEFT", screen.timeLeftLabel = new Label(Theme.Title),
            screen.leaveButton = new Button("ARENA_LEAVE") { Icon = "hud/leave", Pressed = screen.OnSinglePlayerButton },
            screen.continueButton = new Button("ARENA_CONTINUE", Hue.Red) { Pressed = screen.OnArenaButton }));

    public void OnSinglePlayerButton()
    {
        OnCloseButton();
        // Outside the arena there is no mode to leave, so the button then only closes the window.
        if (CurrentMode.IsInArena) Game.PlaySinglePlayer();
    }

    public void OnArenaButton()
    {
        OnCloseButton();
        // The status is read again at the tap; unless the tournament is active, OpenTournament
        // takes over.
        if (Arena.currentTournament is { status: TournamentStatus.Active }) Game.PlayTournament();
        else Scene.OpenTournament();
    }

    protected override void OnCreated() => Observe("leaderboardUpdated", () =>
    {
        // The notification can also arrive while this window is hidden. It is ignored then,
        // because Show calls Refresh anyway.
        if (Current == this) Refresh();
    });

    protected override void Refresh()
    {
        // Comes before the null check, so the note is updated even without a tournament, while the
        // other parts keep their last contents.
        bossRecovers.Refresh();
        if (Arena.currentTournament is not { } tournament) return;
        window.Title.Key = tournament.tournamentModel.tournamentName;
        rules.Show(tournament.tournamentModel);
        leaderboardModule.RefreshLeaderboard();
        rewardsModule.RefreshRewards();
        (leaveButton.Active, continueButton.Active) = (CurrentMode.IsInArena, !CurrentMode.IsInArena);
    }

    protected override void OnFrame(float seconds)
    {
        switch (Arena.currentTournament)
        {
            case { status: TournamentStatus.Active, TournamentJoined: true } tournament:
                timeLeftLabel.SetCountdown(Clock.Until(tournament.endDate));
                break;
            case { status: TournamentStatus.Closed }:
                Hide();
                Scene.tournamentCompleteWindow.Show();
                break;
            // Reached without a tournament, and also when an active one has not been joined.
            default:
                GiveWay();
                break;
        }
    }
}
