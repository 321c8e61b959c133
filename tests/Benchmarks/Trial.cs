using System.Diagnostics;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>
/// Measures a scene in the window: its start, steady frames, and a few seconds while it is minimised. With 0 frames, only the start is
/// measured.
/// </summary>
/// <param name="warmUp">Frames that do not count, because the runtime is still optimising the busy code.</param>
sealed class Trial(IScene scene, int frames, int warmUp = Trial.UsualWarmUp)
{
    public const int UsualWarmUp = 240;

    readonly FrameTimes costs = new(frames);
    int frame, batches;
    double worstEarly;
    MemoryWatch? memory;
    ProcessorWatch? processor;
    long restoredAt;

    public bool IsPlain { get; init; }

    public static WindowPlace Place => new(40, 40, 540, 960);

    public void Measure()
    {
        QuickStart.Begin(Path.Combine(AppContext.BaseDirectory, scene.GetType().Name));
        Resources.BeginLoading(WorldSetup.FindAssets());
        var folder = Directory.CreateTempSubdirectory("vorniks-");
        if (scene.NeedsPlayer) MaturePlayer.CopyTo(folder.FullName);
        var world = new World(Wiring.ForGame(new() { PlayerFolder = folder.FullName, Seed = 1 }));
        new GameWindow(world) { Title = "Benchmark", FixedPlace = Place, WaitsForScreen = false, IsPlain = IsPlain, Painted = Painted }
            .Run(Begin);
        folder.Delete(recursive: true);
    }

    void Begin()
    {
        Log.IsVerbose = false;
        if (scene.NeedsPlayer) RealDevices.HandIn();
        Wiring.HandInServices();
        scene.Begin();
    }

    void Painted(TimeSpan cost, int batchesOfFrame)
    {
        if (!scene.IsReady) return;
        if (frame == 0) Figure.FirstFrame.Tell();
        if (restoredAt != 0) Figure.Waking.Tell(Stopwatch.GetElapsedTime(restoredAt).TotalMilliseconds);
        if (restoredAt != 0 || frames == 0) World.Current.Quit();
        scene.Shown(frame, cost);
        if (frame > 0 && frame <= warmUp) worstEarly = Math.Max(worstEarly, cost.TotalMilliseconds);
        if (frame == warmUp) (processor, memory) = (new(), new());
        if (frame > warmUp && !costs.IsFull)
        {
            costs.Add(cost);
            batches += batchesOfFrame;
            memory!.Shown(scene.KindOfFrame());
        }
        if (frame++ != warmUp + frames) return;
        TellSteadyFrames();
        new Thread(Minimise).Start();
    }

    void TellSteadyFrames()
    {
        memory!.Tell(Time.Step * frames);
        Figure.Busy.Tell(processor!.PercentOfOneCore);
        Figure.Batches.Tell((double)batches / frames);
        costs.Tell();
        Figure.WorstEarlyFrame.Tell(worstEarly);
    }

    // Sends the event that a window manager would send, because a build machine has none.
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
