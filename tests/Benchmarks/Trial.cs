using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>Runs a scene in the window: its start, steady frames, then some seconds minimised. 0 frames is the start alone.</summary>
/// <param name="speed">Steps for each frame.</param>
sealed class Trial(IScene scene, int frames, int speed = 1)
{
    /// <summary>Until the runtime has compiled the busy code for good.</summary>
    const int WarmUp = 240;

    const double Hitch = 16.7;

    readonly List<double> costs = new(frames);
    readonly List<long> garbage = new(frames);
    int frame;
    long allocated;
    long mostMemory, halfwayMemory;
    double worstEarly;
    int collections;
    ProcessorWatch? processor;
    long restoredAt;

    public static WindowPlace Place => new(40, 40, 540, 960);

    public void Measure()
    {
        QuickStart.Begin(Path.Combine(AppContext.BaseDirectory, scene.GetType().Name));
        Resources.BeginLoading(WorldSetup.FindAssets());
        var folder = Directory.CreateTempSubdirectory("vorniks-");
        var world = new World(Wiring.ForGame(new() { PlayerFolder = folder.FullName, Seed = 1 }));
        new GameWindow(world) { Title = "Benchmark", FixedPlace = Place, WaitsForScreen = false, Speed = speed, Painted = Painted }
            .Run(Begin);
        folder.Delete(recursive: true);
    }

    void Begin()
    {
        Log.IsVerbose = false;
        Wiring.HandInServices();
        scene.Begin();
    }

    void Painted(TimeSpan cost, int batches)
    {
        if (!scene.IsReady) return;
        if (frame == 0) Figure.FirstFrame.Tell();
        if (restoredAt != 0) Figure.Waking.Tell(Stopwatch.GetElapsedTime(restoredAt).TotalMilliseconds);
        if (restoredAt != 0 || frames == 0) World.Current.Quit();
        scene.Shown(frame, cost);
        if (frame is > 0 and <= WarmUp) worstEarly = Math.Max(worstEarly, cost.TotalMilliseconds);
        if (frame == WarmUp) (processor, collections) = (new(), GC.CollectionCount(0));
        if (frame > WarmUp && costs.Count < frames)
        {
            costs.Add(cost.TotalMilliseconds);
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        }
        if (frame % 60 == 0) mostMemory = Math.Max(mostMemory, Environment.WorkingSet);
        if (frame == WarmUp + frames / 2) halfwayMemory = Environment.WorkingSet;
        allocated = GC.GetAllocatedBytesForCurrentThread();
        if (frame++ != WarmUp + frames) return;
        TellSteadyFrames(batches);
        new Thread(Minimise).Start();
    }

    void TellSteadyFrames(int batches)
    {
        // A kill may make garbage, so it is the usual frame that counts.
        Figure.Garbage.Tell(garbage.Order().ElementAt(frames * 9 / 10));
        Figure.AllGarbage.Tell(garbage.Average() * Time.StepsPerSecond / speed);
        Figure.Collections.Tell(GC.CollectionCount(0) - collections);
        Figure.Busy.Tell(processor!.PercentOfOneCore);
        Figure.Batches.Tell(batches);
        costs.Sort();
        Figure.MedianFrame.Tell(costs[frames / 2]);
        Figure.SlowFrame.Tell(costs[frames * 99 / 100]);
        Figure.WorstFrame.Tell(costs[^1]);
        Figure.WorstEarlyFrame.Tell(worstEarly);
        Figure.Hitches.Tell(costs.Count(cost => cost > Hitch));
        Figures.TellMemory();
        Figure.MostMemory.Tell(Figures.Megabytes(mostMemory));
        Figure.Growth.Tell(Figures.Megabytes(Environment.WorkingSet - halfwayMemory));
    }

    // Sends what a window manager would: a build machine has none.
    void Minimise()
    {
        Sdl.Send(new() { Kind = SdlEventKind.Window, Change = WindowChange.Minimised });
        Thread.Sleep(1000);
        var asleep = new ProcessorWatch();
        Thread.Sleep(3000);
        Figure.Minimised.Tell(asleep.PercentOfOneCore);
        restoredAt = Stopwatch.GetTimestamp();
        Sdl.Send(new() { Kind = SdlEventKind.Window, Change = WindowChange.Restored });
    }
}
