/*
 * Keeps ten rows that are made once and refilled by SetValues, with a gap marker that moves among
 * them and a note below.
 */
namespace Vorniks;

/// <summary>Shows the first ten entries of an event's leaderboard.</summary>
public sealed class GameEventLeaderboardView : Column
{
    const int Rows = 10;

    readonly LeaderboardEntry[] entries = new LeaderboardEntry[Rows];
    readonly GapMarker points1 = new();

    public GameEventLeaderboardView()
    {
        Gap = 6;
        for (var i = 0; i < Rows; i++) entries[i] = Add(new LeaderboardEntry());
        Add(points1);
        Add(new Paragraph("HUNTERS_ARE_COMPUTER", Theme.Caption));
    }

    public void SetValues(GameEventLeaderboard board)
    {
        foreach (var (i, row) in entries.Index())
        {
            // A short board hides the unused rows: with 7 entries, rows 0 to 6 are filled and rows
            // 7 to 9 are hidden.
            row.Active = i < board.entries.Count;
            if (!row.Active) continue;
            var entry = board.entries[i];
            row.SetEntryInfo(entry.rank, entry.userName, entry.score);
            row.SetIsCurrentPlayer(entry == board.playerEntry);
        }
        points1.Active = true;
        // Index 10 puts the marker after all ten rows. Otherwise it separates the leaders from the
        // player's neighbours.
        points1.SiblingIndex = board.isInTop ? Rows : GameEventLeaderboard.LeadersAboveNeighbours;
    }
}
