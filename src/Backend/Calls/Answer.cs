using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Vorniks.Backend;

public sealed record Answer(int Status, byte[] Body, string ContentType = "application/json")
{
    public static readonly Answer Ok = new(200, """{"ok":true}"""u8.ToArray());

    /// <summary>
    /// The answer when the back end is busy or has failed, the disk is full, or a caller makes too many calls. It has no body, because the
    /// game would open a window for an "error" in it.
    /// </summary>
    public static readonly Answer Unavailable = new(503, []);

    /// <summary>The answer to an unknown call. It is not 404, which would tell the game that an account has no saved game.</summary>
    public static readonly Answer NoSuchCall = new(501, []);

    public static readonly Answer TooLarge = new(413, []);

    public static Answer Json<T>(T value, JsonTypeInfo<T> type) => new(200, JsonSerializer.SerializeToUtf8Bytes(value, type));

    public static Answer Json(JsonNode? value) => new(200, Encoding.UTF8.GetBytes(value?.ToJsonString() ?? "null"));

    /// <summary>
    /// An error that the game shows to the player, so don't answer polls with it. Unlike a <see cref="Refusal"/>, it keeps the changes that
    /// the call has made.
    /// </summary>
    public static Answer Error(string code) => Json(new JsonObject { ["error"] = code });
}
