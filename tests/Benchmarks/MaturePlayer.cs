using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>The files of somebody who owns everything and left a day ago. A process of its own writes them, so that no start is warm.</summary>
static class MaturePlayer
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, nameof(MaturePlayer));

    public static void Save()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        var player = A.RichPlayer().With(inventory => Array.Fill(inventory.skillPointsAssigned, 20));
        var yesterday = new ManualClock(DateTime.UtcNow.AddDays(-1));
        using var game = new HeadlessGame(player, setup => setup with { PlayerFolder = Folder, Clock = yesterday });
        game.Play(seconds: 5);
    }

    public static void CopyTo(string playerFolder)
    {
        if (!Directory.Exists(Folder)) throw new InvalidOperationException("There is no saved game yet: run \"player\" first.");
        foreach (var file in Directory.GetFiles(Folder)) File.Copy(file, Path.Combine(playerFolder, Path.GetFileName(file)));
    }
}
