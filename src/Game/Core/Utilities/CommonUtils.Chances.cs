namespace Vorniks;

partial class CommonUtils
{
    /// <summary>From 0 to 100, both included.</summary>
    public static float GetRandomChance() => GetRandomNumber(100);

    /// <summary>From 0 to <paramref name="maxValue"/>, both included.</summary>
    public static float GetRandomNumber(float maxValue) => Chance.Rules.Range(0, maxValue);

    /// <summary>Returns the index of a random option, according to the weights; 0 if all weights are 0.</summary>
    public static int GetOptionFromChances(IEnumerable<double> itemChances)
    {
        var weights = itemChances as IReadOnlyList<double> ?? [.. itemChances];
        return OptionAt(GetRandomNumber((float)weights.Sum()), weights);
    }

    /// <param name="chances">Must contain at least one object.</param>
    public static T GetObjectFromChancesInDictionary<T>(IReadOnlyDictionary<T, double> chances) =>
        chances.Keys.ElementAt(GetOptionFromChances(chances.Values));

    internal static int OptionAt(float draw, IReadOnlyList<double> weights)
    {
        var sum = 0.0;
        for (var i = 0; i < weights.Count; i++)
        {
            sum += weights[i];
            if (sum > draw) return i;
        }
        return 0;
    }
}
