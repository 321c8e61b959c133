namespace Vorniks;

/// <summary>The hand that shows where to tap, with a few words beside it. The screens decide where it points.</summary>
public sealed partial class Pointer : Component
{
    const string IdleClip = "idle", TemporaryClip = "show_temporary";

    public int tutorialStep;
    public string? currentMessageId;

    Widget figure = null!, messageBubble = null!, speech = null!;
    Label messageText = null!;
    ClipPlayer animator = null!;
    string? words;
    bool isBrief;

    /// <summary>The tutorial that the hand belongs to. Setting it starts the tutorial at its first step.</summary>
    public string? tutorialName { get; set => (field, tutorialStep) = (value, 0); }

    public bool Visible => Object.ActiveInHierarchy;

    /// <summary>True if the screen shows the words in a line of its own, instead of the bubble. Set it after showing the hand.</summary>
    public bool IsSilent { get => !messageBubble.Active; set => messageBubble.Active = !value; }

    /// <summary>The fingertip, in world coordinates.</summary>
    public Vector2 Tip => Object.Position;

    /// <param name="stopAnimation">True keeps the hand still, for callers that move it with a tween.</param>
    public void ShowWithMessage(string? messageId, bool stopAnimation)
    {
        Show(messageId);
        Rest(stopAnimation);
        currentMessageId = messageId;
    }

    public void ShowWithMessage(string? messageId, object param1)
    {
        Show(messageId);
        if (messageBubble.Active) messageText.Bind(messageId!, param1);
        Rest(stopAnimation: false);
    }

    /// <summary>Shows the hand for a few seconds, and then completes the tutorial in <see cref="tutorialName"/>.</summary>
    public void ShowTemporaryWithMessage(string? messageId)
    {
        Show(messageId);
        isBrief = true;
        animator.Play(TemporaryClip);
    }

    public void Hide()
    {
        Object.CancelTweens();
        Object.Active = false;
    }

    /// <summary>
    /// Places the fingertip. Hand and bubble turn towards the middle of the screen, where there is room for them. To point at something on
    /// the screen, use <see cref="PointAt"/>.
    /// </summary>
    /// <param name="fromBelow">True if the hint is about something above the target, which the hand must not cover.</param>
    public void SetPosition(Vector2 position, bool fromBelow = false)
    {
        Object.Scale = new(position.X > 0 ? -1 : 1, fromBelow || position.Y > 0 ? -1 : 1);
        Object.Position = position;
        target = null;
        figure.Active = true;
        PutWords(new(0, AboveHand), UsualRoom);
    }

    protected override void OnFrame(float seconds)
    {
        // While the hand is hidden, a brief hint is paused, so that the player still sees it for its full time.
        animator.IsPaused = target.IsAlive() && GivesWayToScrolling(target);
        if (animator.IsPaused)
        {
            (figure.Active, framesInPlace) = (false, 1);
            return;
        }
        if (target.IsAlive()) Follow(target);
        if (tutorialName == null || isBrief || Simulation.IsOn) return;
        Tutorials.NotePointing(tutorialName, words, seconds);
        if (Tutorials.IsResting(tutorialName)) Hide();
    }

    void Show(string? messageId)
    {
        Object.Active = true;
        figure.Opacity = 1;
        words = messageId;
        isBrief = false;
        framesInPlace = 0;
        Object.SetAsLastSibling();
        messageBubble.Active = !string.IsNullOrEmpty(messageId);
        if (messageBubble.Active) messageText.Key = messageId;
        figure.Pop(from: .2f);
    }

    void Rest(bool stopAnimation)
    {
        Object.CancelTweens();
        animator.Speed = stopAnimation ? 0 : 1;
        if (!stopAnimation) animator.Play(IdleClip);
    }

    void AnimationComplete(string animName)
    {
        if (animName != TemporaryClip) return;
        if (tutorialName != null) Lesson.Complete(tutorialName);
        Hide();
    }
}
