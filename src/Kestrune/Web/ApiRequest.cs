namespace Kestrune;

/// <param name="Code">The HTTP status; 0 when no answer came.</param>
public sealed record ApiError(string Url, long Code, string Message);

/// <summary>Requests to the publisher that answer with a promise of the body.</summary>
public static class ApiRequest
{
    /// <summary>A request has succeeded: its address, and the seconds that it took.</summary>
    public static event Action<string, float> ApiTechResult
    {
        add => Shared.Made<Events>().TechResult += value;
        remove => Shared.Made<Events>().TechResult -= value;
    }

    public static IBinOnce<string, ApiError> Get(string url, Dictionary<string, string>? headers = null) =>
        Promise(Send(url, null, headers));

    public static IBinOnce<string, ApiError> Post(string url, Dictionary<string, string>? headers, byte[]? bytes) =>
        Promise(Send(url, bytes ?? [], headers));

    /// <summary>A POST when there is a body. A header of the caller replaces the SDK's.</summary>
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
