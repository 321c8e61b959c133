namespace Vorniks;

public static class Growth
{
    /// <param name="initial">The value up to level 1.</param>
    /// <param name="rate">The share that each further level adds: 0.35 is 35 %.</param>
    public static double AtLevel(int level, double initial, double rate)
    {
        // Level by level: Math.Pow rounds differently, and not alike on every machine.
        var value = initial;
        for (var i = 1; i < level && double.IsFinite(value); i++) value *= 1 + rate;
        return value;
    }
}
