using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Gives each test a game of its own, and shortcuts for common actions.</summary>
/// <param name="player">If null, nothing is loaded until the test calls <see cref="Start"/>.</param>
public abstract partial class GameTest(DescribedPlayer? player = null) : IDisposable
{
    protected readonly HeadlessGame game = player == null ? new() : new(player);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    protected void Start(DescribedPlayer described) => described.Plays(game);

    /// <summary>Same as <see cref="Headless.TapAndWait(IEnumerable{string})"/>.</summary>
    protected void Tap(params string[] buttons) => game.TapAndWait(buttons);

    /// <summary>
    /// Sets the level that the first tier of evolution requires, whatever the game is tuned to. The other tiers require 400 and 800.
    /// </summary>
    protected static void EvolvesAt(int level, int moreEachStage)
    {
        var rewards = Game.evolutionRewards;
        rewards[1]["unlockLevel"] = level;
        rewards[2]["unlockLevel"] = 400;
        rewards[3]["unlockLevel"] = 800;
        Game.evolutionRequirementIncrement = moreEachStage;
    }

    /// <summary>Returns a list that collects these notifications as they are posted.</summary>
    protected static List<Notification> Hear(params string[] names)
    {
        List<Notification> heard = [];
        foreach (var name in names) NotificationCenter.AddObserver(heard.Add, name);
        return heard;
    }

    protected static IEnumerable<string> Names(List<Notification> heard) => heard.Select(note => note.name);

    /// <summary>Shows a widget, and returns those of its texts that contain a number, in the order of its layout.</summary>
    protected string[] Figures<T>(T widget, Action<T> show) where T : Widget
    {
        Scene.uiRoot.Add(widget);
        show(widget);
        game.Step();
        var shown = widget.FindAll<Label>().Where(label => label.IsRunning).Select(label => label.ShownText);
        return [.. shown.Where(text => text.Any(char.IsDigit))];
    }

    /// <summary>Checks that two numbers are equal in their first twelve digits.</summary>
    protected static void AssertAbout(double expected, double actual) => Assert.Equal(expected, actual, Math.Abs(expected) * 1e-12);
}
