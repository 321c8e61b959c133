namespace Vorniks.Backend;

/// <summary>A row of the table "hunts". The SQL file that creates the table explains its columns.</summary>
sealed record Hunt(
    long Id, long GuildId, long Number, int Tier, long CupsFrom, long RestFrom, long? StartedAt, int Lives, int LivesLeft, int Turns,
    int TurnsTaken, long? EndedAt, double Bonus, int ShardsAShare)
{
    /// <summary>The kinds of bonus, which hunts offer in turn. Their order is that of the game's weapons, armours and minions.</summary>
    public static readonly string[] Kinds = ["tap_damage", "life", "minion_damage"];

    public int Kind => (int)(Number % Kinds.Length);
    public bool IsRunning => StartedAt != null && EndedAt == null;
    public bool IsWon => EndedAt != null && LivesLeft == 0;
    public string Status => StartedAt == null ? "pending" : IsRunning ? "active" : IsWon ? "won" : "failed";

    public Dice DiceIn(Realm realm) => Dice.Of(realm.Seed, GuildId, Number).For("hunt");
}

static class HuntTable
{
    /// <summary>The guild's newest hunt; null until a player has joined the guild.</summary>
    public static Hunt? Newest(Database db, long guildId) =>
        db.One($"SELECT * FROM hunts WHERE guild = {guildId} ORDER BY number DESC LIMIT 1", Read);

    public static Hunt? Before(Database db, Hunt hunt) =>
        db.One($"SELECT * FROM hunts WHERE guild = {hunt.GuildId} AND number = {hunt.Number - 1}", Read);

    public static Hunt Add(Database db, long guildId, long number, int tier, long cupsFrom, long restFrom)
    {
        db.Run($"""
            INSERT INTO hunts (guild, number, tier, cups_from, rest_from) VALUES ({guildId}, {number}, {tier}, {cupsFrom}, {restFrom})
            """);
        return Newest(db, guildId)!;
    }

    public static Hunt Save(Database db, Hunt hunt)
    {
        db.Run($"""
            UPDATE hunts SET
                tier = {hunt.Tier}, cups_from = {hunt.CupsFrom}, rest_from = {hunt.RestFrom}, started_at = {hunt.StartedAt},
                lives = {hunt.Lives}, lives_left = {hunt.LivesLeft}, turns = {hunt.Turns}, turns_taken = {hunt.TurnsTaken},
                ended_at = {hunt.EndedAt}, bonus = {hunt.Bonus}, shards_a_share = {hunt.ShardsAShare}
            WHERE id = {hunt.Id}
            """);
        return hunt;
    }

    /// <summary>The kills of each member, the most first. Among equals, the one with the earlier first kill comes first.</summary>
    public static List<(string UserId, int Kills)> KillsIn(Database db, Hunt hunt) => db.All(
        $"SELECT user_id, count(*) AS kills FROM kills WHERE hunt = {hunt.Id} GROUP BY user_id ORDER BY kills DESC, min(id)",
        row => (row.Text("user_id"), row.Int("kills")));

    static Hunt Read(Row row) => new(
        row.Long("id"), row.Long("guild"), row.Long("number"), row.Int("tier"), row.Long("cups_from"), row.Long("rest_from"),
        row.LongOrNull("started_at"), row.Int("lives"), row.Int("lives_left"), row.Int("turns"), row.Int("turns_taken"),
        row.LongOrNull("ended_at"), row.Number("bonus"), row.Int("shards_a_share"));
}
