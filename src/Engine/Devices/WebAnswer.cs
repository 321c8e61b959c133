/*
 * Carries an outcome from the network task to the game's thread: Read copies a response
 * completely, so it can be disposed afterwards, and None stands for a failure with status 0.
 */
namespace Vorniks.Engine;

/// <summary>The outcome of a request, as it is passed to the game's thread.</summary>
sealed record WebAnswer(int Status, byte[] Body, Dictionary<string, string>? Headers, string? Error)
{
    const int LargestBody = 64 << 20;

    public static WebAnswer None(string reason) => new(0, [], null, reason);

    public static async Task<WebAnswer> Read(HttpResponseMessage response, CancellationToken cancellation)
    {
        // Buffering first enforces the limit of 67,108,864 bytes: a larger body throws here, and
        // OpenRequests turns that into None.
        await response.Content.LoadIntoBufferAsync(LargestBody, cancellation).ConfigureAwait(false);
        var body = await response.Content.ReadAsByteArrayAsync(cancellation).ConfigureAwait(false);
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        // If both sets hold the same name, the content's header wins.
        foreach (var (name, values) in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated))
            headers[name] = values.ToString();
        var status = (int)response.StatusCode;
        return new(status, body, headers, status < 400 ? null : $"HTTP/{response.Version} {status} {response.ReasonPhrase}");
    }
}
