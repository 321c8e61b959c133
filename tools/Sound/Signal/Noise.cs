namespace Vorniks.Tools.Sound;

/// <summary>A random generator (xorshift): the same seed gives the same sound in every run.</summary>
sealed class Noise(uint state)
{
    /// <summary>The FNV-1a hash of the name. It is made odd, because the generator could never leave the state 0.</summary>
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
