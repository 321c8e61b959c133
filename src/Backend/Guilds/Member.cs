namespace Vorniks.Backend;

enum Role { Plain = 1, Officer, Leader }

/// <summary>
/// A player or a hunter who is in a guild, or has applied to join it. For an applicant, the id and the time are those of the application.
/// </summary>
sealed record Member(long Id, long GuildId, Role Role, long JoinedAt, Player? Player, Hunter? Hunter)
{
    public string UserId => Player?.UserId ?? Hunter!.Value.Id;
    public string Name => Player?.Name ?? Hunter!.Value.Name;
    public bool IsInCharge => Role > Role.Plain;

    public int Level(Request request) => Player?.MaxLevel ?? Hunter!.Value.Level(request.Now - request.Realm.Birth);
}

static class MemberTable
{
    /// <summary>The caller's membership; null if the caller is not in a guild.</summary>
    public static Member? Caller(Request request) => OfPlayer(request, request.Player.Id);

    public static Member? OfPlayer(Request request, long playerId) =>
        request.Db.One($"SELECT * FROM roster WHERE id = {playerId}", Reader(request));

    /// <summary>The members of a guild, in the order in which they joined.</summary>
    public static List<Member> Of(Request request, long guildId) =>
        request.Db.All($"SELECT * FROM roster WHERE guild = {guildId} ORDER BY member_id", Reader(request));

    /// <summary>Leaves out players who are banned.</summary>
    public static List<Member> ApplicantsOf(Request request, long guildId) =>
        request.Db.All($"SELECT * FROM applicants WHERE guild = {guildId} AND banned IS NOT 1 ORDER BY member_id", Reader(request));

    /// <summary>Reads rows of the views <c>roster</c> and <c>applicants</c>.</summary>
    public static Func<Row, Member> Reader(Request request) => row =>
    {
        Hunter? hunter = row.IsNull("hunter") ? null : Hunter.Of(request.Realm, row.Int("hunter"));
        var player = hunter == null ? PlayerTable.Read(row) : null;
        return new(row.Long("member_id"), row.Long("guild"), (Role)row.Int("role"), row.Long("joined_at"), player, hunter);
    };
}
