namespace Vorniks.Backend;

/// <summary>
/// The time of tournaments and events, in seconds since the world's birth. It never runs back past the last call, or after a restart
/// past the last mark: when the computer's clock does, this one goes on from there and all dates move along. So what has ended stays
/// ended, nothing is played twice, and no wait is longer than its full length.
/// </summary>
sealed class ArenaClock
{
    readonly Request request;
    readonly long shift;

    public ArenaClock(Request request)
    {
        this.request = request;
        (Latest, shift) = request.Db.One($"SELECT latest, shift FROM arena_clock", row => (row.Long("latest"), row.Long("shift")));
        var (lastCall, byComputer) = (request.Realm.Keep(() => new LastCall()), request.Now - request.Realm.Birth + shift);
        lastCall.Time = Now = Math.Max(byComputer, Math.Max(Latest, lastCall.Time));
        if (Now == byComputer) return;
        shift += Now - byComputer;
        Mark();
    }

    public long Now { get; }

    /// <summary>When it was last marked.</summary>
    public long Latest { get; }

    /// <summary>This moment can no longer be taken back.</summary>
    public void Mark() => request.Db.Run($"UPDATE arena_clock SET latest = {Now}, shift = {shift}");

    /// <summary>A moment as the game reads it.</summary>
    public string Stamp(long time) => Dates.Stamp(request.Realm.Birth + time - shift);

    // In memory, because a poll writes nothing.
    sealed class LastCall
    {
        public long Time;
    }
}
