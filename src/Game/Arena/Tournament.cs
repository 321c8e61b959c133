namespace Vorniks;

/// <summary>One tournament of the arena, as the player takes part in it.</summary>
public sealed class Tournament
{
    public TournamentModel tournamentModel = new();

    public int currentScore { get; set; }
}
