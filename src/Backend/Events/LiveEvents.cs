namespace Vorniks.Backend;

/// <summary>
/// The live events as they stand at the moment of one call. One follows the other, each with its announcement first. A tournament
/// counts for the event in which it was joined, so an event is final when the last of those has ended.
/// </summary>
sealed class LiveEvents
{
    const int NumbersPerWorld = 100_000, Worlds = 20_000;

    /// <summary>Of those in which a player has points. Their prizes wait for him however long he is away.</summary>
    const int EventsKept = 10;

    readonly Request request;
    readonly Tournaments arena;
    readonly long period;

    public LiveEvents(Request request)
    {
        this.request = request;
        arena = new(request);
        period = Period(request.Realm);
        // The last event may be paid from now on, so no clock must bring it back.
        if (Clock.Latest < Current * period) Clock.Mark();
    }

    public ArenaClock Clock => arena.Clock;

    /// <summary>The number of the event that runs or is announced.</summary>
    public long Current => Clock.Now / period;

    /// <summary>Ids are saved by the game, so those of another world must match nothing.</summary>
    long FirstId => (Convert.ToUInt32(request.Realm.Tag, 16) % Worlds + 1L) * NumbersPerWorld;

    public static void AddPoints(Request request, Standing standing, int points)
    {
        if (points == 0) return;
        request.Db.Run($"""
            INSERT INTO event_scores (event, player, name, score)
            VALUES ({standing.JoinedAt / Period(request.Realm)}, {standing.Player}, {standing.Name}, {points})
            ON CONFLICT DO UPDATE SET score = score + excluded.score, name = excluded.name
            """);
        ForgetOldScore(request.Db, standing.Player!.Value);
    }

    /// <summary>The first event after that one in which the player took part; else the current one.</summary>
    public long NextFor(Player player, long number) => request.Db.Number($"""
        SELECT min(event) FROM (
            SELECT event FROM event_scores WHERE player = {player.Id}
            UNION ALL SELECT max(joined_at) / {period} FROM entries WHERE player = {player.Id})
        WHERE event > {number}
        """) ?? Current;

    public long IdOf(long number) => FirstId + number;

    /// <summary>Null for an event that this world has not announced.</summary>
    public long? NumberOf(long id) => id >= FirstId && id - FirstId <= Current ? id - FirstId : null;

    public long StartOf(long number) => number * period + (long)request.Realm.Setting("events", "announcedMinutes") * 60;

    public long EndOf(long number) => (number + 1) * period;

    public bool IsClosed(long number) => number < Current && !arena.HasOpenEntryBefore(EndOf(number));

    public string StatusOf(long number) =>
        Clock.Now < StartOf(number) ? "created" : number == Current ? "active" : IsClosed(number) ? "closed" : "waiting-for-results";

    /// <summary>The computer's hunters who have points by now.</summary>
    public List<Standing> Hunters(long number)
    {
        var realm = request.Realm;
        var (seats, best) = ((int)realm.Setting("events", "hunters"), realm.Setting("events", "bestHunter"));
        var contest = Dice.Of(realm.Seed, number).For("event");
        var elapsed = (double)(Clock.Now - StartOf(number)) / (EndOf(number) - StartOf(number));
        var fewestCups = arena.Settings.CupsFor(arena.Settings.BucketSize);
        best *= contest.Between(.9, 1.1);

        List<Standing> standings = [];
        for (var seat = 0; seat < seats; seat++)
        {
            // A few play all day, and most look in once or twice.
            var final = Math.Max(fewestCups, best * Math.Pow(seat + 1, -.28) * (1 - (double)seat / seats));
            var points = (int)(final * Climb.Share(contest.For(seat), elapsed, slowing: 0));
            if (points < fewestCups) continue;
            var hunter = Climb.Seated(realm, contest, seat);
            standings.Add(new(null, hunter.Id, hunter.Name, points));
        }
        return standings;
    }

    static void ForgetOldScore(Database db, long player)
    {
        var old = db.Number($"SELECT event FROM event_scores WHERE player = {player} ORDER BY event DESC LIMIT 1 OFFSET {EventsKept}");
        if (old == null) return;
        db.Run($"""
            INSERT INTO forgotten_scores SELECT event, score, 1 FROM event_scores WHERE event = {old} AND player = {player}
            ON CONFLICT DO UPDATE SET players = players + 1
            """);
        db.Run($"DELETE FROM event_scores WHERE event = {old} AND player = {player}");
        db.Run($"DELETE FROM forgotten_scores WHERE event = {old} AND NOT EXISTS (SELECT 1 FROM event_scores WHERE event = {old})");
    }

    static long Period(Realm realm) => (long)(realm.Setting("events", "everyHours") * 3600);
}
