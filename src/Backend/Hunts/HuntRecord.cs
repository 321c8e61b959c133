namespace Vorniks.Backend;

/// <summary>Adds the results of a guild's hunts to its <see cref="GuildView"/>.</summary>
static class HuntRecord
{
    public static GuildView WithHunts(this GuildView view, Request request, long guildId, List<Member> members)
    {
        var (db, weekAgo) = (request.Db, request.Now - HuntSettings.Week);
        var (fought, won) = db.One($"""
            SELECT count(*) AS fought, count(*) FILTER (WHERE lives_left = 0) AS won
            FROM hunts WHERE guild = {guildId} AND ended_at NOT NULL
            """, row => (row.Int("fought"), row.Int("won")));
        var kills = db.All($"""
            SELECT user_id, count(*) AS kills FROM hunts JOIN kills ON hunt = hunts.id
            WHERE guild = {guildId} AND at > {weekAgo} GROUP BY user_id ORDER BY user_id
            """, row => (row.Text("user_id"), row.Int("kills"))).ToDictionary();

        return view with
        {
            BossHuntsCount = fought,
            WonBossHuntsCount = won,
            Bonuses = Bonuses(db, guildId),
            Members =
            [
                .. view.Members.Zip(members, (shown, member) => shown with
                {
                    RecentKillsCount = kills.GetValueOrDefault(member.UserId),
                    RecentCupsCount = Cups.Since(request, member, weekAgo).Sum(prize => prize.Cups),
                }),
            ],
        };
    }

    // Each bonus lasts until the next hunt of its kind ends.
    static BonusView Bonuses(Database db, long guildId)
    {
        var byKind = db.All(
            $"SELECT number, bonus FROM hunts WHERE guild = {guildId} AND ended_at NOT NULL ORDER BY number DESC LIMIT {Hunt.Kinds.Length}",
            row => (row.Long("number") % Hunt.Kinds.Length, row.Number("bonus"))).ToDictionary();
        return new(byKind.GetValueOrDefault(0), byKind.GetValueOrDefault(1), byKind.GetValueOrDefault(2));
    }
}
