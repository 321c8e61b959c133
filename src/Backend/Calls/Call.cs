namespace Vorniks.Backend;

/// <summary>An HTTP request as it reaches the door. Nothing in it is trusted.</summary>
public sealed record Call(string Method, string Path)
{
    /// <summary>That of a saved game; no call may carry more.</summary>
    public const int LargestBody = 1 << 20;

    /// <summary>Enough for every form.</summary>
    public const int UsualBody = 8 << 10;

    /// <summary>Still escaped, with or without its "?".</summary>
    public string Query { get; init; } = "";

    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    public byte[] Body { get; init; } = [];

    /// <summary>Asks only whether a body of this length would be taken from this sender. It is sent when the answer is good.</summary>
    public long? AnnouncedLength { get; init; }

    /// <summary>Stands for the caller's home in limits: its IPv4 address, or the half that its IPv6 addresses share.</summary>
    public string Sender { get; init; } = "";

    public string? Header(string name) =>
        Headers.FirstOrDefault(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Value;
}
