using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>Runs the real game without a window, sound or network. Time only passes when the caller takes steps.</summary>
public partial class Headless : IDisposable
{
    static readonly TimeSpan StepLength = TimeSpan.FromTicks(TimeSpan.TicksPerSecond / Time.StepsPerSecond + 1);

    readonly List<LogLine> log = [];
    readonly string? ownFolder;

    /// <param name="adjust">Changes the setup. The default has a fixed seed, a clock that moves with the steps and an empty folder.</param>
    public Headless(Func<WorldSetup, WorldSetup>? adjust = null)
    {
        var folder = Path.Combine(Path.GetTempPath(), "vorniks-" + Guid.NewGuid().ToString("N"));
        var setup = new WorldSetup { PlayerFolder = folder, Clock = new ManualClock(), Seed = 1, Log = log.Add };
        World = new World(adjust?.Invoke(setup) ?? setup);
        if (World.Setup.PlayerFolder == folder) ownFolder = folder;
    }

    public World World { get; }
    public ManualClock Clock => (ManualClock)World.Setup.Clock;
    public IReadOnlyList<LogLine> Log => log;

    /// <summary>Returns the errors that were logged since the last call. Dispose throws if any are left.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. log.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)];
        log.RemoveAll(line => line.Level == LogLevel.Error);
        return errors;
    }

    public void Step(int steps = 1)
    {
        var clock = World.Setup.Clock as ManualClock;
        for (var i = 0; i < steps; i++)
        {
            clock?.Advance(StepLength);
            World.Step();
        }
    }

    public void Play(double seconds) => Step((int)Math.Round(seconds * Time.StepsPerSecond));

    /// <param name="goal">Describes the condition in the message if it is not met in time.</param>
    public void PlayUntil(
        Func<bool> condition, double atMostSeconds = 60, [CallerArgumentExpression(nameof(condition))] string goal = "")
    {
        World.Enter();
        for (var left = atMostSeconds * Time.StepsPerSecond; !condition(); left--)
        {
            if (left <= 0) throw new TimeoutException($"Not within {atMostSeconds} seconds of play: {goal}\n{Screen}{ErrorReport()}");
            Step();
        }
    }

    /// <summary>Minimises the game, as the player would, and returns to it after this time.</summary>
    public void Leave(TimeSpan absence)
    {
        World.Pause();
        Clock.Advance(absence);
        World.Resume();
        Step();
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        World.Dispose();
        if (Directory.Exists(ownFolder)) Directory.Delete(ownFolder, recursive: true);
        if (ErrorReport() is { Length: > 0 } report) throw new InvalidOperationException($"The game logged errors.{report}");
    }

    string ErrorReport() => string.Concat(log.Where(line => line.Level == LogLevel.Error)
        .DistinctBy(line => line.Text).Take(8).Select(line => $"\n{line.Text}\n{line.Cause?.StackTrace}".TrimEnd()));
}
