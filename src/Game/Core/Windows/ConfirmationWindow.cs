namespace Vorniks;

/// <summary>A message or a question. Its handler hears true for OK and YES, and false for every other way out.</summary>
public partial class ConfirmationWindow : ModalWindow
{
    public Label textTitle = null!;
    public Label textContents = null!;
    public Button? buttonOK;
    public Button? buttonYES;
    public Button? buttonNO;

    protected Action<bool>? handler;
    protected Window frame = null!;

    /// <summary>While it opens or closes no answer counts, so a double tap answers once.</summary>
    protected bool AnimInProgress => frame.IsAnimating;

    /// <summary>A handler for a question whose NO changes nothing.</summary>
    public static Action<bool> OnYes(Action act) => yes =>
    {
        if (yes) act();
    };

    /// <summary>While it is open a second request is refused as a whole: YES must answer the question that the player reads.</summary>
    public void ShowWithTitle(string title, string message, bool infoOnly, Action<bool>? handler = null)
    {
        if (frame.Active) return;
        (textTitle.Text, textContents.Text) = (title, message);
        buttonOK?.Active = infoOnly;
        buttonYES?.Active = !infoOnly;
        buttonNO?.Active = !infoOnly;
        ShowWithDelegate(handler);
    }

    /// <summary>Opens it with the texts it has. An open window stays as it is, so ask whether it is open before filling it.</summary>
    public virtual void ShowWithDelegate(Action<bool>? handler)
    {
        if (frame.Active) return;
        this.handler = handler;
        frame.Show();
    }

    /// <summary>A handler plays the sound that goes with what it does.</summary>
    public virtual void OnOKButton() => Answer(true, playsTap: handler == null);

    public virtual void OnYESButton() => Answer(true);

    public virtual void OnNOButton() => OnCloseButton();

    /// <summary>Also a tap beside the panel, and the back key.</summary>
    public virtual void OnCloseButton() => Answer(false);

    protected void Answer(bool yes, bool playsTap = true)
    {
        if (AnimInProgress || !frame.Active) return;
        // First, so that a handler that fails or answers again finds the window closing.
        frame.Hide();
        handler?.Invoke(yes);
        if (playsTap) SoundManager.Instance.PlayInterfaceTapSound();
    }
}
