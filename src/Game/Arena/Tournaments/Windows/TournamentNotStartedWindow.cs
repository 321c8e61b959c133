/*
 * Announces a tournament that has not begun, with its rules, rewards and a countdown to its start.
 * Refresh fills the lasting parts and remembers in shown which tournament they came from. OnFrame
 * checks the current tournament in each frame: it leaves through GiveWay when none is waiting to
 * start, fills the window again when the tournament is another one, and otherwise only moves the
 * countdown.
 */
namespace Vorniks;

/// <summary>Counts down to the next tournament.</summary>
public sealed class TournamentNotStartedWindow : TournamentWindow
{
    Label timeLeftLabel = null!, startTimeLabel = null!;
    TournamentRules rules = null!;
    RewardsModule rewardsModule = null!;
    /// <summary>
    /// The tournament that the texts were last filled from; OnFrame compares it with the current
    /// one to notice a replacement.
    /// </summary>
    Tournament? shown;

    [Template("Hud/TournamentNotStartedWindow")]
    static Widget Layout(TournamentNotStartedWindow screen) => screen.Frame(null,
        new Column
        {
            Grow = 1, Justify = Justify.Centre, Gap = Theme.SmallGap,
            Children =
            [
                new Label(Theme.Heading, "ARENA_STARTS_IN") { Upper = true },
                screen.timeLeftLabel = new Label(Theme.LevelBanner),
                screen.startTimeLabel = new Label(Theme.Caption),
            ],
        },
        new Divider("ARENA_RULES"),
        screen.rules = new TournamentRules(Theme.PrizeIcon, Theme.Body),
        new Divider("ARENA_REWARDS"),
        screen.rewardsModule = new RewardsModule(3),
        new Button("ARENA_NOTIFY", Hue.Green) { Icon = "hud/bell", Width = 620, Pressed = screen.OnNotifyButton });

    public void OnNotifyButton()
    {
        if (!Reminders.ApplicationNotificationsEnabled) Reminders.ApplicationNotificationsEnabled = true;
        Reminders.RefreshTournamentNotification();
        OnCloseButton();
    }

    protected override void Refresh()
    {
        shown = Arena.currentTournament;
        if (shown is not { } tournament) return;
        window.Title.Key = tournament.tournamentModel.tournamentName;
        rules.Show(tournament.tournamentModel);
        startTimeLabel.Bind("ARENA_STARTS_AT", $"{tournament.startDate:t}");
        rewardsModule.RefreshRewards();
    }

    protected override void OnFrame(float seconds)
    {
        // A missing tournament fails this pattern too, so null also closes the window.
        if (Arena.currentTournament is not { status: TournamentStatus.Created } tournament) GiveWay();
        else if (tournament != shown) Refresh();
        else timeLeftLabel.SetCountdown(Clock.Until(tournament.startDate));
    }
}
