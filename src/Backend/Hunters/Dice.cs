namespace Vorniks.Backend;

/// <summary>
/// Random numbers without a state: the same inputs always give the same result, however often and in whatever order you ask. For another
/// result, name its purpose: <c>dice.For("avatar")</c>.
/// </summary>
public readonly record struct Dice(ulong Bits)
{
    /// <summary>From 0 to 1, but never 1 itself.</summary>
    public double Share => (Bits >> 11) / (double)(1UL << 53);

    public static Dice Of(long seed, params ReadOnlySpan<long> numbers)
    {
        var dice = default(Dice).For(seed);
        foreach (var number in numbers) dice = dice.For(number);
        return dice;
    }

    // SplitMix64
    public Dice For(long number)
    {
        var bits = (Bits ^ (ulong)number * 0xd1b54a32d192ed03) + 0x9e3779b97f4a7c15;
        bits = (bits ^ bits >> 30) * 0xbf58476d1ce4e5b9;
        bits = (bits ^ bits >> 27) * 0x94d049bb133111eb;
        return new(bits ^ bits >> 31);
    }

    public Dice For(string purpose)
    {
        var dice = this;
        foreach (var letter in purpose) dice = dice.For(letter);
        return dice;
    }

    public double Between(double least, double most) => least + (most - least) * Share;

    /// <summary>Both ends are included.</summary>
    public int Between(int least, int most) => least + (int)(Share * (most - least + 1L));

    public T Pick<T>(IReadOnlyList<T> options) => options[Between(0, options.Count - 1)];
}
