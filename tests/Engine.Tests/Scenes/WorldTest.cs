namespace Vorniks.Engine.Tests;

/// <summary>An empty running game, and a diary for what happens in it. An error left in the log fails the test.</summary>
public abstract class WorldTest : IDisposable
{
    protected readonly Headless game = new(setup => setup with { Assemblies = [typeof(WorldTest).Assembly] });
    protected readonly List<string> diary = [];

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    protected static void Fail() => throw new InvalidOperationException("broken");

    protected static void AssertNear(Vector2 expected, Vector2 actual, float tolerance = .001f) =>
        Assert.True(Vector2.Distance(expected, actual) <= tolerance, $"Expected {expected}, but it is {actual}.");

    protected Action Note(string entry) => () => diary.Add(entry);

    /// <summary>Checks the entries since the last check, and clears the diary.</summary>
    protected void AssertDiary(params string[] expected)
    {
        Assert.Equal(expected, diary);
        diary.Clear();
    }

    protected void AssertOneError(params string[] words)
    {
        var error = Assert.Single(game.TakeErrors());
        Assert.All(words, word => Assert.Contains(word, error));
    }

    /// <summary>Checks that a round allocates nothing. The first rounds do not count, because they may fill pools and lists.</summary>
    protected static void AssertNoGarbage(Action round)
    {
        for (var i = 0; i < 200; i++) round();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 200; i++) round();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
