using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>An account holds one saved game, which the back end never opens. The account's code is all that is needed to sign in.</summary>
static class CloudCalls
{
    /// <summary>Callers who send the code of an account, as "Authorization: Code ...".</summary>
    public static readonly Access CodeHolder = new(request => Account(request));

    // Without letters that are easily confused. A code of twenty letters has 99 bits.
    const string CodeLetters = "ABCDEFGHJKMNPQRSTUVWXYZ23456789";
    const int CodeLength = 20;

    static readonly Answer UnknownCode = new(401, []), NoCopy = new(404, []), ChangedMeanwhile = new(409, []);

    /// <summary>
    /// Each player has one account. Repeating the call gives the account a new code, in case the player has lost the old one, or never
    /// received it.
    /// </summary>
    public static Answer MakeAccount(Request request)
    {
        var code = RandomNumberGenerator.GetString(CodeLetters, CodeLength);
        var account = request.Db.Number($"""
            INSERT INTO accounts (founder, code_hash) VALUES ({request.Player.Id}, {Tokens.Hash(code)})
            ON CONFLICT (founder) DO UPDATE SET code_hash = excluded.code_hash RETURNING id
            """);
        return Answer.Json(new JsonObject { ["account"] = $"{request.Realm.Tag}-{account}", ["code"] = code });
    }

    public static Answer SignIn(Request request) => Answer.Json(new JsonObject { ["account"] = $"{request.Realm.Tag}-{Account(request)}" });

    public static Answer Download(Request request) => SavedGame(request) is { } file ? new(200, file, "application/octet-stream") : NoCopy;

    /// <summary>
    /// The header "replaces" is the SHA-256 of the copy that the game last saw, or "none". If another copy is stored, the upload is
    /// refused.
    /// </summary>
    public static Answer Upload(Request request)
    {
        if (request.Call.Body.Length == 0) throw new Refusal(new Answer(400, []));
        var present = SavedGame(request) is { } file ? Convert.ToHexString(SHA256.HashData(file)) : "none";
        if (request.Call.Header("replaces") != present) return ChangedMeanwhile;
        request.Db.Run($"UPDATE accounts SET saved_game = {request.Call.Body} WHERE id = {Account(request)}");
        return Answer.Ok;
    }

    static byte[]? SavedGame(Request request)
    {
        var account = Account(request);
        request.Limit($"cloud {account}", (int)request.Realm.Setting("cloud", "transfersPerMinute"), perSeconds: 60);
        return request.Db.One(
            $"SELECT saved_game FROM accounts WHERE id = {account} AND saved_game IS NOT NULL", row => row.Bytes("saved_game"));
    }

    static long Account(Request request)
    {
        if (request.Call.Header("Authorization")?.Split(' ') is ["Code", var code]
            && request.Db.Number($"SELECT id FROM accounts WHERE code_hash = {Tokens.Hash(code)}") is { } account)
            return account;
        request.Limit($"codes {request.Call.Sender}", (int)request.Realm.Setting("cloud", "wrongCodesPerHour"), perSeconds: 3600);
        throw new Refusal(UnknownCode);
    }
}
