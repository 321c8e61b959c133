namespace Vorniks;

/// <summary>
/// A panel with a title and a close button, over a shade that keeps taps from the game. The window springs open whenever it is shown. It is
/// as high as its content; if that includes a list, make the window <see cref="Tall"/>.
/// </summary>
public class Window : Widget
{
    public const string ShowClip = "show_animation";
    public const string HideClip = "hide_animation";
    const float TitleHeight = 140, SecondsToNotice = 2;

    TapGuard guard;

    public Window(string? titleKey = null)
    {
        Shade = Add(new Block(Theme.Shade) { Name = "Shade", Clicked = _ => OnShadeTapped() });
        Title = new Label(Theme.Title, titleKey) { Upper = true, Margin = (120, 0, 120, 10) };
        CloseButton = new IconButton("hud/close", Hue.Red, 124) { Anchor = Anchor.TopRight, Offset = new(14, 18), Pressed = Dismiss };
        Body = new Panel { Gap = 28, Margin = (16, 40, 16, 0), Padding = (42, TitleHeight, 42, 44) };
        var bar = new Widget("Title") { Background = Theme.TitleBar, Anchor = Anchor.AcrossTop, Height = TitleHeight, Children = [Title] };
        Panel = Add(new Widget("Panel") { Anchor = Anchor.Centre, Width = Theme.DialogWidth, Children = [Body, bar, CloseButton] });
        Animator = AddComponent(new ClipPlayer(Opening(Shade), Closing(Shade)) { Default = ShowClip, Completed = Complete });
    }

    public Block Shade { get; }

    /// <summary>Everything except the shade.</summary>
    public Widget Panel { get; }
    public Label Title { get; }
    public IconButton CloseButton { get; }

    /// <summary>The column that holds the <see cref="Content"/>.</summary>
    public Column Body { get; }
    public ClipPlayer Animator { get; }

    /// <summary>The parts of the window, from top to bottom.</summary>
    public IReadOnlyList<SceneObject> Content
    {
        init
        {
            foreach (var part in value) Body.Add(part);
        }
    }

    /// <summary>True makes the window nearly as large as the screen. One part of the content should then grow.</summary>
    public bool Tall
    {
        set => (Panel.Width, Panel.Height) = value ? (Theme.ScreenWidth, Theme.ScreenHeight) : (Theme.DialogWidth, (float?)null);
    }

    /// <summary>
    /// Called when the player uses the close button, the shade or the back key, but never while a clip is playing. Without a handler, the
    /// window hides itself.
    /// </summary>
    public Action? Dismissed { get; set; }

    /// <summary>Whether a tap on the shade dismisses the window. Switch this off if a stray tap would lose something.</summary>
    public bool ShadeDismisses { get; set; } = true;

    /// <summary>
    /// True for a window that opens by itself, over a fight. Taps that were meant for the monster or a button below must not press anything
    /// in the window, so it ignores them until the player has paused or has had the time to notice it.
    /// </summary>
    public bool OpensByItself
    {
        get;
        // Also set here, not only in Show: a window that is created for a single use opens without a call to Show.
        set => field = Panel.IgnoresPointer = value;
    }

    /// <summary>Called with the name of the clip that has ended. After <see cref="HideClip"/>, the window is no longer active.</summary>
    public Action<string>? AnimationComplete { get; set; }

    public bool IsAnimating => Animator.IsPlaying;

    public bool IsClosing => IsAnimating && Animator.Current == HideClip;

    /// <summary>Opens the window in front of its siblings.</summary>
    public void Show()
    {
        Active = true;
        Body.IgnoresPointer = false;
        Panel.IgnoresPointer = OpensByItself;
        guard = default;
        SetAsLastSibling();
        Animator.Play(ShowClip);
    }

    /// <summary>Closes the window. Its content ignores taps from now on, so a double tap buys only once.</summary>
    public void Hide()
    {
        if (!Active || IsClosing) return;
        Body.IgnoresPointer = true;
        Animator.Play(HideClip);
    }

    /// <summary>Has the same effect as the back key.</summary>
    public void Dismiss()
    {
        if (IsAnimating) return;
        if (Dismissed != null) Dismissed();
        else Hide();
    }

    protected override void OnFrame(float seconds)
    {
        if (Panel.IgnoresPointer) Panel.IgnoresPointer = guard.Holds(seconds, SecondsToNotice);
        // Only the window in front reacts to the key.
        if (Input.BackPressed && Input.ObjectAt(Position)?.IsWithin(this) == true && Input.TakeBack()) Dismiss();
    }

    void OnShadeTapped()
    {
        if (ShadeDismisses && !Panel.IgnoresPointer) Dismiss();
    }

    void Complete(string clip)
    {
        Body.IgnoresPointer = false;
        if (clip == HideClip) Active = false;
        AnimationComplete?.Invoke(clip);
    }

    Clip Opening(Widget shade) => new(ShowClip, .26f)
    {
        Curves =
        [
            Animate.Opacity(shade, (0, 0), (.14f, 1)),
            Animate.Opacity(Panel, (0, 0), (.07f, 1)),
            // The width reaches its full size a moment before the height, as if the window were soft.
            Animate.ScaleX(Panel, (0, .72f), (.21f, 1, Ease.OutBack)),
            Animate.ScaleY(Panel, (0, .6f), (.26f, 1, Ease.OutBack)),
        ],
    };

    Clip Closing(Widget shade) => new(HideClip, .15f)
    {
        Curves =
        [
            Animate.Opacity(shade, (0, 1), (.15f, 0)),
            Animate.Opacity(Panel, (.07f, 1), (.15f, 0)),
            Animate.Scale(Panel, (0, 1), (.15f, .75f, Ease.InBack)),
        ],
    };
}
