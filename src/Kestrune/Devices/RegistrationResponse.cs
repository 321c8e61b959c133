namespace Kestrune;

/// <summary>The publisher's answer to a device that registers.</summary>
/// <param name="duration">How long the request took, in seconds. The server does not send this.</param>
public sealed record RegistrationResponse(string ksdid, bool test_device, string message = "", string error = "", float duration = 0)
{
    /// <summary>Returns null if the text is not a JSON object.</summary>
    public static RegistrationResponse? FromJson(string json) => Json.ReadObject(json) is { } read
        ? new(KSUtils.TryGetString(read, "ksdid"), read.GetValueOrDefault("test_device") is true,
            KSUtils.TryGetString(read, "message"), KSUtils.TryGetString(read, "error"))
        : null;

    public string ToJson() =>
        Json.Serialize(new Fields { ["ksdid"] = ksdid, ["test_device"] = test_device, ["message"] = message, ["error"] = error });
}
