namespace Vorniks.Backend;

/// <param name="DescriptionKey">The key of a text that the game shows instead of the description.</param>
/// <param name="NextArrivalAt">When the next hunter comes. Null unless a player founded the guild.</param>
sealed record Guild(
    long Id, string Name, string Description, string? DescriptionKey, string Banner, string Shield, bool IsPrivate, int LevelRequirement,
    string Language, long FoundedAt, long? NextArrivalAt, long? NextGiftAt)
{
    public const int Seats = 30;

    public bool IsFoundedByPlayer => NextArrivalAt != null;

    /// <summary>The id by which games know the guild. An id from a saved game of another world matches nothing here.</summary>
    public static string PublicId(Realm realm, long id) => $"{realm.Tag}-{id}";
}

static class GuildTable
{
    public static Guild? Find(Database db, long id) => db.One($"SELECT * FROM guilds WHERE id = {id}", Read);

    public static Guild? Find(Request request, string? publicId) =>
        NumberOf(request.Realm, publicId) is { } id ? Find(request.Db, id) : null;

    /// <summary>The guild's row number; null for a guild of another world.</summary>
    public static long? NumberOf(Realm realm, string? publicId) =>
        publicId?.Split('-') is [var tag, var number] && tag == realm.Tag && long.TryParse(number, out var id) ? id : null;

    public static Guild Read(Row row) => new(
        row.Long("id"), row.Text("name"), row.Text("description"), row.TextOrNull("description_key"), row.Text("banner"),
        row.Text("shield"), row.Flag("is_private"), row.Int("level_requirement"), row.Text("language"), row.Long("founded_at"),
        row.LongOrNull("next_arrival_at"), row.LongOrNull("next_gift_at"));
}

/// <summary>The error codes for refused guild calls. The game has a text for each.</summary>
static class GuildError
{
    public const string Gone = "GE001", Full = "GE002", AlreadyMember = "GE003", LevelTooLow = "GE004", NameTaken = "GE005";
    public const string NameRefused = "GE006", NotAllowed = "GE007", NoSuchMember = "GE008", RequestGone = "GE009";
    public const string AlreadyApplied = "GE010", TooManyJoins = "GE011", NoGuild = "GE012", GiftGone = "GE016", TooManyGifts = "GE017";
}
