using System.Text;
using System.Text.Json.Nodes;
using Vorniks.Backend;

namespace Vorniks.Tests;

/// <summary>Calls a back end as a stranger might, without a game.</summary>
sealed class Caller(GameBackend backend, string address = "10.0.0.1")
{
    public string UserId { get; init; } = Guid.NewGuid().ToString();
    public string? Authorization { get; set; }

    public static string Outcome(Answer answer) => answer.Status != 200 ? $"{answer.Status}"
        : JsonNode.Parse(answer.Body)!["error"]?.GetValue<string>() ?? "ok";

    public Task<Answer> Send(string method, string path, string body = "", string version = "1") => backend.Send(new(method, path)
    {
        Body = Encoding.UTF8.GetBytes(body), Sender = address,
        Headers = Authorization == null ? [("version_key", version)] : [("version_key", version), ("authorization", Authorization)],
    });

    public async Task<string> Login(string secret = "secret", string version = "1")
    {
        var answer = await Send("POST", "/auth/login", $"user_id={UserId}&token={secret}", version);
        if (Outcome(answer) == "ok") Authorization = "Bearer " + JsonNode.Parse(answer.Body)!["access_token"];
        return Outcome(answer);
    }

    /// <param name="change">Form fields that override those of a valid profile.</param>
    public async Task<string> UpdateProfile(string change = "") => Outcome(await Send("POST", "/profile/update",
        change + "&user_name=A&cups=0&credits=0&stage=1&level=1&vip_points=0&max_level=1&avatar_armour_id=x&language=EN"
        + "&skill_tree_guild_bonuses={}&alpha_tier=0&vip_extra_kill=False"));
}
