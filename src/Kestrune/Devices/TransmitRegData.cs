namespace Kestrune;

/// <summary>Wraps a registration and its answer: <c>{"data": Base64 of the inner JSON}</c>.</summary>
public static class TransmitRegData
{
    public static string Wrap(string json) => Json.Serialize(new Fields { ["data"] = Base64Text.Encode(json) });

    /// <summary>Returns an empty string if the envelope is damaged.</summary>
    public static string DecodedDataAsJsonString(string envelope) =>
        Base64Text.Decode(KSUtils.TryGetString(Json.ReadObject(envelope) ?? [], "data"));
}
