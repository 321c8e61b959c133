namespace Kestrune;

/// <param name="Code">The HTTP status; 0 when no answer came.</param>
public sealed record ApiError(string Url, long Code, string Message);

/// <summary>Sends requests to the publisher. Each call returns a promise of the answer's body.</summary>
public static class ApiRequest
{
    /// <summary>Raised when a request has succeeded, with its address and its duration in seconds.</summary>
    public static event Action<string, float> ApiTechResult
    {
        add => Shared.Made<Events>().TechResult += value;
        remove => Shared.Made<Events>().TechResult -= value;
    }

    public static IBinOnce<string, ApiError> Get(string url, Dictionary<string, string>? headers = null) =>
        Promise(Send(url, null, headers));

    public static IBinOnce<string, ApiError> Post(string url, Dictionary<string, string>? headers, byte[]? bytes) =>
        Promise(Send(url, bytes ?? [], headers));

    /// <summary>Sends a POST if there is a body, otherwise a GET. The caller's headers replace those of the SDK.</summary>
    internal static WebRequest Send(string url, byte[]? body, Dictionary<string, string>? extraHeaders)
    {
        List<(string, string)> headers =
        [
            ("user-agent", KSSDKVersion.name), ("user-agent-version", KSSDKVersion.version),
            ("x-api-key", KestruneSDKConfig.Current.KsApiKey),
        ];
        foreach (var (name, value) in extraHeaders ?? []) headers.Add((name, value));
        return body == null ? Http.Get(url, headers) : Http.Post(url, body, headers);
    }

    internal static void ReadServerTime(WebRequest answered) => KSTimeKeeper.UpdateTimeDiff(answered.Header("Ks-Utctime"));

    static BinOnce<string, ApiError> Promise(WebRequest request)
    {
        var promise = new BinOnce<string, ApiError>();
        KestruneSDK.Instance.StartRoutine(Complete(promise, request));
        return promise;
    }

    static IEnumerator<Wait> Complete(BinOnce<string, ApiError> promise, WebRequest request)
    {
        var startTime = Time.Real;
        yield return Wait.For(request);
        if (request.Error is { } error)
        {
            KSLogger.LogWarning($"Request to {request.Address} Failed with {request.Status} {error}", logOnMainThread: true);
            promise.CompleteFalse(new(request.Address, request.Status, error));
            yield break;
        }
        ReadServerTime(request);
        Shared.Find<Events>()?.TechResult?.Invoke(request.Address, (float)(Time.Real - startTime));
        promise.CompleteTrue(request.Text);
    }

    sealed class Events
    {
        public Action<string, float>? TechResult;
    }
}
