namespace Vorniks;

/// <summary>A few words that point at something, until the next tap or until it is scrolled away.</summary>
public sealed class Tooltip : Callout
{
    const float WidestText = 720;

    /// <summary>In world units. A target that is just popping up may still settle.</summary>
    const float FarthestMove = .2f;

    readonly Widget target;

    Tooltip(Widget target, string text)
    {
        (this.target, IgnoresPointer) = (target, true);
        var words = Add(new Paragraph { Text = text });
        words.Width = Math.Min(WidestText, words.PreferredSize().X + 1);
    }

    /// <summary>Above the target, or below where there is no room. It takes the place of the one before.</summary>
    public static Tooltip Show(Widget target, string text)
    {
        var canvas = target.FindAbove<Canvas>() ?? throw new ArgumentException($"{target} is on no canvas.");
        Shared.Find<Tooltip>()?.Destroy();
        var tooltip = Shared.Set(canvas.Add(new Tooltip(target, text)));
        tooltip.PointAt(target.WorldBounds);
        return tooltip;
    }

    protected override void OnCreated() => StartRoutine(StayUntilTheNextTap());

    IEnumerator<Wait> StayUntilTheNextTap()
    {
        yield return Wait.NextFrame;
        var place = target.Position;
        yield return Wait.Until(() => Input.Pressed || Input.BackPressed || !target.ActiveInHierarchy
            || Vector2.Distance(target.Position, place) > FarthestMove);
        Destroy();
    }
}
