using System.Text.Json.Nodes;

namespace Vorniks.Tests;

/// <summary>Answers that a server might send instead of a good one. No client may crash on any of them.</summary>
public static class BadAnswers
{
    /// <summary>Answers that are entirely wrong.</summary>
    public static readonly string[] Nonsense = ["", "null", "7", "\"text\"", "[]", "{}", "<html>", "{\"a\":", "{\"a\":\"\\ud800\"}"];

    static readonly string[] WrongValues = ["null", "\"<x>\"", "-1", "1.5", "1e400", "true", "[]", "{}"];

    /// <summary>
    /// Returns <see cref="Nonsense"/>, then copies of the good answer in which one member is missing or has another type.
    /// </summary>
    public static IEnumerable<string> From(string good)
    {
        foreach (var body in Nonsense) yield return body;
        var root = JsonNode.Parse(good)!;
        foreach (var (owner, name, value) in Members(root).ToArray())
        {
            var place = owner.IndexOf(name);
            foreach (var wrong in WrongValues)
            {
                owner[name] = JsonNode.Parse(wrong);
                yield return root.ToJsonString();
            }
            owner.Remove(name);
            yield return root.ToJsonString();
            owner.Insert(place, name, value);
        }
    }

    // Only the first item of a list is changed, as an example for the others.
    static IEnumerable<(JsonObject Owner, string Name, JsonNode? Value)> Members(JsonNode? node) => node switch
    {
        JsonObject owner => owner.SelectMany(member => Members(member.Value).Prepend((owner, member.Key, member.Value))),
        JsonArray { Count: > 0 } list => Members(list[0]),
        _ => [],
    };
}
