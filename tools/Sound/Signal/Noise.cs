namespace Vorniks.Tools.Sound;

/// <summary>Xorshift: the same seed gives the same sound in every run.</summary>
sealed class Noise(uint state)
{
    /// <summary>FNV-1a, made odd because a seed of 0 would stay 0.</summary>
    public static uint SeedOf(string name) => name.Aggregate(2166136261, (hash, letter) => (hash ^ letter) * 16777619) | 1;

    /// <summary>From -1 to 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / 2147483648.0 - 1;
    }
}
