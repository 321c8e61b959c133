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

    readonly Queue<Request> waiting = [];

    /// <summary>While it opens or closes no answer counts, so a double tap answers once.</summary>
    protected bool AnimInProgress => frame.IsAnimating;

    /// <summary>A question is open, or waits its turn.</summary>
    bool IsAsking => buttonYES is { Active: true } && !frame.IsClosing || waiting.Any(request => !request.InfoOnly);

    /// <summary>A handler for a question whose NO changes nothing.</summary>
    public static Action<bool> OnYes(Action act) => yes =>
    {
        if (yes) act();
    };

    /// <summary>
    /// While it is open, a request waits its turn, unless the same words are shown or waiting already. A question is refused while
    /// another has no answer yet: by its turn it might be about something that is no longer true.
    /// </summary>
    /// <param name="isNews">It opens by itself, perhaps under a tapping finger, so only its buttons close it.</param>
    public void ShowWithTitle(string title, string message, bool infoOnly, Action<bool>? handler = null, bool isNews = false)
    {
        var request = new Request(title, message, infoOnly, handler, isNews);
        if (!frame.Active) Show(request);
        else if (IsShownOrWaiting(title, message)) return;
        else if (!infoOnly && IsAsking) Log.Warning($"The question \"{title}\" is refused: another waits for its answer.");
        else waiting.Enqueue(request);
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
        if (playsTap) Sound.PlayInterfaceTapSound();
    }

    bool IsShownOrWaiting(string title, string message) => (textTitle.Text, textContents.Text) == (title, message)
        || waiting.Any(request => (request.Title, request.Message) == (title, message));

    void ShowNext(string endedClip)
    {
        if (endedClip == Window.HideClip && waiting.TryDequeue(out var request)) Show(request);
    }

    void Show(Request request)
    {
        (textTitle.Text, textContents.Text) = (request.Title, request.Message);
        (frame.OpensByItself, frame.ShadeDismisses) = (request.IsNews, !request.IsNews);
        buttonOK?.Active = request.InfoOnly;
        buttonYES?.Active = !request.InfoOnly;
        buttonNO?.Active = !request.InfoOnly;
        ShowWithDelegate(request.Handler);
    }

    sealed record Request(string Title, string Message, bool InfoOnly, Action<bool>? Handler, bool IsNews);
}
