using HttpPairs = System.Collections.Generic.IEnumerable<(string Name, string Value)>;

namespace Vorniks.Engine;

/// <summary>
/// Sends requests to servers. They run in parallel, and each ends on the game's thread, in a later step than the one that sent it. A
/// routine waits for the answer with yield return Wait.For(request). Failures are not thrown: the request reports how it ended.
/// </summary>
public static class Http
{
    public const double UsualTimeout = 30;

    /// <summary>
    /// Answers the requests; null means that there is no network. It is called on the game's thread. If it answers immediately, as a server
    /// inside this process does, the answer arrives in the very next step. It is disposed with the game.
    /// </summary>
    public static HttpMessageHandler? Transport
    {
        get => Shared.Find<HttpMessageHandler>();
        set => Shared.Set(value);
    }

    public static WebRequest Get(string address, HttpPairs? headers = null, double timeoutSeconds = UsualTimeout) =>
        Send(HttpMethod.Get, address, null, headers, timeoutSeconds);

    /// <summary>The fields are sent in the order given; a name may occur more than once.</summary>
    public static WebRequest PostForm(string address, HttpPairs fields, HttpPairs? headers = null, double timeoutSeconds = UsualTimeout)
    {
        var form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        return Send(HttpMethod.Post, address, form, headers, timeoutSeconds);
    }

    /// <summary>Sent as "application/octet-stream" unless a header names another type.</summary>
    public static WebRequest Post(string address, byte[] body, HttpPairs? headers = null, double timeoutSeconds = UsualTimeout)
    {
        var content = new ByteArrayContent(body) { Headers = { ContentType = new("application/octet-stream") } };
        return Send(HttpMethod.Post, address, content, headers, timeoutSeconds);
    }

    /// <summary>
    /// Builds the first request ahead of time, because that takes as long as two frames. It is never sent. Works on any thread.
    /// </summary>
    internal static void WarmUp()
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, ParseWebAddress("https://warm-up.invalid/"));
        message.Content = new FormUrlEncodedContent([new("name", "value")]);
        message.Content.ReadAsByteArrayAsync().Wait();
    }

    internal static Uri? ParseWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var parsed) && parsed.Scheme is "http" or "https" ? parsed : null;

    static WebRequest Send(HttpMethod method, string address, HttpContent? content, HttpPairs? headers, double timeoutSeconds)
    {
        var message = new HttpRequestMessage(method, ParseWebAddress(address)) { Content = content };
        return Shared.Made<OpenRequests>().Send(new WebRequest(address, timeoutSeconds), message, headers ?? []);
    }
}
