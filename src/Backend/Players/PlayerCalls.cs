using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vorniks.Backend;

static class PlayerCalls
{
    const double LargestGuildBonus = 1000;

    static readonly string[] GuildNodes = ["Standard Bearer", "Resurrector", "Accelerator", "Treasurer", "Warlock", "Trainer"];

    /// <summary>
    /// The first login binds a secret to the user id. Banned players may log in, too: the game then tells them why every other call is
    /// refused, whereas it would not mention a refused login.
    /// </summary>
    public static Answer Login(Request request)
    {
        if (!request.IsVersionSupported) throw new Refusal(Refusal.OldVersion);
        if (request.Field("user_id") is not { } userId || request.Field("token") is not { Length: > 0 } secret)
            throw new Refusal(Refusal.BadField);
        // An id that is not a GUID is refused with this error, because the game then creates a new identity, with a valid id.
        if (userId.Length != 36 || !Guid.TryParseExact(userId, "D", out _)) throw new Refusal(Refusal.WrongSecret);

        var (db, hash) = (request.Db, Tokens.Hash(secret));
        var player = PlayerTable.Find(db, userId) ?? Register(request, userId, hash);
        var bound = db.One($"SELECT secret_hash FROM players WHERE id = {player.Id}", row => row.Bytes("secret_hash"));
        // Only a server checks the secret. The back end inside the game has no strangers to keep out, and after a refusal the game would
        // create a new identity, which would cost the player their guild.
        if (request.Realm.IsServer && !CryptographicOperations.FixedTimeEquals(bound, hash)) throw new Refusal(Refusal.WrongSecret);

        db.Run($"UPDATE players SET secret_hash = {hash}, last_seen = {request.Now} WHERE id = {player.Id}");
        return Answer.Json(new JsonObject { ["access_token"] = Tokens.Issue(db, player.Id) });
    }

    public static Answer UpdateProfile(Request request)
    {
        request.Db.Run($"""
            UPDATE players SET
                name = {PlayerText.Name(request.Field("user_name") ?? "")},
                avatar = {request.Text("avatar_armour_id", 64)},
                language = {request.Text("language", 2)},
                cups = {request.Number("cups", 0, long.MaxValue)},
                credits = {request.Number("credits", int.MinValue)},
                stage = {request.Number("stage")},
                level = {request.Number("level", int.MinValue)},
                max_level = {Math.Max(1, request.Number("max_level", int.MinValue))},
                vip_points = {request.Number("vip_points", 0, long.MaxValue)},
                alpha_tier = {request.Number("alpha_tier")},
                vip_extra_kill = {request.Flag("vip_extra_kill")},
                guild_bonuses = {GuildBonuses(request.Field("skill_tree_guild_bonuses"))}
            WHERE id = {request.Player.Id}
            """);
        return Answer.Ok;
    }

    static Player Register(Request request, string userId, byte[] secretHash)
    {
        request.Limit($"new {request.Call.Sender}", (int)request.Realm.Setting("players", "newPerHour"), perSeconds: 3600);
        var id = request.Db.Insert($"INSERT INTO players (user_id, secret_hash, last_seen) VALUES ({userId}, {secretHash}, {request.Now})");
        return PlayerTable.Find(request.Db, id)!;
    }

    // The bonuses are sent to the games of the other members, so only known nodes are kept, with sane values.
    static string GuildBonuses(string? text)
    {
        JsonObject kept = [];
        try
        {
            var sent = JsonElement.Parse(string.IsNullOrEmpty(text) ? "{}" : text);
            foreach (var node in GuildNodes)
                if (sent.TryGetProperty(node, out var value)) kept[node] = Math.Clamp(value.GetDouble(), 0, LargestGuildBonus);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            throw new Refusal(Refusal.BadField);
        }
        return kept.ToJsonString();
    }
}
