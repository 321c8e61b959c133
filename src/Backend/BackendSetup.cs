namespace Vorniks.Backend;

/// <summary>What a back end is started with.</summary>
public sealed record BackendSetup
{
    /// <summary>Where the database lies. Without one it lies in memory, and calls are answered at once, without a thread.</summary>
    public string? Folder { get; init; }

    public required string AssetFolder { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>How many bytes the disk of a folder still takes; null where nobody knows.</summary>
    public Func<string, long?> FreeSpace { get; init; } = WorldFile.FreeSpace;

    /// <summary>For a new world; one that exists keeps its own.</summary>
    public int Seed { get; init; } = Random.Shared.Next();

    /// <summary>Strangers may call: secrets stay bound, limits hold, and a damaged file is left to the operator.</summary>
    public bool IsServer { get; init; }

    /// <summary>Hears of trouble, on the back end's thread.</summary>
    public Action<string, Exception?> Log { get; init; } = (text, fault) => Console.Error.WriteLine($"{text} {fault}");

    /// <summary>A damaged database was replaced by its copy or by a new world. Called on the back end's thread.</summary>
    public Action? Recovered { get; init; }
}
