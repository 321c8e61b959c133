/*
 * Stores gifts to a guild and the claims on them, one row for each gift and one for each claim.
 * Create serves a player's game and GiveAsHunter a computer-played hunter. List and Spend both
 * rely on Waiting, which alone decides what a member may still claim. A player's gift gets its
 * chat line later, through Announce, whereas a hunter's gift gets it at once.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>Everybody who is in the guild when a gift is given, except for its giver, can claim it once.</summary>
static class Gifts
{
    /// <summary>The game's numbers for the kinds of reward that its store offers as gifts.</summary>
    const int GoldChest = 22, ResetAbilityTimers = 34, MysteryChest = 37;

    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>
    /// In seconds. The cast comes after the multiplication, so a setting of 1.5 hours gives 5400.
    /// </summary>
    public static long Lifetime(Request request) => (long)(request.Realm.Setting("guilds", "giftHours") * Hour);

    public static Answer Create(Request request)
    {
        var (db, member) = (request.Db, request.Member);
        var (type, isBundle, price) = ItemOf(request.Field("item"));
        // Counts a sliding day, not a calendar day. The absolute difference keeps a gift dated far
        // ahead, after the clock was set back, from using up the limit.
        var today = db.Number($"SELECT count(*) FROM gifts WHERE player = {request.Player.Id} AND abs(given_at - {request.Now}) < {Day}");
        // With a limit of 3, the third gift finds 2 earlier ones and passes, and the fourth is
        // refused.
        if (today >= request.Realm.Setting("guilds", "giftsPerDay")) throw new Refusal(GuildError.TooManyGifts);

        var id = db.Insert($"""
            INSERT INTO gifts (guild, player, sender, type, is_bundle, price, given_at)
            VALUES ({member.GuildId}, {request.Player.Id}, {member.UserId}, {type}, {isBundle}, {price}, {request.Now})
            """);
        HunterTalk.Say(request, member.GuildId, Occasion.Thanks, request.Now, about: member.Name);
        var receipt = db.One($"SELECT * FROM gifts WHERE id = {id}", row => Receipts.OfGift(request, row));
        return Answer.Json(new JsonObject { ["ok"] = true, ["receipt"] = receipt });
    }

    public static Answer List(Request request) => Answer.Json(new JsonObject { ["gifts"] = new JsonArray([.. Waiting(request)]) });

    public static Answer Spend(Request request)
    {
        var id = request.Number("id");
        // Spending checks the same list that the game is shown, so an expired, foreign or own gift
        // is refused. The claim inserted below takes the gift off that list, so a repeated call is
        // refused too.
        if (!Waiting(request).Exists(gift => (long)gift["id"]! == id)) throw new Refusal(GuildError.GiftGone);
        request.Db.Run($"INSERT INTO gift_claims (gift, player) VALUES ({id}, {request.Player.Id})");
        return Answer.Json(new JsonObject { ["ok"] = true, ["receipt"] = Receipts.ClaimId(request, id) });
    }

    /// <summary>
    /// Called when the giver's game asks for a line in the chat. Writes one for each gift that the player has really given, unless the chat
    /// has mentioned it already.
    /// </summary>
    public static void Announce(Request request, Member giver)
    {
        var db = request.Db;
        var gifts = db.All(
            $"SELECT * FROM gifts WHERE player = {request.Player.Id} AND guild = {giver.GuildId} AND NOT is_announced ORDER BY id",
            row => (Id: row.Long("id"), Type: row.Long("type"), IsBundle: row.Flag("is_bundle")));
        foreach (var (id, type, isBundle) in gifts)
        {
            // The mark makes a repeated call write nothing. It shares the call's savepoint with
            // the chat line, so a failure undoes both.
            db.Run($"UPDATE gifts SET is_announced = 1 WHERE id = {id}");
            ChatLines.TellOfGift(db, giver.GuildId, request.Now, giver.UserId, type, isBundle);
        }
    }

    public static void GiveAsHunter(Request request, long guildId, Hunter giver, long at, Dice dice)
    {
        var type = dice.For("kind").Pick([GoldChest, GoldChest, ResetAbilityTimers]);
        // The player column is left out and stays null, because a hunter has no player row. The
        // gift is stored as announced, since its line is written right here.
        request.Db.Run($"""
            INSERT INTO gifts (guild, sender, type, is_bundle, price, given_at, is_announced)
            VALUES ({guildId}, {giver.Id}, {type}, 0, 0, {at}, 1)
            """);
        ChatLines.TellOfGift(request.Db, guildId, at, giver.Id, type, isBundle: false);
    }

    /// <summary>
    /// Returns nothing for a caller without a guild, because the query starts from the member's
    /// row. Only gifts numbered above the member's gifts_after count. IS NOT is needed for gifts of
    /// hunters: their player is null, and an ordinary comparison with null would drop them.
    /// </summary>
    static List<JsonNode> Waiting(Request request) => request.Db.All($"""
        SELECT g.* FROM members m JOIN gifts g ON g.guild = m.guild
        WHERE m.player = {request.Player.Id} AND g.id > m.gifts_after AND g.player IS NOT m.player
            AND g.given_at > {request.Now - Lifetime(request)}
            AND NOT EXISTS (SELECT 1 FROM gift_claims WHERE gift = g.id AND player = m.player)
        ORDER BY g.id
        """, JsonNode (row) => new JsonObject
    {
        ["id"] = row.Long("id"), ["item"] = ItemOf(row),
        ["expires_at"] = Dates.Http(Math.Min(row.Long("given_at"), request.Now) + Lifetime(request)),
    });

    public static JsonObject ItemOf(Row row) => new()
    {
        ["type"] = row.Long("type"), ["isBundle"] = row.Flag("is_bundle"), ["sender"] = row.Text("sender"), ["price"] = row.Number("price"),
    };

    // The item also names its sender, but this is ignored: the sender is the caller.
    static (int Type, bool IsBundle, double Price) ItemOf(string? text)
    {
        // Missing text is parsed as an empty string, which is not valid JSON, so it ends as a bad
        // field like a missing property or a value of the wrong kind. Only the three kinds above
        // are accepted, with a price from 0 to int.MaxValue.
        try
        {
            var item = JsonElement.Parse(text ?? "");
            var (type, price) = (item.GetProperty("type").GetInt32(), item.GetProperty("price").GetDouble());
            return type is GoldChest or ResetAbilityTimers or MysteryChest && price is >= 0 and <= int.MaxValue
                ? (type, item.GetProperty("isBundle").GetBoolean(), price)
                : throw new Refusal(Refusal.BadField);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException or KeyNotFoundException)
        {
            throw new Refusal(Refusal.BadField);
        }
    }
}
