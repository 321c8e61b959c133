namespace Vorniks;

/// <summary>The result of a tournament. It does not open yet.</summary>
public sealed class TournamentCompleteWindow : TournamentWindow
{
    [Template("Hud/TournamentCompleteWindow")]
    static Widget Layout(TournamentCompleteWindow screen) => new();
}
