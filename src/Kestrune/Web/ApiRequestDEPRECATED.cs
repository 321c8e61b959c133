namespace Kestrune;

/// <summary>Sends requests to the publisher from a routine. Each calls exactly one of its two callbacks before the routine ends.</summary>
public static class ApiRequestDEPRECATED
{
    /// <summary>The duration of the last request, in seconds.</summary>
    public static float LastKsResponseTime => Shared.Find<Timing>()?.Seconds ?? 0;

    public static IEnumerator<Wait> Post(string requestUrl, byte[] requestedBytes, Dictionary<string, string>? extraHeaders,
        Action<string> onSuccess, Action<string, long>? onError = null) =>
        SendRequest(requestUrl, onSuccess, onError, requestedBytes, extraHeaders);

    public static IEnumerator<Wait> Get(string requestUrl, Action<string> onSuccess, Action<string, long>? onError = null) =>
        SendRequest(requestUrl, onSuccess, onError, null, null);

    static IEnumerator<Wait> SendRequest(
        string url, Action<string> onSuccess, Action<string, long>? onError, byte[]? body, Dictionary<string, string>? extraHeaders)
    {
        var startTime = Time.Real;
        var request = ApiRequest.Send(url, body, extraHeaders);
        yield return Wait.For(request);
        ApiRequest.ReadServerTime(request);
        if (request.Error is { } error)
        {
            onError?.Invoke(error, request.Status);
            KSLogger.LogWarning($"API {(body == null ? "GET" : "POST")} Request Fail\nError: {error}", logOnMainThread: true);
        }
        else onSuccess(request.Text);
        Shared.Set(new Timing((float)(Time.Real - startTime)));
    }

    sealed record Timing(float Seconds);
}
