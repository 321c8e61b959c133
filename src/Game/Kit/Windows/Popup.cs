namespace Vorniks;

/// <summary>
/// A window that is created for a single use: it pauses the battle, closes with a sound, and is destroyed after its closing clip. The root
/// of its layout is a <see cref="Window"/>.
/// </summary>
public abstract class Popup : ModalWindow
{
    protected Window window => (Window)Widget;

    /// <summary>True if the scene keeps the window and shows it again: closing then only hides it.</summary>
    protected virtual bool IsKept => false;

    /// <summary>
    /// Closes the window with a sound. The close button, the shade and the back key call this, unless the layout sets another handler.
    /// </summary>
    public virtual void Close()
    {
        if (window.IsAnimating || !window.Active) return;
        Sound.PlayInterfaceTapSound();
        window.Hide();
    }

    /// <summary>Creates the window from its template, in front of all other windows.</summary>
    protected static T Open<T>() where T : Popup => Templates.Instantiate<T>(Scene.uiRoot);

    /// <summary>Called once, after the layout has filled the fields.</summary>
    protected virtual void OnOpened() { }

    /// <summary>Called after the closing clip, while the window's widgets still exist.</summary>
    protected virtual void OnClosed() { }

    protected sealed override void OnCreated()
    {
        Scene.AddModalWindow(this);
        window.Dismissed ??= Close;
        window.AnimationComplete += ClipEnded;
        OnOpened();
    }

    void ClipEnded(string clip)
    {
        if (clip != Window.HideClip) return;
        OnClosed();
        if (!IsKept) Scene.DestroyModalWindow(this);
    }
}
