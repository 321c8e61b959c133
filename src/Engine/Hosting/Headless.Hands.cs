namespace Vorniks.Engine;

// "Tap what you see": things are found as a player finds them, and reached through the same queue as the mouse.
partial class Headless
{
    DrawList? drawList;

    /// <summary>For the message of a failure: what the game that this thread runs has in view.</summary>
    public static string Screen =>
        $"In view, front first: {string.Join(" | ", LabelsOf(World.Current).Reverse().Select(label => label.ShownText))}";

    /// <summary>Every text that shows, from back to front.</summary>
    public IEnumerable<Label> Labels => LabelsOf(World);

    /// <summary>Whether a text that shows contains these words, in any case.</summary>
    public bool Sees(string words) => Labels.Any(label => label.ShownText.Contains(words, StringComparison.OrdinalIgnoreCase));

    /// <summary>Taps what says this text; or, for what has no words, shows this picture or bears this name.</summary>
    /// <exception cref="InvalidOperationException">There is none, or it is covered.</exception>
    public void Tap(string what) => Tap(Tappable(what));

    /// <summary>Taps one button after the other, and gives every window the time to open, also the one that is there.</summary>
    public void TapAndWait(params IEnumerable<string> buttons)
    {
        Play(seconds: .4);
        foreach (var button in buttons)
        {
            PlayUntil(() => FindTappable(button) != null, atMostSeconds: 5, $"a button \"{button}\"");
            TapAndWait(Tappable(button));
        }
    }

    public void TapAndWait(SceneObject target)
    {
        Tap(target);
        Play(seconds: .5);
    }

    /// <summary>Keeps a finger on what <see cref="Tap(string)"/> would tap.</summary>
    public void Hold(string what, double seconds)
    {
        var point = MiddleOf(Tappable(what));
        Send(InputEvent.Press(point));
        Play(seconds);
        Send(InputEvent.Release(point));
    }

    public bool CanTap(string what) => FindTappable(what) is { } found && found.FindAbove<Pressable>() is not { Interactable: false };

    /// <summary>Taps its middle, whatever lies there.</summary>
    public void Tap(SceneObject target) => Tap(MiddleOf(target));

    /// <param name="point">In world units.</param>
    public void Tap(Vector2 point) => Send(InputEvent.Press(point), InputEvent.Release(point));

    public void Drag(SceneObject from, SceneObject to) => Drag(MiddleOf(from), MiddleOf(to));

    /// <summary>A steady drag that comes to rest before it lets go. Points are in world units.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        const int moves = 10;
        Send(InputEvent.Press(from));
        for (var i = 1; i <= moves; i++) Send(InputEvent.Move(Vector2.Lerp(from, to, (float)i / moves)));
        Step(12);
        Send(InputEvent.Release(to));
    }

    public void Back() => Send(InputEvent.KeyDown(Key.Escape));
    public void Type(string text) => Send([.. text.Select(InputEvent.Typed)]);

    /// <summary>Queues the events and takes one step.</summary>
    public void Send(params ReadOnlySpan<InputEvent> events)
    {
        foreach (var input in events) World.Pointers.Queue(input);
        Step();
    }

    /// <summary>What is wrong with the texts that are active: those that are missing, and those that do not fit.</summary>
    public IEnumerable<string> TextFaults()
    {
        World.Enter();
        World.LayOut();
        foreach (var label in World.Root.FindAll<Label>().Where(label => label.IsRunning))
        {
            if (label.HasMissingText) yield return $"{label} has no text for \"{label.Key}\"";
            if (label.IsCut) yield return $"{label} has no room for \"{label.ShownText}\"";
        }
    }

    /// <summary>Draws the world without a device, so that faults in drawing show in the log.</summary>
    public void Draw() => World.Draw(drawList ??= new());

    /// <summary>Until those that the last picture has ordered are painted: a game without a window outruns the painter.</summary>
    public void AwaitLetters() => World.Instances.Find<GlyphPictures>()?.WarmUp.Painting.Wait();

    /// <summary>The ways in which these words may stand on the screen.</summary>
    protected virtual string[] WordingsOf(string words) => [words];

    SceneObject Tappable(string what) => FindTappable(what)
        ?? throw new InvalidOperationException($"Nothing to tap says \"{what}\".\n{Screen}");

    SceneObject? FindTappable(string what)
    {
        World.Enter();
        var wordings = WordingsOf(what);
        var named = World.Root.FindAll<SceneObject>()
            .Where(one => one.Name == what || one is Picture { Sprite: { } sprite } && sprite.Name == what);
        return Labels.Where(label => wordings.Contains(label.ShownText, StringComparer.OrdinalIgnoreCase))
            .Concat(named.Where(IsInView))
            .FirstOrDefault(one =>
                Pointers.PressTarget(one) is { } target && Pointers.PressTarget(World.Pointers.Pick(MiddleOf(one))) == target);
    }

    static IEnumerable<Label> LabelsOf(World world) =>
        world.Root.FindAll<Label>().Where(label => label.ShownText != "" && IsInView(label));

    static Vector2 MiddleOf(SceneObject target) =>
        target is Widget widget ? widget.WorldBounds.Centre : target.ToWorld(target.HitArea.Centre);

    static bool IsInView(SceneObject target)
    {
        if (!target.IsRunning) return false;
        var middle = MiddleOf(target);
        for (var above = target; above != null; above = above.Parent)
            if (above.Opacity <= 0 || above is Widget { Masks: true } && !above.Contains(middle)) return false;
        return Camera.View.Contains(middle);
    }
}
