namespace Vorniks.Backend;

/// <summary>A person, and the profile that their game sent last.</summary>
/// <param name="Id">
/// The row number. Base random numbers on this, and not on <paramref name="UserId"/>, which is different each time a test runs.
/// </param>
/// <param name="UserId">The id that the game knows the player by.</param>
/// <param name="GuildBonuses">A JSON object that maps the names of evolution nodes to their values.</param>
public sealed record Player(
    long Id, string UserId, bool IsBanned, long LastSeen, string Name, string Avatar, string Language, long Cups, int Stage, int Level,
    int MaxLevel, int AlphaTier, bool VipExtraKill, string GuildBonuses);

public static class PlayerTable
{
    public static Player? Find(Database db, long id) => db.One($"SELECT * FROM players WHERE id = {id}", Read);

    public static Player? Find(Database db, string userId) => db.One($"SELECT * FROM players WHERE user_id = {userId}", Read);

    /// <summary>Reads a player from a query that selects <c>players.*</c>.</summary>
    public static Player Read(Row row) => new(
        row.Long("id"), row.Text("user_id"), row.Flag("banned"), row.Long("last_seen"), row.Text("name"), row.Text("avatar"),
        row.Text("language"), row.Long("cups"), row.Int("stage"), row.Int("level"), row.Int("max_level"), row.Int("alpha_tier"),
        row.Flag("vip_extra_kill"), row.Text("guild_bonuses"));
}
