namespace Vorniks.Backend;

/// <summary>
/// The live events at the time of one call. They follow each other without a break, and each starts with an announcement. A tournament
/// counts for the event during which the player joined it, so an event is final when the last of its tournaments has ended.
/// </summary>
sealed class LiveEvents
{
    const int NumbersPerWorld = 100_000, Worlds = 20_000;

    /// <summary>
    /// For each player, the points of this many events are kept, so that the prizes can still be claimed after a long absence.
    /// </summary>
    const int EventsKept = 10;

    readonly Request request;
    readonly Tournaments arena;
    readonly long period;

    public LiveEvents(Request request)
    {
        this.request = request;
        arena = new(request);
        period = Period(request.Realm);
        // From now on, the previous event may be paid out, so a clock that is set back must not reopen it.
        if (Clock.Latest < Current * period) Clock.Mark();
    }

    public ArenaClock Clock => arena.Clock;

    /// <summary>The number of the event that is running or announced.</summary>
    public long Current => Clock.Now / period;

    /// <summary>
    /// Each world has event ids of its own. Games save these ids, and an id from another world must not match an event of this one.
    /// </summary>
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

    /// <summary>The next event after the given one in which the player took part; otherwise the current event.</summary>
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

    /// <summary>The hunters who already have points in this event.</summary>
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
            // A few hunters play all day, but most only once or twice.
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
