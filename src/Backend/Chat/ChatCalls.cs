using System.Text.Json.Nodes;

namespace Vorniks.Backend;

static class ChatCalls
{
    const int LongestMessage = 200, LongestPage = 100, HighestTier = 5;

    /// <summary>The game reads the time of a line as a number of ticks. This bit, which no such number uses, marks it as UTC.</summary>
    const long UtcMark = 1L << 62;

    /// <summary>
    /// The answer to a refused call. It has no body: the game polls the chat, and would open a window for an "error" each time.
    /// </summary>
    static readonly Answer Forbidden = new(403, []);

    /// <summary>
    /// Returns lines of the chat, oldest first. If the call has the field "after", these are the lines with higher numbers than that.
    /// Otherwise, they are the newest lines, or the newest ones before the number in the field "before"; "most" says how many.
    /// </summary>
    public static Answer Read(Request request)
    {
        var (db, guildId) = (request.Db, Reader(request).GuildId);
        ChatLines.Publish(request, guildId);

        List<JsonNode> lines;
        if (request.Field("after") != null)
        {
            var after = request.Number("after", most: long.MaxValue);
            lines = db.All($"SELECT * FROM chat WHERE guild = {guildId} AND number > {after} ORDER BY number LIMIT {LongestPage}", LineOf);
        }
        else
        {
            var before = request.Field("before") == null ? long.MaxValue : request.Number("before", most: long.MaxValue);
            var most = Math.Min(request.Number("most"), LongestPage);
            lines = db.All($"SELECT * FROM chat WHERE guild = {guildId} AND number < {before} ORDER BY number DESC LIMIT {most}", LineOf);
            lines.Reverse();
        }
        return Answer.Json(new JsonObject { ["lines"] = new JsonArray([.. lines]) });

        JsonNode LineOf(Row row)
        {
            var node = JsonNode.Parse(row.Text("node"))!;
            node["timestamp"] = DateTimeOffset.FromUnixTimeSeconds(Math.Min(row.Long("at"), request.Now)).Ticks | UtcMark;
            return new JsonObject { ["number"] = row.Long("number"), ["node"] = node };
        }
    }

    /// <summary>The sender and the time are set here, whatever the game sends.</summary>
    public static Answer Write(Request request)
    {
        var member = Reader(request);
        request.Limit($"chat {request.Player.Id}", (int)request.Realm.Setting("chat", "linesPerMinute"), perSeconds: 60);
        switch (request.Field("type"))
        {
            case "message": Say(request, member); break;
            case "guild_gift": Gifts.Announce(request, member); break;
            case "boss_hunt_change" when member.IsInCharge: TellOfDifficulty(request, member); break;
            // There is nothing to do: the back end wrote this line by itself when the hunt was won.
            case "boss_hunt_success": break;
            default: return Forbidden;
        }
        return Answer.Ok;
    }

    static Member Reader(Request request) =>
        MemberTable.Caller(request) is { } member && GuildTable.Find(request, request.Field("guild"))?.Id == member.GuildId
            ? member
            : throw new Refusal(Forbidden);

    static void Say(Request request, Member member)
    {
        // People type hearts and arrows with angle brackets, which would be removed as markup.
        var text = PlayerText.Clean((request.Field("message") ?? "").Replace('<', '‹').Replace('>', '›'), LongestMessage);
        if (text == "") return;
        ChatLines.Write(request.Db, member.GuildId, request.Now,
            new() { ["type"] = "message", ["userId"] = member.UserId, ["userName"] = member.Name, ["message"] = text });
    }

    static void TellOfDifficulty(Request request, Member member) => ChatLines.Write(request.Db, member.GuildId, request.Now, new()
    {
        ["type"] = "boss_hunt_change", ["userId"] = member.UserId, ["nickname"] = member.Name,
        ["newTier"] = request.Number("newTier", 1, HighestTier),
    });
}
