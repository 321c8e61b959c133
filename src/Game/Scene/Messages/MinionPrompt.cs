namespace Vorniks;

/// <summary>
/// A window in which the minion has something to say when the player comes back. The layout of a prompt starts from
/// <see cref="Frame"/>.
/// </summary>
public class MinionPrompt : Popup
{
    public bool Visible => IsModalWindowActive();

    protected bool animInProgress => window.IsAnimating;

    public virtual void Show() => window.Show();

    public virtual void Hide()
    {
        if (!animInProgress) window.Hide();
    }

    /// <summary>Closing it in any way is <see cref="Hide"/>.</summary>
    protected Window Frame(string titleKey, params SceneObject[] content) =>
        new(titleKey) { Active = false, Content = content, Dismissed = Hide, ShadeDismisses = false, OpensByItself = true };
}
