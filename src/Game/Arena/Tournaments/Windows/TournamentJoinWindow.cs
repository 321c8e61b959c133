namespace Vorniks;

/// <summary>Invites the player to join a running tournament.</summary>
public sealed partial class TournamentJoinWindow : TournamentWindow
{
    TextInput nicknameInput = null!;
    Label timeLeftLabel = null!;
    TournamentRules rules = null!;
    RewardsModule rewardsModule = null!;
    Widget joinInterfaceParent = null!, waitProgress = null!;
    RecoveryNote bossRecovers = null!;
    Tournament? shown;

    public bool IsModalWindowActive() => Object.ActiveInHierarchy;

    public override void Show()
    {
        if (Arena.currentTournament == null) return;
        base.Show();
        ShowWaiting(false);
        nicknameInput.Text = Game.nickname;
    }

    public void OnEditEnded(string text)
    {
        var known = Game.nickname;
        if (!string.IsNullOrWhiteSpace(text)) Game.nickname = BadWordFilter.ReplaceAll(text.Trim());
        nicknameInput.Text = Game.nickname;
        if (Game.nickname != known) Login.RequestUpdateProfile(callGuildRefresh: true);
        KestruneSDK.Instance.SetPlayerProperty("InGameName", Game.nickname);
    }

    public void OnEnterButton()
    {
        Sound.PlayInterfaceTapSound();
        nicknameInput.EndEdit();
        if (Arena.currentTournament is { TournamentJoined: false }) Arena.JoinCurrentTournament();
        ShowWaiting(true);
    }

    protected override void Refresh()
    {
        bossRecovers.Refresh();
        shown = Arena.currentTournament;
        if (shown == null) return;
        window.Title.Key = shown.tournamentModel.tournamentName;
        rules.Show(shown.tournamentModel);
        rewardsModule.RefreshRewards();
    }

    protected override void OnFrame(float seconds)
    {
        if (waitProgress.Active)
        {
            if (!Arena.IsJoining) EndWaiting();
            return;
        }
        // Replacing a tournament with a newer one takes two requests, and between them there is no current tournament.
        if (Arena.currentTournament is not { } tournament)
        {
            if (!Arena.IsRefreshing) GiveWay();
        }
        else if (tournament is not { status: TournamentStatus.Active, TournamentJoined: false }) GiveWay();
        else if (tournament != shown) Refresh();
        else timeLeftLabel.SetCountdown(Clock.Until(tournament.endDate));
    }

    void ShowWaiting(bool waits) => (waitProgress.Active, joinInterfaceParent.Active) = (waits, !waits);

    void EndWaiting()
    {
        Hide();
        if (Arena.currentTournament is { TournamentJoined: true }) Game.PlayTournament();
        else
        {
            Scene.ShowInfo("ERROR", Login.isBanned ? "GUILD_ERROR_AUT006" : "CONNECTION_ERROR");
            Arena.RefreshCurrentTournament();
        }
    }
}
