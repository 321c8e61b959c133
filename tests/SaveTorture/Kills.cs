using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.SaveTorture;

/// <summary>Kills a game that saves without pause, again and again on the same folder. The player's credits count the saves.</summary>
public static class Kills
{
    public const string VictimArgument = "victim";

    /// <returns>The number of saves that were finished.</returns>
    /// <exception cref="InvalidDataException">A restarted game found damaged files, or fewer saves than had been finished.</exception>
    public static long Run(int times)
    {
        var folder = Directory.CreateTempSubdirectory("vorniks-");
        using (new HeadlessGame(A.RichPlayer().With(() => Inventory.totalCredits = 0), On(folder.FullName))) { }

        var program = Path.ChangeExtension(typeof(Kills).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        long finished = 0;
        for (var kill = 0; kill <= times; kill++)
        {
            var start = new ProcessStartInfo(program, [VictimArgument, folder.FullName]) { RedirectStandardOutput = true };
            using var victim = Process.Start(start)!;
            var (found, firstSave) = (victim.StandardOutput.ReadLine(), victim.StandardOutput.ReadLine());
            Thread.Sleep(Random.Shared.Next(40));
            victim.Kill();
            victim.WaitForExit();

            if (!long.TryParse(found, out var credits) || credits < finished || firstSave == null)
                throw new InvalidDataException($"Kill {kill}: save {finished} was finished, but the start found \"{found}\": {folder}");
            var reported = $"{firstSave}\n{victim.StandardOutput.ReadToEnd()}";
            finished = long.Parse(reported.Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1]);
        }
        folder.Delete(recursive: true);
        return finished;
    }

    /// <summary>
    /// Runs the game that will be killed. Prints the number of the save that it has loaded, then of every save that has reached the disk.
    /// </summary>
    public static void BeVictim(string folder)
    {
        using var game = new HeadlessGame(On(folder));
        LoadingScene.Begin();
        game.PlayUntil(() => Shared.Find<GameplayScene>() is { Loading: false });
        var (saves, inventory) = (Saves, Inventory);
        var isClean = !Directory.Exists(PlayerFiles.PathOf(PlayerFiles.AsideFolder))
            && Directory.GetFiles(folder, "gdata*.*").All(IsSlot);
        Console.WriteLine(isClean ? $"{(double)inventory.totalCredits}" : "damaged or stray files");
        while (true)
        {
            inventory.totalCredits += 1;
            saves.SaveToFile(false);
            if (!saves.saveRoller.WaitForWriter()) return;
            Console.WriteLine((double)inventory.totalCredits);
        }

        static bool IsSlot(string file) => !Path.HasExtension(file);
    }

    // Every game's clock starts at the same noon, so each start also finds the clock set back.
    static Func<WorldSetup, WorldSetup> On(string folder) => setup => setup with { PlayerFolder = folder };
}
