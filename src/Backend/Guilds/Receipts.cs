using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>
/// Lists what a player has given, claimed and founded. The saved game records each receipt together with the price or the reward, and
/// settles those that it does not have yet. So nothing is lost or paid twice if an answer is lost, or either side is killed. Every world
/// has ids of its own.
/// </summary>
static class Receipts
{
    /// <summary>This is enough, because only the last claims before a failure can be unsettled.</summary>
    const int ClaimsListed = 100;

    public static Answer List(Request request)
    {
        var (db, player) = (request.Db, request.Player.Id);
        var given = db.All($"SELECT * FROM gifts WHERE player = {player} ORDER BY id", row => OfGift(request, row));
        var claims = db.All($"""
            SELECT g.* FROM gift_claims c JOIN gifts g ON g.id = c.gift WHERE c.player = {player} ORDER BY c.gift DESC LIMIT {ClaimsListed}
            """, JsonNode (row) => new JsonObject { ["id"] = ClaimId(request, row.Long("id")), ["item"] = Gifts.ItemOf(row) });
        var foundings = db.All($"SELECT guild FROM foundings WHERE player = {player} ORDER BY guild",
            JsonNode (row) => new JsonObject { ["id"] = Guild.PublicId(request.Realm, row.Long("guild")) });
        return Answer.Json(new JsonObject
        {
            ["receipts"] = new JsonArray([.. given]),
            ["claims"] = new JsonArray([.. claims]),
            ["foundings"] = new JsonArray([.. foundings]),
        });
    }

    /// <summary>The game reads the receipt's id as a double, so it is small enough for a double to hold exactly.</summary>
    public static JsonNode OfGift(Request request, Row row) => new JsonObject
    {
        ["id"] = Convert.ToInt64(request.Realm.Tag[..5], 16) << 32 | row.Long("id"),
        ["item"] = Gifts.ItemOf(row),
        ["gifted_at"] = Dates.Http(row.Long("given_at")),
    };

    public static string ClaimId(Request request, long giftId) => $"{request.Realm.Tag}-gift-{giftId}";
}
