namespace Vorniks;

public static class Growth
{
    /// <param name="initial">The value at level 1 and below.</param>
    /// <param name="rate">The fraction that each further level adds: 0.35 is 35 %.</param>
    public static double AtLevel(int level, double initial, double rate)
    {
        // Multiplied level by level, because Math.Pow may give slightly different results on different machines.
        var value = initial;
        for (var i = 1; i < level && double.IsFinite(value); i++) value *= 1 + rate;
        return value;
    }
}
