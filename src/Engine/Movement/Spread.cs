namespace Vorniks.Engine;

/// <summary>A random number for each particle, written as <c>(200, 400)</c>, or the same number for all, written as <c>300</c>.</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);
    public static implicit operator Spread((float Min, float Max) range) => new(range.Min, range.Max);

    internal float Draw() => Min == Max ? Min : Chance.Looks.Range(Min, Max);
}
