namespace Vorniks.Engine;

/// <summary>Seeded random numbers. Rules and looks use separate generators, so that a new spark cannot change a fight.</summary>
public sealed class Chance(int seed)
{
    readonly Random random = new(seed);

    public static Chance Rules => World.Current.RulesChance;
    public static Chance Looks => World.Current.LooksChance;

    /// <summary>From 0 to 1, both included.</summary>
    public float Value => random.Next((1 << 24) + 1) / (float)(1 << 24);

    /// <summary>The upper end is excluded. An empty range returns its lower end.</summary>
    public int Range(int min, int maxExclusive) => maxExclusive <= min ? min : random.Next(min, maxExclusive);

    /// <summary>Both ends are included.</summary>
    public float Range(float min, float max) => min + (max - min) * Value;

    public T Pick<T>(IReadOnlyList<T> options) => options[Range(0, options.Count)];
}
