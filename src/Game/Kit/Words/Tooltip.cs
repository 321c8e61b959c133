namespace Vorniks;

/// <summary>A few words that point at something, until the next tap or until their target scrolls away.</summary>
public sealed class Tooltip : Callout
{
    const float WidestText = 720;

    /// <summary>How far the target may move before the tooltip closes, in world units.</summary>
    const float Leeway = .3f;

    readonly Widget target;

    Tooltip(Widget target, string text)
    {
        (this.target, IgnoresPointer) = (target, true);
        var words = Add(new Paragraph { Text = text });
        words.Width = Math.Min(WidestText, words.PreferredSize().X + 1);
    }

    /// <summary>Shows a tooltip above the target, or below if there is no room above. It replaces the previous one.</summary>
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
        var place = target.Position;
        yield return Wait.NextFrame;
        yield return Wait.Until(() => Input.Pressed || Input.BackPressed || !target.ActiveInHierarchy
            || Vector2.Distance(place, target.Position) > Leeway);
        Destroy();
    }
}
