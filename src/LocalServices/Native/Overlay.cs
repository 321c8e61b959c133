namespace Vorniks.LocalServices;

/// <summary>
/// A window that does not belong to the game, such as the store's. It stays in front of everything in the game, pauses the battle, and
/// outlives a reload. Create the root of its layout with <see cref="Over"/>.
/// </summary>
public abstract class Overlay : ModalWindow
{
    protected Window window = null!;
    GameplayScene? pausedScene;
    Action? answer;

    /// <summary>True while the window can be answered, which means that it is neither opening nor closing.</summary>
    public bool IsOpen => window.Active && !window.IsAnimating;

    protected Widget Over(Window shown)
    {
        window = shown;
        window.AnimationComplete = ClipEnded;
        return new Canvas { SurvivesScenes = true, Children = [window] };
    }

    /// <param name="then">Runs when the window has closed.</param>
    protected void CloseThen(Action then)
    {
        if (!IsOpen) return;
        answer = then;
        Sound.PlayInterfaceTapSound();
        window.Hide();
    }

    /// <summary>Like <see cref="CloseThen"/>, but closes the window within this step, because the player is leaving the game.</summary>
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
