using System.Text;
using System.Text.Json.Nodes;
using Vorniks.Backend;

namespace Vorniks.Tests;

/// <summary>A back end without a game, and players who send it requests about guilds.</summary>
public abstract class GuildWorldTest : IDisposable
{
    protected readonly ManualClock clock = new();
    protected readonly GameBackend backend;

    protected GuildWorldTest(bool isServer = false) => backend = new(new()
    {
        AssetFolder = WorldSetup.FindAssets(), Clock = clock, Seed = 7, IsServer = isServer,
        Log = (text, fault) => throw new InvalidOperationException(text, fault),
    });

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        backend.Dispose();
    }

    protected Person Somebody(string name = "Ann", int level = 200, string profile = "") => new(backend, name, level, profile);

    protected void Pass(double days = 0, double hours = 0, double minutes = 0) =>
        clock.Advance(TimeSpan.FromDays(days) + TimeSpan.FromHours(hours) + TimeSpan.FromMinutes(minutes));

    protected static string? Error(JsonNode answer) => (string?)answer["error"];

    protected sealed class Person
    {
        readonly GameBackend backend;
        readonly Caller caller;

        public Person(GameBackend backend, string name, int level, string profile)
        {
            (this.backend, caller) = (backend, new(backend, address: name));
            caller.Login().Wait();
            caller.UpdateProfile($"{profile}&user_name={Uri.EscapeDataString(name)}&max_level={level}").Wait();
        }

        public string UserId => caller.UserId;
        public JsonNode? Guild => Get("current")["guild"];
        public string GuildId => (string?)Guild?["id"] ?? "";
        public List<JsonNode> Members => [.. Guild!["members"]!.AsArray().OfType<JsonNode>()];
        public JsonNode Self => Members.Single(member => (string?)member["player_id"] == UserId);
        public List<JsonNode> Hunters => Members.FindAll(member => ((string)member["name"]!).StartsWith(PlayerText.HunterMark));
        public List<JsonNode> Gifts => [.. Get("gifts")["gifts"]!.AsArray().OfType<JsonNode>()];
        public List<JsonNode> Applicants => [.. Get("admin/pending")["members"]!.AsArray().OfType<JsonNode>()];

        /// <summary>The last hundred lines of the guild's chat.</summary>
        public List<JsonNode> Chat =>
            [.. Get("chat", ("guild", GuildId), ("most", 100))["lines"]!.AsArray().Select(line => line!["node"]!)];

        /// <summary>Any status other than 200 is returned as an error with that number.</summary>
        public JsonNode Get(string path, params (string Name, object? Value)[] fields) => Send("GET", path, fields);

        /// <inheritdoc cref="Get"/>
        public JsonNode Post(string path, params (string Name, object? Value)[] fields) => Send("POST", path, fields);

        public JsonNode Found(string name, bool isPrivate = false, int level = 0, string description = "") => Post("create",
            ("name", name), ("description", description), ("is_private", isPrivate), ("level_requirement", level), ("banner_id", "LAVA"),
            ("shield_id", "DUCK"), ("language", "EN"));

        public JsonNode Join(string guildId) => Post("join", ("guild_id", guildId));
        public JsonNode Order(string deed, JsonNode member) => Post("admin/" + deed, ("member_id", member["id"]));
        public JsonNode Say(string text) => Post("chat", ("guild", GuildId), ("type", "message"), ("message", text));

        public JsonNode Give(BonusType type = BonusType.GoldChest) =>
            Post("gifts/create", ("item", $$"""{"type":{{(int)type}},"isBundle":true,"sender":"somebody else","price":1250.0}"""));

        JsonNode Send(string method, string path, (string Name, object? Value)[] fields)
        {
            var form = string.Join('&', fields.Select(field => $"{field.Name}={Uri.EscapeDataString($"{field.Value}")}"));
            var answer = backend.Send(new(method, path.StartsWith('/') ? path : "/guilds/" + path)
            {
                Body = Encoding.UTF8.GetBytes(form), Headers = [("authorization", caller.Authorization!)],
            }).Result;
            return answer.Status == 200 ? JsonNode.Parse(answer.Body)! : new JsonObject { ["error"] = $"{answer.Status}" };
        }
    }
}
