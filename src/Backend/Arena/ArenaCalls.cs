/*
 * Answers the game's tournament calls: which round to offer, its state and standings, joining it
 * and reporting a score. Each handler first calls Open, which refuses unsupported game versions
 * and builds a Tournaments, whose constructor settles ended rounds, so even a read can write to
 * the database. Rounds travel as text that Describe writes and Round parses. A Refusal undoes what
 * the call has written, that settling included, while Answer.Error keeps it.
 */
using System.Text.Json.Serialization;

namespace Vorniks.Backend;

static class ArenaCalls
{
    /// <summary>
    /// If the call "info" is answered with this error, the game drops its tournament, and asks which one it should offer now.
    /// </summary>
    const string NoTournament = "No tournament";

    public static Answer Current(Request request)
    {
        var arena = Open(request);
        // Works without a token: the user ID in the form then only picks the round, and with no
        // player RoundFor gives the newest.
        var player = request.PlayerOrNull ?? PlayerTable.Find(request.Db, request.Field("userID") ?? "");
        return Answer.Json(Describe(request, arena, arena.RoundFor(player)), ArenaJson.Default.TournamentInfo);
    }

    public static Answer Info(Request request)
    {
        var arena = Open(request);
        var round = Round(request, "id");
        BoardEntry[] board = [];
        if (request.Field("bucketIndex") != null)
            board = Entries(arena, arena.Find(request.Number("bucketIndex"), round) ?? throw new Refusal(NoTournament));
        // The player has not joined this round, and a newer one has begun, which has more time left. The error makes the game switch to the
        // newer one.
        else if (round < arena.Newest && round != arena.RoundFor(request.PlayerOrNull)) return Answer.Error(NoTournament);
        return Answer.Json(new(Describe(request, arena, round), board), ArenaJson.Default.InfoAnswer);
    }

    public static Answer Join(Request request)
    {
        var arena = Open(request);
        // The cups come from the game and matter only if this player opens a new bucket, where
        // they set the least par.
        var bucket = arena.Join(Caller(request), Round(request, "tournamentID"), Name(request), request.Number("cups", 0, long.MaxValue))
            ?? throw new Refusal(NoTournament);
        return Answer.Json(new(bucket.Id, Entries(arena, bucket)), ArenaJson.Default.JoinAnswer);
    }

    /// <summary>
    /// A score for a closed round is dropped but still answered with Ok; only a player without a
    /// seat in that bucket is refused.
    /// </summary>
    public static Answer Score(Request request) => Open(request)
        .Score(Caller(request), Round(request, "tournamentID"), request.Number("bucketIndex"), Name(request), request.Number("score"))
        ? Answer.Ok
        : throw new Refusal(NoTournament);

    static Tournaments Open(Request request) => request.IsVersionSupported ? new(request) : throw new Refusal(Refusal.OldVersion);

    /// <summary>The player whose token came with the call. The form must name the same player.</summary>
    static Player Caller(Request request) =>
        request.Player.UserId == request.Field("userID") ? request.Player : throw new Refusal(Refusal.BadField);

    static string Name(Request request) => PlayerText.Name(request.Field("userName") ?? "");

    /// <summary>
    /// With the tag "eu", "eu-12" gives 12, while "us-12" and "eu--5" are refused, the latter
    /// because it splits into three parts. The tag itself must therefore contain no hyphen.
    /// </summary>
    static long Round(Request request, string field) =>
        request.Field(field)?.Split('-') is [var tag, var number] && tag == request.Realm.Tag && int.TryParse(number, out var round)
        && round < 100_000_000
            ? round
            : throw new Refusal(NoTournament);

    static TournamentInfo Describe(Request request, Tournaments arena, long round)
    {
        var (settings, clock) = (arena.Settings, arena.Clock);
        // Future rounds must be tested first, or they would fall through to the last case. If a
        // round ends at 10200, it waits for scores until 10204 and is closed from 10205.
        var status = round > arena.Newest ? "created"
            : arena.IsRunning(round) ? "active"
            : arena.IsClosed(round) ? "closed"
            : "waiting-for-scores";
        var (start, end) = (clock.Stamp(settings.StartOf(round)), clock.Stamp(settings.EndOf(round)));
        return new($"{request.Realm.Tag}-{round}", start, end, status, settings.ModelOf(round));
    }

    static BoardEntry[] Entries(Tournaments arena, Bucket bucket) =>
        [.. arena.Board(bucket).Select(standing => new BoardEntry(standing.Name, standing.UserId, standing.Score))];
}

/// <summary>
/// The JSON names are these property names in camel case, so renaming one changes what the game
/// receives.
/// </summary>
sealed record TournamentInfo(string TournamentID, string StartTime, string EndTime, string Status, int Model);

sealed record BoardEntry(string UserName, string UserID, int Score);

sealed record InfoAnswer(TournamentInfo TournamentInfo, BoardEntry[] Leaderboard);

/// <summary>
/// Bucket is the id that later calls send back as "bucketIndex".
/// </summary>
sealed record JoinAnswer(long Bucket, BoardEntry[] Leaderboard);

[JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase)]
[JsonSerializable(typeof(InfoAnswer)), JsonSerializable(typeof(JoinAnswer))]
sealed partial class ArenaJson : JsonSerializerContext;
