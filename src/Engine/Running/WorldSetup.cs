using System.Reflection;

namespace Vorniks.Engine;

/// <summary>What a game is started with.</summary>
public sealed record WorldSetup
{
    /// <summary>Where templates, scenes and samples are looked for.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// <summary>What is shipped with the game.</summary>
    public string AssetFolder { get; init; } = FindAssets();

    /// <summary>Where the player's files lie. It is made when the first is written.</summary>
    public required string PlayerFolder { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public int Seed { get; init; } = Random.Shared.Next();
    public Action<LogLine> Log { get; init; } = line => Engine.Log.ToConsole(line);

    /// <summary>Beside the program in a shipped game, further up in a checkout.</summary>
    public static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets"))) return Path.Combine(folder.FullName, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }
}
