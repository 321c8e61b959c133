using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>The game reads these values as numbers, so their order must not change.</summary>
enum Activity { Joined, Left, Kicked, Promoted, Demoted }

/// <summary>
/// The lines of the guilds' chats. Some lines are dated in the past, because the back end has only just caught up on what they report;
/// others are dated a few minutes ahead. A line gets its number only when it is due and somebody reads the chat, so that the numbers are in
/// chronological order.
/// </summary>
static class ChatLines
{
    /// <summary>In seconds. A line that is dated further ahead was written before the clock was set back, so it is due now.</summary>
    const int FurthestAhead = 600;

    public static void Write(Database db, long guildId, long at, JsonObject node, string? textKey = null) =>
        db.Run($"INSERT INTO chat (guild, at, node, text_key) VALUES ({guildId}, {at}, {node.ToJsonString()}, {textKey})");

    public static void Begin(Database db, long guildId, long at) => Write(db, guildId, at, new() { ["type"] = "sentinel" });

    public static void Tell(Database db, long guildId, long at, Activity activity, string userId, string name) => Write(db, guildId, at,
        new() { ["type"] = "guild_activity", ["guildEvent"] = (int)activity, ["userId"] = userId, ["nickname"] = name });

    public static void TellOfGift(Database db, long guildId, long at, string userId, long type, bool isBundle) => Write(db, guildId, at,
        new() { ["type"] = "guild_gift", ["userId"] = userId, ["gift_type"] = type, ["is_bundle"] = isBundle });

    /// <summary>Numbers the lines that are due, and deletes the oldest lines of a long chat.</summary>
    public static void Publish(Request request, long guildId)
    {
        var db = request.Db;
        var due = db.All($"""
            SELECT id FROM chat
            WHERE guild = {guildId} AND number IS NULL AND (at <= {request.Now} OR at > {request.Now + FurthestAhead}) ORDER BY at, id
            """, row => row.Long("id"));
        if (due.Count == 0) return;

        // Games ask for the lines after the last one that they have read, so a world that was restored from its backup must not use those
        // numbers again. Continuing at the world's age in seconds skips them all, because no chat gets a line every second.
        var number = Math.Max(db.Number($"SELECT max(number) FROM chat WHERE guild = {guildId}") ?? 0, request.Now - request.Realm.Birth);
        foreach (var id in due) db.Run($"UPDATE chat SET number = {++number}, at = min(at, {request.Now}) WHERE id = {id}");
        var linesKept = (int)request.Realm.Setting("chat", "linesKept");
        db.Run($"""
            DELETE FROM chat WHERE guild = {guildId}
                AND number <= (SELECT number FROM chat WHERE guild = {guildId} ORDER BY number DESC LIMIT 1 OFFSET {linesKept})
            """);
    }
}
