namespace Vorniks.Backend;

/// <summary>Ranks the guilds by power, which is the sum of their members' levels. The ranking is kept for a few minutes.</summary>
sealed class GuildBoard
{
    const int Top = 10, Neighbours = 2;

    List<(long GuildId, string Language, int Power)> ranking = [];
    long? countedAt;

    public static Answer Global(Request request) => request.Realm.Keep(() => new GuildBoard()).Show(request, isLocal: false);

    /// <summary>Ranks only guilds that have the same language as the caller's guild, or as a caller without a guild.</summary>
    public static Answer Local(Request request) => request.Realm.Keep(() => new GuildBoard()).Show(request, isLocal: true);

    Answer Show(Request request, bool isLocal)
    {
        var own = MemberTable.Caller(request) is { } member ? GuildTable.Find(request.Db, member.GuildId) : null;
        var isFresh = request.Now - countedAt is >= 0 and var age && age < request.Realm.Setting("guilds", "boardMinutes") * 60;
        if (!isFresh || own != null && !ranking.Exists(entry => entry.GuildId == own.Id)) Count(request);

        var language = own?.Language ?? request.Player.Language;
        var board = isLocal ? ranking.FindAll(entry => entry.Language == language) : ranking;
        var place = board.FindIndex(entry => entry.GuildId == own?.Id);
        var payload = place < Top
            ? new GuildBoardPayload(place >= 0, place >= 0, Rows(0, Top), [], null, [])
            : new(true, false, Rows(0, Top), Rows(place - Neighbours, Neighbours), Rows(place, 1)[0], Rows(place + 1, Neighbours));
        return Answer.Json(new(payload), GuildJson.Default.GuildBoardView);

        // A guild may have been deleted since the ranking was made.
        List<GuildBoardRow> Rows(int first, int count) =>
        [
            .. from entry in board.Index().Skip(first).Take(count)
               let guild = GuildTable.Find(request.Db, entry.Item.GuildId)
               where guild != null
               select new GuildBoardRow(entry.Index + 1, entry.Item.Power, GuildView.Of(request, guild)),
        ];
    }

    void Count(Request request)
    {
        var age = request.Now - request.Realm.Birth;
        var hunters = request.Db
            .All($"SELECT guild, hunter FROM members WHERE hunter IS NOT NULL",
                row => (Guild: row.Long("guild"), Number: row.Int("hunter")))
            .AggregateBy(member => member.Guild, 0.0, (sum, member) => sum + Hunter.Of(request.Realm, member.Number).Level(age))
            .ToDictionary();
        var guilds = request.Db.All($"""
            SELECT g.id, g.language, (SELECT total(max_level) FROM members JOIN players p ON p.id = player WHERE guild = g.id) AS power
            FROM guilds g ORDER BY g.id
            """, row => (Id: row.Long("id"), Language: row.Text("language"), Players: row.Number("power")));
        ranking =
        [
            .. from guild in guilds
               let power = (int)(guild.Players + hunters.GetValueOrDefault(guild.Id))
               orderby power descending
               select (guild.Id, guild.Language, power),
        ];
        countedAt = request.Now;
    }
}
