namespace Vorniks.LocalServices;

/// <summary>
/// A window of the outside world, laid over the game: it stays in front of all that the game shows, pauses the battle, and outlives a
/// reload. The root of its layout is made by <see cref="Over"/>.
/// </summary>
public abstract class Overlay : ModalWindow
{
    protected Window window = null!;
    GameplayScene? pausedScene;
    Action? answer;

    /// <summary>It takes answers: it is neither opening nor closing.</summary>
    public bool IsOpen => window.Active && !window.IsAnimating;

    protected Widget Over(Window shown)
    {
        window = shown;
        window.AnimationComplete = ClipEnded;
        return new Canvas { SurvivesScenes = true, Children = [window] };
    }

    /// <param name="then">Runs when it is gone.</param>
    protected void CloseThen(Action then)
    {
        if (!IsOpen) return;
        answer = then;
        Sound.PlayInterfaceTapSound();
        window.Hide();
    }

    /// <summary>The same in this very step, for a player who leaves the game instead.</summary>
    protected void CloseAtOnce(Action then)
    {
        answer = then;
        ClipEnded(Window.HideClip);
    }

    protected override void OnFrame(float seconds)
    {
        if (Scenes.Root.Children[^1].FindBelow<Overlay>() == null) Object.SetAsLastSibling();
        if (pausedScene.IsAlive()) return;
        pausedScene = Shared.Find<GameplayScene>();
        pausedScene?.AddModalWindow(this);
    }

    void ClipEnded(string clip)
    {
        if (clip != Window.HideClip) return;
        pausedScene?.modalWindowList.Remove(this);
        Object.Destroy();
        answer?.Invoke();
    }
}
