namespace Vorniks.Backend;

/// <summary>The options with which a back end is started.</summary>
public sealed record BackendSetup
{
    /// <summary>The folder of the database. If null, the database is in memory, and calls are answered at once, without a thread.</summary>
    public string? Folder { get; init; }

    public required string AssetFolder { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Returns how many bytes are free on the disk of a folder; null if this is unknown.</summary>
    public Func<string, long?> FreeSpace { get; init; } = WorldFile.FreeSpace;

    /// <summary>The seed for a new world; an existing world keeps its own.</summary>
    public int Seed { get; init; } = Random.Shared.Next();

    /// <summary>
    /// True if strangers may call: then players must log in with the secret that they first used, rate limits apply, and a damaged file is
    /// left to the operator.
    /// </summary>
    public bool IsServer { get; init; }

    /// <summary>Called on the back end's thread when something has gone wrong.</summary>
    public Action<string, Exception?> Log { get; init; } = (text, fault) => Console.Error.WriteLine($"{text} {fault}");

    /// <summary>Called on the back end's thread when a damaged database is replaced by its copy or by a new world.</summary>
    public Action? Recovered { get; init; }
}
