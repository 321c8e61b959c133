namespace Vorniks.Backend;

/// <summary>The players and computer-played hunters who are ranked together in one round.</summary>
/// <param name="BestRival">The final score of the best hunter.</param>
sealed record Bucket(long Id, long Round, int BestRival)
{
    public static Bucket Read(Row row) => new(row.Long("id"), row.Long("round"), row.Int("best_rival"));
}

/// <param name="Player">The player's row number; null for a hunter.</param>
sealed record Standing(long? Player, string UserId, string Name, int Score, long JoinedAt = 0);

/// <summary>The tournaments at the time of one call. The constructor settles those that have ended.</summary>
sealed class Tournaments
{
    const int ScoresThatMakePar = 5, MostPointsPerSecond = 2;

    readonly Request request;
    readonly Database db;

    public Tournaments(Request request)
    {
        (this.request, db) = (request, request.Db);
        Settings = ArenaSettings.Of(request.Realm);
        Clock = new(request);
        CatchUp();
    }

    public ArenaSettings Settings { get; }
    public ArenaClock Clock { get; }

    /// <summary>The round that began last.</summary>
    public long Newest => Clock.Now / Settings.Period;

    public bool IsRunning(long round) => round <= Newest && Clock.Now < Settings.EndOf(round);

    public bool IsClosed(long round) => Clock.Now >= Settings.EndOf(round) + ArenaSettings.Grace;

    /// <summary>
    /// The round that the player joined last, while it runs. After its end, the newest round that has begun since then; if there is none
    /// yet, the next one to begin.
    /// </summary>
    public long RoundFor(Player? player)
    {
        if (player == null || LastRoundOf(player) is not { } last) return Newest;
        if (IsRunning(last)) return last;
        var firstAfterIt = (Settings.EndOf(last) + Settings.Period - 1) / Settings.Period;
        return Math.Max(Newest, firstAfterIt);
    }

    public Bucket? Find(long id, long round) => db.One($"SELECT * FROM buckets WHERE id = {id} AND round = {round}", Bucket.Read);

    /// <summary>Joining again gives the same seat, because the first answer may have been lost.</summary>
    /// <returns>Null if the round is not running, or if the player is in another round that is still running.</returns>
    public Bucket? Join(Player player, long round, string name, long cups)
    {
        if (!IsRunning(round)) return null;
        if (db.Number($"SELECT bucket FROM entries WHERE player = {player.Id} AND round = {round}") is { } own) return Find(own, round);
        if (LastRoundOf(player) is { } last && IsRunning(last)) return null;

        var bucket = BucketWithRoom(round) ?? Found(round, player, cups);
        db.Run($"""
            INSERT INTO entries (player, round, bucket, joined_at, name) VALUES ({player.Id}, {round}, {bucket.Id}, {Clock.Now}, {name})
            """);
        Clock.Mark();
        ForgetOldBucket(player);
        return bucket;
    }

    /// <summary>Saves a player's score, which may also go down. A score that arrives too late is ignored.</summary>
    /// <returns>False if the player has no seat in this bucket.</returns>
    public bool Score(Player player, long round, long bucket, string name, long score)
    {
        var joinedAt = db.Number($"SELECT joined_at FROM entries WHERE player = {player.Id} AND round = {round} AND bucket = {bucket}");
        if (joinedAt == null) return false;
        if (IsClosed(round)) return true;

        var believed = Math.Min(score, MostPointsPerSecond * (Clock.Now - joinedAt.Value + 1));
        db.Run($"UPDATE entries SET score = {believed}, name = {name} WHERE player = {player.Id} AND round = {round}");
        Clock.Mark();
        return true;
    }

    /// <summary>
    /// The standings, best first. Hunters fill the seats that no player has taken, so each player who joins replaces the weakest hunter.
    /// </summary>
    public List<Standing> Board(Bucket bucket)
    {
        var players = db.All($"""
            SELECT player, user_id, entries.name, score, joined_at FROM entries JOIN players ON players.id = player
            WHERE bucket = {bucket.Id} ORDER BY player
            """, row => new Standing(row.Long("player"), row.Text("user_id"), row.Text("name"), row.Int("score"), row.Long("joined_at")));
        var rivals = Enumerable.Range(0, Math.Max(0, Settings.BucketSize - players.Count)).Select(seat => Rival(bucket, seat));
        return [.. players.Concat(rivals).OrderByDescending(standing => standing.Score)];
    }

    /// <summary>True if a tournament that somebody joined before this time has not been settled yet.</summary>
    public bool HasOpenEntryBefore(long time) => db.Number($"""
        SELECT 1 FROM buckets JOIN entries ON bucket = buckets.id WHERE NOT settled AND joined_at < {time} LIMIT 1
        """) != null;

    void CatchUp()
    {
        var oldestOpen = db.Number($"SELECT min(round) FROM buckets WHERE NOT settled");
        if (oldestOpen == null || IsRunning(oldestOpen.Value)) return;

        var open = db.All($"SELECT * FROM buckets WHERE NOT settled ORDER BY round, id", Bucket.Read);
        foreach (var bucket in open.Where(bucket => IsClosed(bucket.Round))) Settle(bucket);
        // Also needed while late scores may still arrive: once the game has been told that a round is over, a restart must not turn the
        // clock back and reopen it.
        Clock.Mark();
    }

    /// <summary>The game pays the prizes itself. The back end only counts the cups for the live event and the guild.</summary>
    void Settle(Bucket bucket)
    {
        var board = Board(bucket);
        foreach (var standing in board.Where(standing => standing.Player != null))
        {
            var better = board.Count(other => other.Score > standing.Score);
            var winsAlone = better == 0 && board.Count > 1 && board[1].Score < standing.Score;
            var cups = Settings.CupsFor(winsAlone ? 0 : better + 1);
            LiveEvents.AddPoints(request, standing, cups);
            Cups.Record(request, standing.Player!.Value, cups);
        }
        db.Run($"UPDATE buckets SET settled = 1 WHERE id = {bucket.Id}");
    }

    /// <summary>
    /// Deletes the bucket before the player's last five, unless it is among the last five of somebody else. Each player's last five are
    /// needed for the prize, and to work out what score to expect of the player.
    /// </summary>
    void ForgetOldBucket(Player player)
    {
        var old = db.Number($"""
            SELECT bucket FROM entries WHERE player = {player.Id} ORDER BY round DESC LIMIT 1 OFFSET {ScoresThatMakePar}
            """);
        if (old == null) return;
        var needy = db.Number($"""
            SELECT player FROM entries AS seat WHERE bucket = {old} AND NOT EXISTS
                (SELECT 1 FROM entries WHERE player = seat.player AND round > seat.round LIMIT 1 OFFSET {ScoresThatMakePar - 1})
            """);
        if (needy != null) return;
        db.Run($"DELETE FROM entries WHERE bucket = {old}");
        db.Run($"DELETE FROM buckets WHERE id = {old}");
    }

    long? LastRoundOf(Player player) => db.Number($"SELECT max(round) FROM entries WHERE player = {player.Id}");

    // Buckets fill one after the other, so only the newest can have room.
    Bucket? BucketWithRoom(long round) =>
        db.One($"SELECT * FROM buckets WHERE round = {round} AND NOT settled ORDER BY id DESC LIMIT 1", Bucket.Read) is { } newest
        && db.Number($"SELECT count(*) FROM entries WHERE bucket = {newest.Id}") < Settings.BucketSize
            ? newest
            : null;

    /// <summary>
    /// Opens a bucket. Its hunters' final scores depend on how well its first player has scored in earlier rounds, and not on how anybody
    /// plays in this one.
    /// </summary>
    Bucket Found(long round, Player founder, long cups)
    {
        var recent = db.All($"SELECT round, score FROM entries WHERE player = {founder.Id} ORDER BY round DESC LIMIT {ScoresThatMakePar}",
            row => row.Int("score") / Settings.UsualScoreOf(row.Long("round")));
        var par = recent.Append(Settings.ParFor(cups)).Max() * Settings.UsualScoreOf(round);
        var luck = Dice.Of(request.Realm.Seed, round, founder.Id).For("best rival");
        var best = (int)Math.Round(par * luck.Between(Settings.BestRival.Least, Settings.BestRival.Most));
        return new(db.Insert($"INSERT INTO buckets (round, best_rival) VALUES ({round}, {best})"), round, best);
    }

    Standing Rival(Bucket bucket, int seat)
    {
        var contest = Dice.Of(request.Realm.Seed, bucket.Id).For("bucket");
        var hunter = Climb.Seated(request.Realm, contest, seat);
        var final = bucket.BestRival * double.Lerp(1, Settings.WeakestRival, seat / Math.Max(1.0, Settings.BucketSize - 2));
        var elapsed = (double)(Clock.Now - Settings.StartOf(bucket.Round)) / Settings.Length;
        return new(null, hunter.Id, hunter.Name, (int)(final * Climb.Share(contest.For(seat), elapsed, slowing: 2)));
    }
}
