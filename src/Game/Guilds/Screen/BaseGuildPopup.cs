namespace Vorniks;

/// <summary>
/// A window in front of the guild screen, or one that leads into a guild. All of them close together when the guild changes.
/// </summary>
public abstract class BaseGuildPopup : Popup
{
    public virtual void OnCloseButtonPressed() => Close();

    /// <summary>Called once, after the layout has filled the fields.</summary>
    protected virtual void SetUp() { }

    protected sealed override void OnOpened()
    {
        GuildHudStack.AddWindow(this);
        SetUp();
    }

    protected sealed override void OnClosed() => GuildHudStack.RemoveWindow(this);
}
