namespace Vorniks;

/// <summary>Invites to a running tournament. It does not open yet.</summary>
public sealed class TournamentJoinWindow : TournamentWindow
{
    [Template("Hud/TournamentJoinWindow")]
    static Widget Layout(TournamentJoinWindow screen) => new();
}
