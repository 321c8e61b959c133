namespace Vorniks.Balance;

/// <summary>One figure of the balance, as measured with each seed, and the range in which its median should lie.</summary>
sealed record Goal(int Number, string What, double Least, double Most, Func<double, string> Text, double[] Values)
{
    /// <summary>The goals after this one are wishes.</summary>
    public const int LastBinding = 7;

    public double[] Values { get; } = [.. Values.Order()];
    public double Median => Values[Values.Length / 2];

    /// <summary>Judged as it is shown, so that "10 %" does not miss "at least 10 %".</summary>
    public bool IsMet => (Median >= Least && Median <= Most) || Text(Median) == Text(Least) || Text(Median) == Text(Most);

    public string Wanted => Least == Most ? Text(Most)
        : Least == 0 ? $"at most {Text(Most)}"
        : double.IsInfinity(Most) ? $"at least {Text(Least)}"
        : $"{Text(Least)} to {Text(Most)}";
}
