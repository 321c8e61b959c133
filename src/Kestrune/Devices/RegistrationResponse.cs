namespace Kestrune;

/// <summary>What the publisher answers to a device that registers.</summary>
/// <param name="duration">Of a request, in seconds. The server does not send it.</param>
public sealed record RegistrationResponse(string ksdid, bool test_device, string message = "", string error = "", float duration = 0)
{
    /// <summary>Null for what is not a JSON object.</summary>
    public static RegistrationResponse? FromJson(string json) => Json.ReadObject(json) is { } read
        ? new(KSUtils.TryGetString(read, "ksdid"), read.GetValueOrDefault("test_device") is true,
            KSUtils.TryGetString(read, "message"), KSUtils.TryGetString(read, "error"))
        : null;

    public string ToJson() =>
        Json.Serialize(new Fields { ["ksdid"] = ksdid, ["test_device"] = test_device, ["message"] = message, ["error"] = error });
}
