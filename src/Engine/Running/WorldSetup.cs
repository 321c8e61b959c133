using System.Reflection;

namespace Vorniks.Engine;

/// <summary>The settings with which a game is started.</summary>
public sealed record WorldSetup
{
    /// <summary>The assemblies that are searched for templates, scenes and samples.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    /// <summary>The folder of the files that are shipped with the game.</summary>
    public string AssetFolder { get; init; } = FindAssets();

    /// <summary>The folder of the player's files. It is created when the first file is written.</summary>
    public required string PlayerFolder { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public int Seed { get; init; } = Random.Shared.Next();
    public Action<LogLine> Log { get; init; } = line => Engine.Log.ToConsole(line);

    /// <summary>Finds the folder "assets": beside the program in a shipped game, further up in a checkout.</summary>
    public static string FindAssets()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "assets"))) return Path.Combine(folder.FullName, "assets");
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }
}
