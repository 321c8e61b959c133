namespace Vorniks.Engine;

// Plays the game as a player does: finds objects by what the screen shows, and sends taps through the same queue as the mouse.
partial class Headless
{
    DrawList? drawList;

    /// <summary>Describes what the player would see now in this thread's game, for error messages.</summary>
    public static string Screen =>
        $"In view, front first: {string.Join(" | ", LabelsOf(World.Current).Reverse().Select(label => label.ShownText))}";

    /// <summary>All visible labels, from back to front.</summary>
    public IEnumerable<Label> Labels => LabelsOf(World);

    /// <summary>Whether any visible label contains these words, ignoring case.</summary>
    public bool Sees(string words) => Labels.Any(label => label.ShownText.Contains(words, StringComparison.OrdinalIgnoreCase));

    /// <summary>Taps the label with this text or, if there is none, the object with this name or picture.</summary>
    /// <exception cref="InvalidOperationException">There is no such object, or it is covered.</exception>
    public void Tap(string what) => Tap(Tappable(what));

    /// <summary>
    /// Taps one button after another. Waits for each window to finish opening, including the one that is already on the screen.
    /// </summary>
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

    /// <summary>Holds a finger down on the object that <see cref="Tap(string)"/> would tap.</summary>
    public void Hold(string what, double seconds)
    {
        var point = MiddleOf(Tappable(what));
        Send(InputEvent.Press(point));
        Play(seconds);
        Send(InputEvent.Release(point));
    }

    public bool CanTap(string what) => FindTappable(what) is { } found && found.FindAbove<Pressable>() is not { Interactable: false };

    /// <summary>Taps the middle of the object, even if something covers it.</summary>
    public void Tap(SceneObject target) => Tap(MiddleOf(target));

    /// <param name="point">In world units.</param>
    public void Tap(Vector2 point) => Send(InputEvent.Press(point), InputEvent.Release(point));

    public void Drag(SceneObject from, SceneObject to) => Drag(MiddleOf(from), MiddleOf(to));

    /// <summary>Drags at a steady speed, and stops before letting go. Points are in world units.</summary>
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

    /// <summary>Describes the faults of all active labels: missing texts, and texts that do not fit.</summary>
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

    /// <summary>Waits until the glyphs of the last picture are painted: without a window, the game runs ahead of the painter.</summary>
    public void AwaitLetters() => World.Instances.Find<GlyphPictures>()?.WarmUp.Painting.Wait();

    /// <summary>The forms in which these words may appear on the screen, such as translations.</summary>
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
