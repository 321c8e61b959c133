namespace Vorniks;

/// <summary>
/// A window that opens by itself over a fight. It shows the gold earned while away, or asks the player to rate the game or to allow
/// reminders. Each prompt's layout is built with <see cref="Frame"/>.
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

    /// <summary>Creates the prompt's window. Every way of closing it calls <see cref="Hide"/>.</summary>
    protected Window Frame(string titleKey, params SceneObject[] content) =>
        new(titleKey) { Active = false, Content = content, Dismissed = Hide, ShadeDismisses = false, OpensByItself = true };
}
