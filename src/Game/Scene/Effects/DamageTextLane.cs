namespace Vorniks;

/// <summary>A path on which damage texts rise. A new one pushes the older ones up, so that none covers another.</summary>
/// <param name="length">They have faded when they have risen so far.</param>
public sealed class DamageTextLane(float length)
{
    readonly List<DamageText> texts = new(16);

    /// <summary>In canvas pixels from the root of the texts.</summary>
    public Vector2 Start { get; set; }

    /// <summary>Where it moves to while the alien is in its way.</summary>
    public Vector2 Retreat { get; init; }

    /// <summary>From 0 to 1.</summary>
    public float Retreated { get; set; }

    /// <summary>How far to the side it has bent at its end, as the jets of a fountain do.</summary>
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
