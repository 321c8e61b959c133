using System.Net;
using System.Text.Json.Nodes;

namespace Vorniks;

/// <summary>
/// For tests and samples: sits between the game and its servers as soon as it is first used, records every call, and answers the paths that
/// it has a script for. A path is written without its leading slash and its query: "guilds/current". The newest script for a path wins.
/// </summary>
public sealed class ScriptedServer : DelegatingHandler
{
    readonly List<Script> scripts = [];
    readonly List<SeenCall> seen = [];

    ScriptedServer(HttpMessageHandler real) : base(real) => Http.Transport = this;

    delegate Task<HttpResponseMessage> Reply(Func<Task<HttpResponseMessage>> askRealServer);

    public static ScriptedServer Instance => Shared.Find<ScriptedServer>() ?? Shared.Set(new ScriptedServer(Http.Transport!));

    public IReadOnlyList<SeenCall> AllCalls => seen;

    public IReadOnlyList<SeenCall> Calls(string path) => seen.FindAll(call => call.Path == path);

    public void Answer(string path, string body, int status = 200, int times = int.MaxValue) =>
        Answer(path, System.Text.Encoding.UTF8.GetBytes(body), status, times);

    public void Answer(string path, byte[] body, int status = 200, int times = int.MaxValue) =>
        Add(path, times, _ => Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new ByteArrayContent(body) }));

    /// <summary>Makes calls fail without an answer.</summary>
    /// <param name="arrives">True if the server gets the call and does its work, so that only the answer is lost.</param>
    public void Fail(string path, int times = int.MaxValue, bool arrives = false) => Add(path, times, async askRealServer =>
    {
        if (arrives) await askRealServer().ConfigureAwait(false);
        throw new HttpRequestException("Connection refused");
    });

    /// <summary>Changes the real answer on its way: <c>Edit("news/", json => json["news"] = 5)</c>.</summary>
    public void Edit(string path, Action<JsonNode> change, int times = int.MaxValue) => Add(path, times, async askRealServer =>
    {
        var response = await askRealServer().ConfigureAwait(false);
        var json = JsonNode.Parse(await response.Content.ReadAsStringAsync().ConfigureAwait(false))!;
        change(json);
        response.Content = new StringContent(json.ToJsonString());
        return response;
    });

    /// <summary>The next call reaches the server, but its answer waits until the returned action is called.</summary>
    public Action Hold(string path)
    {
        var released = new TaskCompletionSource();
        Add(path, 1, async askRealServer =>
        {
            var response = await askRealServer().ConfigureAwait(false);
            await released.Task.ConfigureAwait(false);
            return response;
        });
        return () =>
        {
            // In a test runner's synchronisation context, the answer would continue on another thread, in an unpredictable step.
            var context = SynchronizationContext.Current;
            SynchronizationContext.SetSynchronizationContext(null);
            released.SetResult();
            SynchronizationContext.SetSynchronizationContext(context);
        };
    }

    /// <summary>Removes the scripts for a path, so that the real server answers again.</summary>
    public void Forget(string path) => scripts.RemoveAll(script => script.Path == path);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var call = SeenCall.Of(request);
        seen.Add(call);
        if (scripts.FindLast(script => script.Path == call.Path && script.Left > 0) is not { } next) return AskRealServer();
        next.Left--;
        return next.Reply(AskRealServer);

        Task<HttpResponseMessage> AskRealServer() => base.SendAsync(request, cancellationToken);
    }

    void Add(string path, int times, Reply reply) => scripts.Add(new(path, reply) { Left = times });

    sealed record Script(string Path, Reply Reply)
    {
        public int Left { get; set; }
    }
}

/// <param name="Fields">The fields of the query and then those of the form, in their order.</param>
public sealed record SeenCall(string Path, IReadOnlyList<(string Name, string Value)> Fields, IReadOnlyDictionary<string, string> Headers)
{
    public string? this[string field] => Fields.FirstOrDefault(pair => pair.Name == field).Value;

    internal static SeenCall Of(HttpRequestMessage request)
    {
        var form = request.Content is FormUrlEncodedContent content ? content.ReadAsStringAsync().Result : "";
        var fields =
            from pair in $"{request.RequestUri!.Query.TrimStart('?')}&{form}".Split('&', StringSplitOptions.RemoveEmptyEntries)
            let parts = pair.Split('=', 2)
            select (WebUtility.UrlDecode(parts[0]), WebUtility.UrlDecode(parts[^1]));
        var headers = request.Headers.NonValidated.ToDictionary(header => header.Key, header => header.Value.ToString());
        return new(request.RequestUri.AbsolutePath[1..], [.. fields], headers);
    }
}
