namespace Vorniks;

/// <summary>
/// A window in which the minion has something to say when the player comes back. It is made for one showing. The layout of a
/// prompt starts from <see cref="Frame"/>.
/// </summary>
public class MinionPrompt : ModalWindow
{
    Window window = null!;

    public bool Visible => IsModalWindowActive();

    protected bool animInProgress => window.IsAnimating;

    public virtual void Show() => window.Show();

    public virtual void Hide()
    {
        if (!animInProgress) window.Hide();
    }

    /// <summary>Closing it in any way is <see cref="Hide"/>.</summary>
    protected Window Frame(string titleKey, params SceneObject[] content) => window = new Window(titleKey)
    {
        Active = false, Content = content, Dismissed = Hide, ShadeDismisses = false, AnimationComplete = AnimationComplete,
    };

    void AnimationComplete(string clip)
    {
        if (clip == Window.HideClip) GameplayScene.Instance.DestroyModalWindow(this);
    }
}
