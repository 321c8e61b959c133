using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>Measures how much time saving a player who owns everything takes on the game's thread, and how long loading takes.</summary>
static class Saving
{
    public static void Measure(int times)
    {
        using var game = new HeadlessGame(A.RichPlayer());
        var costs = Enumerable.Range(0, times).Select(_ => Save()).ToArray();
        Figure.Save.Tell(costs.Select(cost => cost.Time).Order().ElementAt(times / 2));
        Figure.SaveGarbage.Tell(costs.Select(cost => cost.Garbage).Order().ElementAt(times / 2) / 1024.0);
        Figure.SaveSize.Tell(Saves.GetSaveGameData()!.Length / 1024.0);

        // Loads only once, as a player does. Collects the garbage of the battle first, so that it does not slow down the loading.
        GC.Collect();
        Figure.Load.Tell(Milliseconds(() =>
        {
            Saves.LoadMultiplayerIdFromFile();
            Saves.LoadGameState(false);
        }));

        (double Time, long Garbage) Save()
        {
            game.Play(seconds: 1);
            var before = GC.GetTotalAllocatedBytes(precise: true);
            var time = Milliseconds(() => Saves.SaveToFile(false));
            Saves.saveRoller.WaitForWriter();
            return (time, GC.GetTotalAllocatedBytes(precise: true) - before);
        }
    }

    static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
