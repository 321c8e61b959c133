namespace Vorniks.Benchmarks;

/// <summary>The battle in a tournament, where the game talks to its back end most.</summary>
sealed class ArenaBattle : IScene
{
    readonly RealBattle battle = new();
    bool isFighting, isBegun;

    public bool IsReady => isFighting;

    public FrameKind KindOfFrame() => battle.KindOfFrame();

    public void Begin()
    {
        battle.Begin();
        World.Current.Moving += _ => Join();
    }

    public void Shown(int frame, TimeSpan cost) => battle.Shown(frame, cost);

    void Join()
    {
        if (isFighting || !battle.IsReady || !LoginManager.Instance.isAuthenticated) return;
        var arena = MultiplayerManager.Instance;
        if (arena.currentTournament is not { status: TournamentStatus.Active } || arena.IsJoining) return;
        if (isBegun) GameManager.Instance.PlayTournament();
        else arena.JoinCurrentTournament();
        (isFighting, isBegun) = (isBegun, true);
    }
}
