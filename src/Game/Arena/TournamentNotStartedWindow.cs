namespace Vorniks;

/// <summary>Counts down to the next tournament. It does not open yet.</summary>
public sealed class TournamentNotStartedWindow : TournamentWindow
{
    [Template("Hud/TournamentNotStartedWindow")]
    static Widget Layout(TournamentNotStartedWindow screen) => new();
}
