using System.Security.Cryptography;
using System.Text;

namespace Vorniks.Backend;

/// <summary>The access tokens that logins return. They never expire, because the game cannot renew them. Only hashes are stored.</summary>
static class Tokens
{
    const int KeptForEachPlayer = 5;
    const int LastSeenStepSeconds = 300;

    /// <summary>Everything that is hashed here is long and random, so it needs neither salt nor a slow hash function.</summary>
    public static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    public static string Issue(Database db, long player)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        db.Run($"INSERT INTO tokens (hash, player) VALUES ({Hash(token)}, {player})");
        db.Run($"""
            DELETE FROM tokens WHERE id IN
                (SELECT id FROM tokens WHERE player = {player} ORDER BY id DESC LIMIT -1 OFFSET {KeptForEachPlayer})
            """);
        return token;
    }

    /// <summary>
    /// Returns the player whose token came with the call. The call counts towards the player's limit, and updates when they were last seen.
    /// </summary>
    public static Player? Holder(Request request)
    {
        if (request.Call.Header("Authorization")?.Split(' ') is not ["Bearer", var token]) return null;
        var player = request.Db.One(
            $"SELECT players.* FROM tokens JOIN players ON players.id = player WHERE hash = {Hash(token)}", PlayerTable.Read);
        if (player == null) return null;

        request.Limit($"calls {player.Id}", (int)request.Realm.Setting("players", "callsPerMinute"), perSeconds: 60);
        // Updated in steps of five minutes, so that most polls write nothing.
        if (Math.Abs(request.Now - player.LastSeen) < LastSeenStepSeconds) return player;
        request.Db.Run($"UPDATE players SET last_seen = {request.Now} WHERE id = {player.Id}");
        return player with { LastSeen = request.Now };
    }
}
