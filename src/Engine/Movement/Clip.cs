namespace Vorniks.Engine;

/// <summary>
/// A named animation for a <see cref="ClipPlayer"/>, written in a layout:
/// <code>
/// new Clip("show_animation", .25f)
/// {
///     Curves = [Animate.Scale(panel, (0, .7f), (.25f, 1, Ease.OutBack)), Animate.Opacity(panel, (0, 0), (.1f, 1))],
///     Events = [(.1f, window.OnHit)],
/// }
/// </code>
/// Properties without a curve stay as the previous clip has left them.
/// </summary>
public sealed class Clip(string name, float seconds)
{
    public string Name => name;
    public float Length => seconds;

    /// <summary>If true, the clip starts over at its end, and never completes.</summary>
    public bool Loops
    {
        get;
        init => field = value && seconds <= 0 ? throw new ArgumentException($"The clip \"{name}\" cannot loop: it has no length.") : value;
    }

    public ClipCurve[] Curves { get; init; } = [];

    /// <summary>Each event is called once per round, however large the steps are.</summary>
    public (float Time, Action Call)[] Events
    {
        get;
        init => field = value.Any(entry => entry.Time > seconds)
            ? throw new ArgumentException($"The clip \"{name}\" has an event after its end.")
            : [.. value.OrderBy(entry => entry.Time)];
    } = [];
}
