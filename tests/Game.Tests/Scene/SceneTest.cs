using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A battle whose first monster has arrived.</summary>
public abstract class SceneTest : IDisposable
{
    /// <summary>A point of the field where there is neither a button nor a monster.</summary>
    protected static readonly Vector2 Sky = new(0, 3);

    protected readonly HeadlessGame game = new(A.Player(bounty: 3));

    protected SceneTest() => AwaitMonster();

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void AwaitMonster() => game.PlayUntil(() =>
        !Scene.LevelObjectiveWindowInProgress && Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false });

    protected void OpenWindow()
    {
        Scene.confirmationWindow.ShowWithTitle("Title", "Text", infoOnly: true);
        game.Play(seconds: .5);
    }
}
