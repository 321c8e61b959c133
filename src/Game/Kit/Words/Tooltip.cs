namespace Vorniks;

/// <summary>A few words that point at something, until the next tap.</summary>
public sealed class Tooltip : Widget
{
    const float WidestText = 720;
    const float Distance = 34;

    readonly Widget target;

    Tooltip(Widget target, string text, Canvas canvas)
    {
        (this.target, Floats, IgnoresPointer, Anchor) = (target, true, true, Anchor.Centre);
        (Background, Padding) = ("ui/tooltip", (32, 24));
        var words = Add(new Paragraph { Text = text });
        words.Width = Math.Min(WidestText, words.PreferredSize().X + 1);

        var size = PreferredSize();
        var around = Rect.Between(canvas.ToLocal(target.WorldBounds.Min), canvas.ToLocal(target.WorldBounds.Max));
        var room = canvas.Bounds.Inside(Theme.Gap);
        var side = around.Top + Distance + size.Y <= room.Top ? 1 : -1;
        var x = Math.Clamp(around.Centre.X, room.X + size.X / 2, room.Right - size.X / 2);
        Offset = new(x, around.Centre.Y + side * (around.Height / 2 + Distance + size.Y / 2));
        var tip = Math.Clamp(around.Centre.X - x, Math.Min(0, 48 - size.X / 2), Math.Max(0, size.X / 2 - 48));
        Add(new Picture("ui/tooltip_arrow") { Floats = true, Offset = new(tip, -side * (size.Y / 2 + 12)), Scale = new(1, side) });
    }

    /// <summary>Above the target, or below where there is no room. It takes the place of the one before.</summary>
    public static Tooltip Show(Widget target, string text)
    {
        var canvas = target.FindAbove<Canvas>() ?? throw new ArgumentException($"{target} is on no canvas.");
        Shared.Find<Tooltip>()?.Destroy();
        return Shared.Set(canvas.Add(new Tooltip(target, text, canvas)));
    }

    protected override void OnCreated() => StartRoutine(StayUntilTheNextTap());

    protected override void OnEnabled() => this.Pop(from: .7f);

    IEnumerator<Wait> StayUntilTheNextTap()
    {
        yield return Wait.NextFrame;
        yield return Wait.Until(() => Input.Pressed || Input.BackPressed || !target.ActiveInHierarchy);
        Destroy();
    }
}
