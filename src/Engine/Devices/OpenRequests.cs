using System.Net.Http.Headers;

namespace Vorniks.Engine;

/// <summary>Passes the requests of one game to the transport, and ends those that take too long.</summary>
sealed class OpenRequests : IDisposable
{
    readonly World world = World.Current;
    readonly List<WebRequest> open = [];

    public OpenRequests() => world.Moving += _ => EndOverdue();

    public int Count => open.Count;

    public WebRequest Send(WebRequest request, HttpRequestMessage message, IEnumerable<(string, string)> headers)
    {
        open.Add(request);
        _ = Exchange(request, message, headers);
        return request;
    }

    public void Dispose()
    {
        foreach (var request in open) request.Cancellation.Cancel();
    }

    async Task Exchange(WebRequest request, HttpRequestMessage message, IEnumerable<(string, string)> headers)
    {
        WebAnswer answer;
        try
        {
            if (message.RequestUri == null) throw new HttpRequestException("Not an http or https address");
            if (Http.Transport is not { } transport) throw new HttpRequestException("No network");
            foreach (var (name, value) in headers) SetHeader(message, name, value);
            using var invoker = new HttpMessageInvoker(transport, disposeHandler: false);
            using var response = await invoker.SendAsync(message, request.Cancellation.Token).ConfigureAwait(false);
            answer = await WebAnswer.Read(response, request.Cancellation.Token).ConfigureAwait(false);
        }
        catch (Exception fault)
        {
            // Only the path is logged, because the query may contain secrets.
            if (!IsNetworkTrouble(fault) && !request.Cancellation.IsCancellationRequested)
                world.Post(() => Log.Error($"Request to {message.RequestUri?.AbsolutePath}", fault));
            answer = WebAnswer.None(fault.Message);
        }
        world.Post(() => request.Finish(answer));
    }

    static bool IsNetworkTrouble(Exception fault) =>
        fault is HttpRequestException or IOException or InvalidDataException or OperationCanceledException;

    static void SetHeader(HttpRequestMessage message, string name, string value)
    {
        // A line break in a value could smuggle in further headers.
        if (value.Any(char.IsControl) || !(TrySet(message.Headers) || TrySet(ContentOf(message).Headers)))
            throw new HttpRequestException($"The header {name} cannot be sent");

        bool TrySet(HttpHeaders? headers)
        {
            if (headers?.NonValidated.Contains(name) == true) headers.Remove(name);
            return headers?.TryAddWithoutValidation(name, value) == true;
        }
    }

    // Headers such as "Content-Type" can only be sent with a body, even if it is empty.
    static HttpContent ContentOf(HttpRequestMessage message) => message.Content ??= new ByteArrayContent([]);

    // The waiting time is measured by the clock, not in steps, which run faster than real time while the game loads.
    void EndOverdue()
    {
        for (var i = open.Count - 1; i >= 0; i--)
        {
            var request = open[i];
            if (!request.IsDone && world.Setup.Clock.GetElapsedTime(request.SentAt).TotalSeconds < request.TimeoutSeconds) continue;
            open.RemoveAt(i);
            if (!request.IsDone) TimeOut(request);
        }
    }

    void TimeOut(WebRequest request)
    {
        world.Post(() => request.Finish(WebAnswer.None("Request timeout")));
        request.Cancellation.Cancel();
    }
}
