/*
 * Merges the stored scores of players with the hunters passed to the constructor, and turns them
 * into ranked entries. Of finds the caller's standing, around which the list methods arrange the
 * others. These sort both sources together before they cut to the count, and Ranked then gets each
 * rank from CountAbove.
 */
namespace Vorniks.Backend;

/// <summary>
/// The ranking of one event. The players come from the database, and the computer-played hunters from memory. Equal scores share a rank.
/// </summary>
sealed class EventBoard(Database db, long number, List<Standing> hunters)
{
    public int Count => CountAbove(0);

    public Standing? Of(Player? player) => player == null ? null : db.One($"""
        SELECT player, user_id, event_scores.name, score FROM event_scores JOIN players ON id = player
        WHERE event = {number} AND player = {player.Id}
        """, Read);

    /// <param name="own">The caller's standing, which comes first among equal scores; null if the caller has no points.</param>
    public EventEntry[] Top(int count, Standing? own)
    {
        var players = db.All($"""
            SELECT player, user_id, event_scores.name, score FROM event_scores JOIN players ON id = player
            WHERE event = {number} ORDER BY score DESC, player LIMIT {count}
            """, Read);
        Standing[] first = own == null ? [] : [own];
        // Union drops the second copy of the caller, which needs standings that compare by value.
        // The sort is stable, so the caller stays ahead of equal scores.
        return [.. first.Union(players).Concat(hunters).OrderByDescending(standing => standing.Score).Take(count).Select(Ranked)];
    }

    /// <summary>The nearest standings with more points, best first.</summary>
    public EventEntry[] Above(Standing own, int count)
    {
        // Ascending order lets the limit keep the nearest scores. For 50 points against 60, 70 and
        // 80, a count of 2 gives 70, 60.
        var players = db.All($"""
            SELECT player, user_id, event_scores.name, score FROM event_scores JOIN players ON id = player
            WHERE event = {number} AND score > {own.Score} ORDER BY score, player DESC LIMIT {count}
            """, Read);
        var nearest = players.Concat(hunters.Where(hunter => hunter.Score > own.Score)).OrderBy(standing => standing.Score).Take(count);
        return [.. nearest.Reverse().Select(Ranked)];
    }

    public EventEntry[] Below(Standing own, int count)
    {
        // Equal scores belong here, since Above takes only higher ones, so the caller must be
        // excluded by id.
        var players = db.All($"""
            SELECT player, user_id, event_scores.name, score FROM event_scores JOIN players ON id = player
            WHERE event = {number} AND score <= {own.Score} AND player != {own.Player} ORDER BY score DESC, player LIMIT {count}
            """, Read);
        var all = players.Concat(hunters.Where(hunter => hunter.Score <= own.Score));
        return [.. all.OrderByDescending(standing => standing.Score).Take(count).Select(Ranked)];
    }

    /// <summary>
    /// Scores of 90, 70, 70 and 50 get the ranks 1, 2, 2 and 4.
    /// </summary>
    public EventEntry Ranked(Standing standing) => new(standing.Name, standing.UserId, standing.Score, 1 + CountAbove(standing.Score));

    /// <summary>
    /// Players whose old rows were deleted still count through forgotten_scores, so ranks do not
    /// improve when scores are forgotten.
    /// </summary>
    int CountAbove(int score) => hunters.Count(hunter => hunter.Score > score) + (int)db.Number($"""
        SELECT (SELECT count(*) FROM event_scores WHERE event = {number} AND score > {score})
            + (SELECT coalesce(sum(players), 0) FROM forgotten_scores WHERE event = {number} AND score > {score})
        """)!;

    static Standing Read(Row row) => new(row.Long("player"), row.Text("user_id"), row.Text("name"), row.Int("score"));
}
