namespace Vorniks;

/// <summary>The standings of the tournament that the player is in. It does not open yet.</summary>
public sealed class TournamentStatusWindow : TournamentWindow
{
    [Template("Hud/TournamentStatusWindow")]
    static Widget Layout(TournamentStatusWindow screen) => new();
}
