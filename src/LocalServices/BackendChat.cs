namespace Vorniks.LocalServices;

/// <summary>The guilds' chats, which the back end stores. A failed call opens no window, because the next poll follows soon.</summary>
public sealed class BackendChat : IChatDatabase
{
    const int Forbidden = 403;

    static string Address => RequestWrapper.baseUrl + "/guilds/chat";

    public IEnumerator<Wait> ReadBefore(string list, long? number, int most, Action<IReadOnlyList<ChatNode>?> done) =>
        Read(list, number == null ? $"most={most}" : $"most={most}&before={number}", done);

    public IEnumerator<Wait> ReadAfter(string list, long number, Action<IReadOnlyList<ChatNode>?> done) =>
        Read(list, $"after={number}", done);

    public IEnumerator<Wait> Write(string list, IReadOnlyDictionary<string, object> children, Action? failed)
    {
        var fields = children.Select(child => (child.Key.Split('/')[^2], $"{child.Value}"));
        var request = RequestWrapper.Post(Address, [("guild", GuildOf(list)), .. fields]);
        yield return Wait.For(request);
        if (AnswerTo(request)?.Has("ok") != true) failed?.Invoke();
    }

    static IEnumerator<Wait> Read(string list, string range, Action<IReadOnlyList<ChatNode>?> done)
    {
        var request = RequestWrapper.Get($"{Address}?guild={Uri.EscapeDataString(GuildOf(list))}&{range}");
        yield return Wait.For(request);

        // The player is no longer a member, and should learn about it now, not in a minute.
        if (request?.Status == Forbidden) Guilds.RefreshGuild();
        done(AnswerTo(request)?.Read(NodesOf, "[BackendChat] Cannot read the chat: "));
    }

    static JsonData? AnswerTo(WebRequest? request) => request is { Succeeded: true } ? JsonData.Parse(request.Utf8, out _) : null;

    static List<ChatNode> NodesOf(JsonData answer) =>
        [.. answer.NeedItems("lines").Select(line => new ChatNode(line.NeedLong("number"), line["node"]))];

    static string GuildOf(string list) => list[..list.LastIndexOf("/messages/", StringComparison.Ordinal)];
}
