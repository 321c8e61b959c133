namespace Kestrune;

/// <summary>The envelope of a registration and of its answer: <c>{"data": Base64 of the inner JSON}</c>.</summary>
public static class TransmitRegData
{
    public static string Wrap(string json) => Json.Serialize(new Fields { ["data"] = Base64Text.Encode(json) });

    /// <summary>Empty for a damaged envelope.</summary>
    public static string DecodedDataAsJsonString(string envelope) =>
        Base64Text.Decode(KSUtils.TryGetString(Json.ReadObject(envelope) ?? [], "data"));
}
