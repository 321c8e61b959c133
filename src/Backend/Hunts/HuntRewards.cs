namespace Vorniks.Backend;

/// <summary>A won hunt pays every player in the guild a chest, a share of the shards, and another share for each of their kills.</summary>
static class HuntRewards
{
    public static int ShardsAShare(Request request, Hunt hunt, int members, int kills) =>
        HuntSettings.Of(request.Realm).TierOf(hunt).Shards / Math.Max(1, members + kills);

    public static Hunt Share(Request request, Hunt hunt, List<Member> members)
    {
        var kills = HuntTable.KillsIn(request.Db, hunt).ToDictionary();
        var share = ShardsAShare(request, hunt, members.Count, kills.Values.Sum());
        foreach (var member in members.Where(member => member.Player != null))
        {
            var shards = share * (1 + kills.GetValueOrDefault(member.UserId));
            request.Db.Run($"INSERT INTO hunt_rewards (player, tier, shards) VALUES ({member.Player!.Id}, {hunt.Tier}, {shards})");
        }
        return hunt with { ShardsAShare = share };
    }

    /// <summary>Returns the caller's oldest reward until the game names it as "received", so that a lost answer loses nothing.</summary>
    public static Answer Claim(Request request)
    {
        var db = request.Db;
        var realm = request.Realm;
        var playerId = request.Player.Id;
        var rewards = db.All($"SELECT * FROM hunt_rewards WHERE player = {playerId} ORDER BY id LIMIT 2",
            row => (Row: row.Long("id"), View: View($"{realm.Tag}-{row.Long("id")}", row.Int("tier"), row.Int("shards"))));
        if (rewards is [var had, ..] && had.View.Id == request.Field("received"))
        {
            db.Run($"DELETE FROM hunt_rewards WHERE id = {had.Row}");
            rewards.Remove(had);
        }
        return Answer.Json(rewards is [var next, ..] ? next.View : View(null, tier: 0, shards: 0), HuntJson.Default.RewardView);
    }

    static RewardView View(string? id, int tier, int shards) =>
        new(id, shards, Enumerable.Range(1, tier).ToDictionary(each => $"{each}", each => each == tier ? 1 : 0));
}
