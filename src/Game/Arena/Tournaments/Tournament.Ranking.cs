namespace Vorniks;

public readonly record struct TournamentLeaderboardEntry(string userName, string userID, int score)
{
    public static TournamentLeaderboardEntry FromJSON(JsonData json) =>
        new(json.NeedText("userName"), json.NeedText("userID"), json.NeedInt("score"));
}

// The game itself ranks the player's score among the scores that the back end last sent, so that every kill changes the rank at once.
partial class Tournament
{
    const int MostEntries = 100;
    const double FreshSeconds = 200;

    /// <summary>0 for a sole leader; otherwise the player's place, counted from 1.</summary>
    public int currentRank;

    /// <summary>Best first. The player is always in it.</summary>
    public List<TournamentLeaderboardEntry>? leaderboard;

    ProtectedInt score = 0;
    DateTime lastRefreshDate;
    bool dataValid;

    public int currentScore
    {
        get => score;
        set
        {
            score = value;
            InsertCurrentScoreInLeaderboard();
        }
    }

    /// <summary>The rank as it is shown to the player, counted from 1.</summary>
    public int Place => Math.Max(1, currentRank);

    /// <summary>
    /// True if the leaderboard is recent enough to decide the prize. If it is too old, it stays invalid until the back end sends a new one.
    /// </summary>
    public bool KeepValidData() => dataValid = dataValid && Network.IsClockTrusted
        && (Clock.Now - lastRefreshDate).Duration().TotalSeconds <= FreshSeconds;

    public void UpdateLeaderboard(JsonData entries)
    {
        leaderboard = [.. entries.Items.Select(TournamentLeaderboardEntry.FromJSON).OrderByDescending(entry => entry.score)];
        (lastRefreshDate, dataValid) = (Clock.Now, true);
        InsertCurrentScoreInLeaderboard();
    }

    /// <summary>Ranks the player's current score. Among equal scores, the player comes first.</summary>
    public void InsertCurrentScoreInLeaderboard()
    {
        var board = leaderboard ??= [];
        var own = TakeOwnEntry(board) with { score = currentScore };
        if (board.Count >= MostEntries) board.RemoveRange(MostEntries - 1, board.Count - MostEntries + 1);

        var index = 0;
        while (index < board.Count && board[index].score > own.score) index++;
        board.Insert(index, own);

        var leadsAlone = index == 0 && board.Count > 1 && own.score > board[1].score;
        currentRank = HasFixedRank ? Cheats.Instance.arenaEndRank : leadsAlone ? 0 : index + 1;
        NotificationCenter.PostNotification("leaderboardUpdated");
    }

    static TournamentLeaderboardEntry TakeOwnEntry(List<TournamentLeaderboardEntry> board)
    {
        var index = board.FindIndex(static entry => entry.userID == Arena.userID);
        if (index < 0) return new(Game.nickname, Arena.userID, 0);
        var own = board[index];
        board.RemoveAt(index);
        return own;
    }
}
