namespace Vorniks;

/// <summary>A path on which damage texts rise. A new text pushes the older ones up, so that they do not cover each other.</summary>
/// <param name="length">The height at which a text has faded out.</param>
public sealed class DamageTextLane(float length)
{
    readonly List<DamageText> texts = new(16);

    /// <summary>In canvas pixels from the root of the texts.</summary>
    public Vector2 Start { get; set; }

    /// <summary>How far the lane moves away while the alien is in its way.</summary>
    public Vector2 Retreat { get; init; }

    /// <summary>How much of <see cref="Retreat"/> the lane has moved, from 0 to 1.</summary>
    public float Retreated { get; set; }

    /// <summary>How far the end of the lane is bent to the side, like the jet of a fountain.</summary>
    public float Lean { get; init; }

    public float Length => length;

    public Vector2 PointAt(float risen) =>
        Start + Retreat * Retreated + new Vector2(Lean * risen * risen / (length * length), risen);

    public void Add(DamageText text) => texts.Add(text);

    public void Remove(DamageText text) => texts.Remove(text);

    public void Move(float seconds)
    {
        var floor = float.NegativeInfinity;
        for (var i = texts.Count - 1; i >= 0; i--)
        {
            var text = texts[i];
            text.Float(seconds, floor + text.Height / 2);
            floor = text.Risen + text.Height / 2;
        }
    }
}
