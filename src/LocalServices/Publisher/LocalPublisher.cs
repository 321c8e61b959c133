using System.Net;

namespace Vorniks.LocalServices;

/// <summary>The publisher's five web services, in this process: registration, upload, time, legal texts and currency rates.</summary>
public sealed class LocalPublisher : HttpMessageHandler
{
    readonly KestruneSDKConfig config = KestruneSDKConfig.LoadFromResources() ?? new([]);
    readonly UploadService uploads = new();

    /// <summary>Set to true to test services that do not answer.</summary>
    public bool IsDown { get; set; }

    public bool KnowsTestDevice { get; set; }

    /// <summary>The uploaded records that are still stored, oldest first.</summary>
    public IEnumerable<Fields> Received => uploads.Diary.Read();

    public void RegisterWith(LocalTransport transport)
    {
        string[] addresses = [config.RegistrationEndpoint, config.ApiHost, config.TimeHost, config.LegalHost];
        foreach (var address in addresses.Where(address => address != "")) transport.Serve(address, this);
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (IsDown || !Device.IsReachable) throw new HttpRequestException("No network");
        var (answer, now) = (Route(request), KSTimeKeeper.LocalInt64.ToString());
        return KSBackgroundWorker.Instance.Compute(() =>
        {
            var (status, text) = answer();
            return new HttpResponseMessage(status) { Content = new StringContent(text), Headers = { { "Ks-Utctime", now } } };
        });
    }

    /// <summary>
    /// Prepares the answer on the game's thread, where the game's data can be read. The function that it returns does the rest on the
    /// worker's thread.
    /// </summary>
    Func<(HttpStatusCode, string)> Route(HttpRequestMessage request)
    {
        var address = request.RequestUri!.AbsoluteUri;
        var rates = config.ApiHost + "/ruvel/v1/";
        if (request.Headers.NonValidated["x-api-key"].ToString() != config.KsApiKey) return () => (HttpStatusCode.Forbidden, "");
        if (request.Content is { } body)
        {
            if (address == config.RegistrationEndpoint) return () => Register(new StreamReader(body.ReadAsStream()).ReadToEnd());
            if (address == $"{config.ApiHost}/analytics/{config.KsGameId}/v4") return () => uploads.Take(body.ReadAsStream());
        }
        var text = address == config.TimeHost + "/" ? KSTimeKeeper.LocalInt64.ToString()
            : address == config.LegalHost + "/privacy.txt" ? ConsentHelper.ShippedText(ConsentHelper.PrivacyResource)
            : address == config.LegalHost + "/terms.txt" ? ConsentHelper.ShippedText(ConsentHelper.TermsResource)
            : address.StartsWith(rates, StringComparison.Ordinal) ? Rate(address[rates.Length..])
            : null;
        return () => text == null ? (HttpStatusCode.NotFound, "") : (HttpStatusCode.OK, text);
    }

    // The device's id follows from its install id, so the service recognises a device without storing anything.
    (HttpStatusCode, string) Register(string envelope)
    {
        var device = Json.ReadObject(TransmitRegData.DecodedDataAsJsonString(envelope)) ?? [];
        if (KSUtils.TryGetString(device, "primary_id") is not { Length: > 0 } primaryId) return (HttpStatusCode.BadRequest, "");
        var ksdid = KSUtils.TryGetString(device, "ksdid") is { Length: > 0 } known ? known : primaryId.Replace("-", "");
        return (HttpStatusCode.OK, TransmitRegData.Wrap(new RegistrationResponse(ksdid, KnowsTestDevice).ToJson()));
    }

    static string? Rate(string code) => CSVLoader.LoadKeyValuePairs("Services/rates").Cell(code) is double rate
        ? Json.Serialize(new Fields { ["currency_code"] = code, ["rate"] = rate })
        : null;
}
