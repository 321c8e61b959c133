namespace Vorniks.Benchmarks;

/// <summary>A battle in a tournament, which is where the game calls its back end most often.</summary>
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
