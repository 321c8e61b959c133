/*
 * Holds an int as a key and the number XORed with that key. Reading goes through Get, directly or
 * by the implicit conversion, and every operator unmasks both sides first. The fields are
 * readonly, so a counter changes only by replacing the whole struct, which keeps key and masked
 * value matched.
 */
namespace Vorniks;

/// <summary>
/// A counter that is stored XORed with a random key, so that memory editors cannot find it. Compare with ==: <see cref="Equals"/> also
/// compares the keys.
/// </summary>
public readonly struct ProtectedInt
{
    readonly int masked;
    readonly int key;

    public ProtectedInt(int plain)
    {
        // Keeps only the low 32 bits of the 64-bit random number, the width of the value to mask.
        key = (int)Masks.Next();
        masked = plain ^ key;
    }

    /// <summary>
    /// XOR with the same key twice cancels out: 5 with key 12 is stored as 9, and 9 ^ 12 gives 5
    /// again.
    /// </summary>
    public int Get() => masked ^ key;

    public static implicit operator int(ProtectedInt number) => number.Get();
    public static implicit operator ProtectedInt(int plain) => new(plain);
    public static ProtectedInt operator +(ProtectedInt a, ProtectedInt b) => a.Get() + b.Get();
    public static ProtectedInt operator -(ProtectedInt a, ProtectedInt b) => a.Get() - b.Get();
    public static bool operator ==(ProtectedInt a, ProtectedInt b) => a.Get() == b.Get();
    public static bool operator !=(ProtectedInt a, ProtectedInt b) => a.Get() != b.Get();
    public static bool operator <(ProtectedInt a, ProtectedInt b) => a.Get() < b.Get();
    public static bool operator >(ProtectedInt a, ProtectedInt b) => a.Get() > b.Get();
    public static bool operator <=(ProtectedInt a, ProtectedInt b) => a.Get() <= b.Get();
    public static bool operator >=(ProtectedInt a, ProtectedInt b) => a.Get() >= b.Get();

    public override bool Equals(object? obj) => obj is ProtectedInt other && (masked, key) == (other.masked, other.key);
    public override int GetHashCode() => HashCode.Combine(masked, key);
    public override string ToString() => Get().ToString();
}
