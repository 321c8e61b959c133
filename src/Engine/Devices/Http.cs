using HttpPairs = System.Collections.Generic.IEnumerable<(string Name, string Value)>;

namespace Vorniks.Engine;

/// <summary>
/// Requests to servers. They run side by side, and each ends on the game's thread in a later step than the one that sent it:
/// <c>yield return Wait.For(request)</c>. No failure is thrown; the request tells what became of it.
/// </summary>
public static class Http
{
    public const double UsualTimeout = 30;

    /// <summary>
    /// Who answers; null is "no network". It is called on the game's thread, and what it answers at once, as a stand-in in this
    /// process does, arrives in the very next step. It is disposed with the game.
    /// </summary>
    public static HttpMessageHandler? Transport
    {
        get => Shared.Find<HttpMessageHandler>();
        set => Shared.Set(value);
    }

    public static WebRequest Get(string address, HttpPairs? headers = null, double timeoutSeconds = UsualTimeout) =>
        Send(HttpMethod.Get, address, null, headers, timeoutSeconds);

    /// <summary>The fields are sent in the order given; a name may repeat.</summary>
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

    /// <summary>On any thread. The first request of a process costs two frames; this one is put together and never sent.</summary>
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
