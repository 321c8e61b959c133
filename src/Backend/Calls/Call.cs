namespace Vorniks.Backend;

/// <summary>An HTTP request as it arrived. Nothing in it can be trusted.</summary>
public sealed record Call(string Method, string Path)
{
    /// <summary>The size limit for a saved game, in bytes. No call may send more.</summary>
    public const int LargestBody = 1 << 20;

    /// <summary>The size limit for all other calls, in bytes. It is enough for every form.</summary>
    public const int UsualBody = 8 << 10;

    /// <summary>Still URL-encoded, with or without the leading "?".</summary>
    public string Query { get; init; } = "";

    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    public byte[] Body { get; init; } = [];

    /// <summary>
    /// Set to ask only whether this sender may send a body of this length. The body itself follows in a second call if the answer is 200.
    /// </summary>
    public long? AnnouncedLength { get; init; }

    /// <summary>Identifies the caller's home for rate limits: its IPv4 address, or the half that all its IPv6 addresses share.</summary>
    public string Sender { get; init; } = "";

    public string? Header(string name) =>
        Headers.FirstOrDefault(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
