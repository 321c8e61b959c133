using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>
/// Lists the gifts that a player has given or claimed, and the guilds that the player has founded. The saved game notes which of these have
/// been paid for or received, and the game settles the others. So nothing is lost or paid twice if an answer is lost, or if the game or the
/// back end is killed. The ids differ from one back-end database to another, so a receipt that was settled with one does not count as
/// settled with another.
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
