using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>What the save of a player who owns everything costs the game's thread, and how long it takes to load.</summary>
static class Saving
{
    public static void Measure(int times)
    {
        using var game = new HeadlessGame(A.RichPlayer());
        var saves = GameStateManager.Instance;

        // The first save of a game comes 40 seconds after its start.
        game.Play(seconds: 2);
        Thread.Sleep(1000);
        double[] costs = [.. Enumerable.Range(0, times).Select(_ => Save())];
        Figure.FirstSave.Tell(costs[0]);
        Figure.Save.Tell(costs.Order().ElementAt(times / 2));
        Figure.SaveSize.Tell(saves.GetSaveGameData()!.Length / 1024.0);

        // Once, as a player loads.
        Figure.Load.Tell(Milliseconds(() =>
        {
            saves.LoadMultiplayerIdFromFile();
            saves.LoadGameState(false);
        }));

        double Save()
        {
            game.Play(seconds: 1);
            saves.saveRoller.WaitForWriter();
            return Milliseconds(() => saves.SaveToFile(false));
        }
    }

    static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
