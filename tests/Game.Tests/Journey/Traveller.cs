using Vorniks.Backend;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A player with a separate computer, who knows the game only from its screen. This file has the basic actions.</summary>
sealed partial class Traveller : IDisposable
{
    /// <summary>How long the traveller waits for a button, in seconds.</summary>
    const int Patience = 15;

    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    readonly ManualClock clock;
    readonly GameBackend backend;
    readonly string name;
    readonly int seed;
    readonly List<string> diary = [];

    public Traveller(string name, ManualClock clock, GameBackend backend, int seed)
    {
        this.name = name;
        this.clock = clock;
        this.backend = backend;
        this.seed = seed;
        Window = Start();
    }

    /// <summary>The running game. Every restart creates a new one.</summary>
    public HeadlessGame Window { get; private set; }

    /// <summary>Closes the program, and starts it again after a while.</summary>
    public void Restart(TimeSpan after = default)
    {
        Window.Dispose();
        clock.Advance(after);
        Window = Start();
    }

    public void LoseSavedGame()
    {
        Window.Dispose();
        foreach (var file in Directory.GetFiles(folder, "gdata*")) File.Delete(file);
        Window = Start();
    }

    /// <summary>Taps one button after the other, each as soon as it is there.</summary>
    public void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            WaitFor(() => Window.CanTap(button), $"a button \"{button}\"");
            Window.Play(seconds: .4);
            Window.Tap(button);
            Window.Play(seconds: .4);
        }
    }

    public void Tap(Widget button)
    {
        WaitFor(() => Sight.CanReach(button), $"a way to {button}");
        Window.Tap(button);
        Window.Play(seconds: .4);
    }

    public void ScrollAndTap(string button)
    {
        Repeat(() =>
        {
            Window.Send(InputEvent.Wheel(Vector2.Zero, -1));
            Window.Play(seconds: .2);
        }, () => Window.CanTap(button), $"a button \"{button}\" further down", atMostSeconds: 60);
        Tap(button);
    }

    public void Say(string words)
    {
        Window.Type(words);
        Window.Send(InputEvent.KeyDown(Key.Enter));
        Window.Play(seconds: .4);
    }

    /// <summary>Waits for these words, and checks that all texts on their screen are there and fit.</summary>
    public void Read(string words)
    {
        WaitFor(() => Window.Sees(words), $"the words \"{words}\"");
        Window.Draw();
        Assert.Empty(Window.TextFaults());
    }

    public void WaitFor(Func<bool> condition, string what) => Repeat(() => Window.Step(6), condition, what, Patience);

    public void Dispose()
    {
        try
        {
            Window.Dispose();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    HeadlessGame Start()
    {
        var game = new HeadlessGame(setup => setup with { PlayerFolder = folder, Clock = clock, Seed = seed }, backend);
        LoadingScene.Begin();
        game.PlayUntil(() => !game.World.IsLoading);
        game.Play(seconds: .5);
        return game;
    }

    void Note(string deed)
    {
        if (diary.LastOrDefault() != deed) diary.Add(deed);
        if (diary.Count > 12) diary.RemoveAt(0);
    }

    void Repeat(Action deed, Func<bool> until, string goal, double atMostSeconds)
    {
        Window.World.Enter();
        for (var end = Time.Frame + atMostSeconds * Time.StepsPerSecond; !until(); deed())
        {
            if (Time.Frame < end && Window.Log.All(line => line.Level != LogLevel.Error)) continue;
            Assert.Fail($"At level {Game.DisplayLevel} of stage {Game.evolutionStage}, {name} waits in vain for {goal}.\n"
                + $"His last deeds: {string.Join(", ", diary)}.\n" + Sight.Report(Window));
        }
    }
}
