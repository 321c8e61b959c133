namespace Vorniks;

/// <summary>The hand that shows where to tap, with a few words beside it. The screens decide where it stands.</summary>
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

    /// <summary>Naming a tutorial begins it at its first step.</summary>
    public string? tutorialName { get; set => (field, tutorialStep) = (value, 0); }

    public bool Visible => Object.ActiveInHierarchy;

    /// <summary>The page says the words, in a line of its own. After showing it.</summary>
    public bool IsSilent { get => !messageBubble.Active; set => messageBubble.Active = !value; }

    /// <summary>Where the finger is, in the world.</summary>
    public Vector2 Tip => Object.Position;

    /// <param name="stopAnimation">The hand keeps still, for one who moves it by a tween.</param>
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

    /// <summary>After a few seconds the hand goes away and completes the tutorial that it is named after.</summary>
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
    /// Hand and bubble turn towards the middle of the screen, where there is room for them. At a thing on the screen, use
    /// <see cref="PointAt"/>.
    /// </summary>
    /// <param name="fromBelow">For a target above which lies what the hint is about.</param>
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
        // What nobody sees teaches nothing: a brief hint is given its time afterwards.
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
