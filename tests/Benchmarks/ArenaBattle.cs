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
        if (isFighting || !battle.IsReady || !Login.isAuthenticated) return;
        if (Arena.currentTournament is not { status: TournamentStatus.Active } || Arena.IsJoining) return;
        if (isBegun) Game.PlayTournament();
        else Arena.JoinCurrentTournament();
        (isFighting, isBegun) = (isBegun, true);
    }
}
