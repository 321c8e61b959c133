using System.Text.Json.Nodes;

namespace Vorniks.Backend;

/// <summary>Why a hunter speaks. The game has the texts, such as HUNTER_SAYS_WELCOME_3.</summary>
enum Occasion { Welcome, Start, LastLives, Win, Thanks }

/// <summary>
/// Writes what computer-played hunters say in the chat. They say little, always for a reason, and not the same thing twice in a week.
/// </summary>
static class HunterTalk
{
    public const int LinesForEachOccasion = 8;

    const int Day = 86400;

    public static string KeyOf(Occasion occasion, int line) => $"HUNTER_SAYS_{occasion.ToString().ToUpperInvariant()}_{line}";

    /// <summary>
    /// Lets a hunter of the guild comment on the occasion a few seconds later, unless the hunters have talked enough lately.
    /// </summary>
    /// <param name="about">The name of the player whom the line is about.</param>
    public static void Say(Request request, long guildId, Occasion occasion, long at, string about = "")
    {
        var said = request.Db.All(
            $"SELECT text_key, at FROM chat WHERE guild = {guildId} AND text_key IS NOT NULL AND abs(at - {at}) < {7 * Day} ORDER BY id",
            row => (Key: row.Text("text_key"), At: row.Long("at")));
        if (said.Count(line => Math.Abs(line.At - at) < Day) >= request.Realm.Setting("hunters", "linesPerDay")) return;

        var fresh = Enumerable.Range(1, LinesForEachOccasion).Select(line => KeyOf(occasion, line)).Except(said.Select(line => line.Key));
        var dice = Dice.Of(request.Realm.Seed, guildId, at, said.Count).For("talk");
        if (fresh.ToList() is not [_, ..] keys || SomebodyAt(request, guildId, at, dice) is not { } speaker) return;

        var key = dice.For("line").Pick(keys);
        JsonObject node = new()
        {
            ["type"] = "message", ["userId"] = speaker.Id, ["userName"] = speaker.Name, ["textKey"] = key, ["about"] = about,
        };
        ChatLines.Write(request.Db, guildId, at + dice.For("pause").Between(5, 15), node, key);
    }

    /// <summary>A random hunter of the guild who is awake; null if all are asleep.</summary>
    public static Hunter? SomebodyAt(Request request, long guildId, long at, Dice dice)
    {
        var awake = MemberTable.Of(request, guildId).Select(member => member.Hunter).Where(hunter => hunter?.IsAwake(at) == true).ToList();
        return awake.Count == 0 ? null : dice.For("who").Pick(awake);
    }
}
