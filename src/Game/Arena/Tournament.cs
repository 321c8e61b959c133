namespace Vorniks;

public enum TournamentStatus { Created, Active, Closed, WaitingScores, Finishing }

/// <summary>One tournament of the arena, as the player takes part in it.</summary>
public sealed class Tournament
{
    public TournamentModel tournamentModel = new();
    public TournamentStatus status = TournamentStatus.Active;
    public DateTime startDate, endDate;
    public int currentRank;
    public bool dataValid;

    public int currentScore { get; set; }

    public bool TournamentJoined { get; set; }

    /// <summary>Over here, but not yet on the server.</summary>
    public bool IsWaitingForResults() => false;
}
