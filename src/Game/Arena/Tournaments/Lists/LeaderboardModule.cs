/*
 * Fills a fixed set of rows from the tournament's board on each refresh: the upper half holds the
 * leaders, and the lower half either continues them or moves to a window around the player.
 */
namespace Vorniks;

/// <summary>The leaders of the current tournament and, if the player is further down, the ranks around the player.</summary>
public sealed class LeaderboardModule : Column
{
    public readonly LeaderboardEntry[] leaderboardEntries;
    public readonly GapMarker points1 = new(), points2 = new();

    public LeaderboardModule(int rows = 8)
    {
        Gap = 6;
        leaderboardEntries = new LeaderboardEntry[rows];
        for (var i = 0; i < rows; i++) leaderboardEntries[i] = Add(new LeaderboardEntry());
        Add(points1).SiblingIndex = rows / 2;
        Add(points2);
    }

    public void RefreshLeaderboard()
    {
        if (Arena.currentTournament is not { leaderboard: { } board } tournament) return;
        var (rows, own) = (leaderboardEntries.Length, tournament.Place - 1);
        var isFarDown = own >= rows - 2;
        // With 8 rows and 50 entries, a player at index 20 gets 18 to 21 in the lower half. At
        // index 49 the window stops at 46 to 49, so no row runs past the end.
        var firstAroundHim = Math.Max(rows / 2, Math.Min(own - rows / 4, board.Count - rows / 2));
        points1.Active = isFarDown;
        points2.Active = own < board.Count - rows / 4 - 1 && board.Count > rows;

        foreach (var (i, row) in leaderboardEntries.Index())
        {
            var index = isFarDown && i >= rows / 2 ? firstAroundHim + i - rows / 2 : i;
            if (index >= board.Count)
            {
                row.SetEntryEmpty();
                continue;
            }
            var entry = board[index];
            // Equal scores share the best rank among them: 90, 80, 80, 70 gives 1, 2, 2, 4.
            var sharedRank = board.FindIndex(other => other.score == entry.score) + 1;
            row.SetEntryInfo(sharedRank, entry.userName, entry.score);
            row.SetIsCurrentPlayer(index == own);
        }
    }
}
