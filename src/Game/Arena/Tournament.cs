namespace Vorniks;

public enum TournamentStatus { Created, Active, Closed, WaitingScores, Finishing }

/// <summary>One tournament of the arena, as the player takes part in it.</summary>
public sealed class Tournament
{
    public string tournamentID = "";

    /// <summary>Above 0 once the player has joined.</summary>
    public int bucketIndex;

    public double baseMonsterDPS = 1, baseMonsterLife = 1;
    public bool chestRewardsGiven;

    /// <summary>Of the live event that ran when the player joined.</summary>
    public int lteId;
    public string? ltePrefix;

    public TournamentModel tournamentModel = new();
    public TournamentStatus status = TournamentStatus.Active;
    public DateTime startDate, endDate;
    public int currentRank;
    public bool dataValid;

    public int currentScore { get; set; }

    public bool TournamentJoined => bucketIndex > 0;

    /// <summary>Over here, but not yet on the server.</summary>
    public bool IsWaitingForResults() => false;

    /// <summary>The status does not follow the clock yet.</summary>
    public void UpdateTournament() { }
}
