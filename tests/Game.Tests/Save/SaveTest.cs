using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>Saves and loads without files, and without a frame in between that would change anything.</summary>
public abstract class SaveTest : IDisposable
{
    protected HeadlessGame game = new(A.Player());

    public static string PathOf(string name) => Path.Combine(WorldSetup.FindAssets(), "../tests/Game.Tests/Save", name);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
    }

    protected static SaveMap Save() => SavePacking.Unpack(Saves.SaveGameState());

    /// <summary>Loads a save into a new game, in which nothing is left of the previous one.</summary>
    protected void Load(SaveMap save, Action? before = null)
    {
        game.Dispose();
        game = new(A.Player());
        before?.Invoke();
        Saves.gameData = save;
        Saves.LoadGameState(loadUserID: true);
        Assert.Empty(Saves.PendingNotices);
    }
}
