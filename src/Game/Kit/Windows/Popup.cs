namespace Vorniks;

/// <summary>
/// A window that is made for one showing: it pauses the battle, closes with its sound, and is destroyed after its closing clip. The
/// root of its layout is a <see cref="Window"/>.
/// </summary>
public abstract class Popup : ModalWindow
{
    protected Window window => (Window)Widget;

    /// <summary>True for one that the scene keeps and shows again: closing only hides it.</summary>
    protected virtual bool IsKept => false;

    /// <summary>The player closes it. The close button, the shade and the back key do this, unless the layout says otherwise.</summary>
    public virtual void Close()
    {
        if (window.IsAnimating || !window.Active) return;
        Sound.PlayInterfaceTapSound();
        window.Hide();
    }

    /// <summary>Makes one from its template, in front of all other windows.</summary>
    protected static T Open<T>() where T : Popup => Templates.Instantiate<T>(Scene.uiRoot);

    /// <summary>Once, when its layout has filled the fields.</summary>
    protected virtual void OnOpened() { }

    /// <summary>After the closing clip, while its widgets still exist.</summary>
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
