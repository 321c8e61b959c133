namespace Vorniks.Balance;

/// <summary>
/// One measured figure of the game's balance: its values, one for each random seed, and the range in which their median should be.
/// </summary>
sealed record Goal(int Number, string What, double Least, double Most, Func<double, string> Text, double[] Values)
{
    /// <summary>Goals with a higher number are wishes: the program reports success even if they are missed.</summary>
    public const int LastBinding = 7;

    public double[] Values { get; } = [.. Values.Order()];
    public double Median => Values[Values.Length / 2];

    /// <summary>
    /// Also true if the median equals a limit once both are rounded for display, so that "10 %" never misses "at least 10 %".
    /// </summary>
    public bool IsMet => (Median >= Least && Median <= Most) || Text(Median) == Text(Least) || Text(Median) == Text(Most);

    public string Wanted => Least == Most ? Text(Most)
        : Least == 0 ? $"at most {Text(Most)}"
        : double.IsInfinity(Most) ? $"at least {Text(Least)}"
        : $"{Text(Least)} to {Text(Most)}";
}
