namespace Vorniks;

public static class Growth
{
    /// <param name="initial">The value up to level 1.</param>
    /// <param name="rate">The fraction that each further level adds: 0.35 is 35 %.</param>
    public static double AtLevel(int level, double initial, double rate)
    {
        // Multiplied level by level, because Math.Pow rounds differently, and not the same on every machine.
        var value = initial;
        for (var i = 1; i < level && double.IsFinite(value); i++) value *= 1 + rate;
        return value;
    }
}
