namespace Vorniks.Backend;

/// <summary>
/// The time of tournaments and events, in seconds since the world was created. If the computer's clock is set back, this clock does not
/// follow: it continues from the last call (after a restart, from the last <see cref="Mark"/>), and all dates are shifted accordingly.
/// Otherwise a tournament that has ended could run again, and a wait could become longer than its full length.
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

    /// <summary>The time of the last <see cref="Mark"/>.</summary>
    public long Latest { get; }

    /// <summary>Saves the current time. From then on, even a restart cannot turn this clock back past it.</summary>
    public void Mark() => request.Db.Run($"UPDATE arena_clock SET latest = {Now}, shift = {shift}");

    /// <summary>Writes a time of this clock as a date that the game can read.</summary>
    public string Stamp(long time) => Dates.Stamp(request.Realm.Birth + time - shift);

    // Kept in memory, because a poll must not write to the database.
    sealed class LastCall
    {
        public long Time;
    }
}
