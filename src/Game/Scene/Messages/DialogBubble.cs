namespace Vorniks;

/// <summary>The minion's speech bubble. In the start tutorial, tapping it away brings the next step.</summary>
public sealed class DialogBubble : Component
{
    /// <summary>Seconds for which the text after the first fight cannot be dismissed, because many players are still tapping.</summary>
    const float StayAfterFight = 1.6f;

    public Label bubbleText = null!;
    public bool animationInProgress;

    Label tapHint = null!;
    ClipPlayer animator = null!;
    float timer;
    bool longerDisplay;

    static Tutorial? RunningTutorial => Game.startGameTutorial is { TutorialInProgress: true } tutorial ? tutorial : null;
    static string? TutorialStep => RunningTutorial?.GetCurrentTutorialMessage();

    bool IsHeld => TutorialStep == "TUTORIAL_3" && timer < StayAfterFight;

    public void SetBubbleText(string text) => bubbleText.Text = text;

    public void ShowBubble(bool animate, bool longerDisplay)
    {
        (Object.Active, tapHint.Active) = (true, RunningTutorial != null);
        timer = 0;
        animationInProgress = true;
        this.longerDisplay = longerDisplay;
        tapHint.Opacity = IsHeld ? 0 : 1;
        if (animate) animator.Play(Window.ShowClip);
        else animator.SetToEnd(Window.ShowClip);
    }

    public void HideBubble()
    {
        if (animationInProgress || IsHeld) return;
        animator.Play(Window.HideClip);
        animationInProgress = true;
    }

    public void ManualUpdate(float delta)
    {
        if (!Object.Active) return;

        // Until the minion may speak, the bubble waits invisibly.
        var maySpeak = Scene.MayMinionSpeak;
        Widget.Opacity = maySpeak ? 1 : 0;
        if (!maySpeak) return;
        timer += delta;
        tapHint.Opacity = IsHeld ? 0 : 1;
        if (RunningTutorial != null || timer <= Game.minionMessageDuration * (longerDisplay ? 2 : 1)) return;
        HideBubble();
        timer = 0;
    }

    protected override void OnCreated()
    {
        Observe("tutorialAdvanced", TutorialAdvanced);
        // When the language changes, a text of the start tutorial is translated on the spot, and any other text is dropped.
        Observe("localeChanged", () => Object.Active &= RunningTutorial != null);
    }

    void TutorialAdvanced()
    {
        // If the player has just filled in the name form, the scene is still paused, and the bubble would appear with its old text. The
        // scene shows it as soon as it runs again.
        if (Scene.GameplayPaused) return;
        if (TutorialStep is not (null or Tutorial.ShowMonster)) ShowBubble(animate: true, longerDisplay: false);
    }

    void AnimationComplete(string clip)
    {
        if (clip == Window.HideClip)
        {
            Object.Active = false;
            RunningTutorial?.AdvanceTutorial();
            if (TutorialStep == Tutorial.ShowMonster) Game.currentLevel?.LoadCurrentMonster();
        }
        animationInProgress = false;
    }

    // The pivot is the tip of the bubble's tail: it stays next to the minion, and the bubble grows out of it.
    [Template("Hud/DialogBubble")]
    static Widget Layout(DialogBubble bubble)
    {
        var speech = new SpeechBubble { Anchor = Anchor.BottomLeft, Label = { Style = Theme.DarkBody with { Size = Theme.Message.Size } } };
        bubble.bubbleText = speech.Label;
        bubble.tapHint = speech.Add(new Label(Theme.DarkHeading with { Size = Theme.SmallLabel.Size }, "TAP_TO_CONTINUE"));
        var root = new Widget
        {
            Anchor = Anchor.Centre, Width = 610, Height = 520, Pivot = new(.09f, 0), IgnoresPointer = true, Children = [speech],
        };
        bubble.animator = root.AddComponent(new ClipPlayer(
            new Clip(Window.ShowClip, .25f) { Curves = [Animate.Scale(root, (0, 0), (.25f, 1, Ease.OutBack))] },
            new Clip(Window.HideClip, .12f) { Curves = [Animate.Scale(root, (0, 1), (.12f, 0, Ease.InQuad))] })
        {
            Completed = bubble.AnimationComplete,
        });
        return root;
    }
}
