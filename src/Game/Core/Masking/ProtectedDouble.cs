/*
 * Holds a double as two longs, a key and the amount's bits XORed with that key. The constructor
 * draws the key from Masks, Get undoes the XOR, and the operators work on what Get returns. A sum
 * or difference passes through the implicit conversion back, so the result carries a new key of
 * its own.
 */
namespace Vorniks;

/// <summary>
/// An amount that is stored XORed with a random key, so that memory editors cannot find it. Compare with ==: <see cref="Equals"/> also
/// compares the keys.
/// </summary>
public readonly struct ProtectedDouble
{
    readonly long masked;
    readonly long key;

    public ProtectedDouble(double plain)
    {
        key = Masks.Next();
        // XOR needs an integer, so the 64 bits of the double are reinterpreted as a long, which
        // loses no precision.
        masked = BitConverter.DoubleToInt64Bits(plain) ^ key;
    }

    public double Get() => BitConverter.Int64BitsToDouble(masked ^ key);

    public static implicit operator double(ProtectedDouble number) => number.Get();
    public static implicit operator ProtectedDouble(double plain) => new(plain);
    public static ProtectedDouble operator +(ProtectedDouble a, ProtectedDouble b) => a.Get() + b.Get();
    public static ProtectedDouble operator -(ProtectedDouble a, ProtectedDouble b) => a.Get() - b.Get();
    /// <summary>
    /// Follows the rules for plain doubles: NaN is unequal even to itself, and 0.0 equals -0.0.
    /// </summary>
    public static bool operator ==(ProtectedDouble a, ProtectedDouble b) => a.Get() == b.Get();
    public static bool operator !=(ProtectedDouble a, ProtectedDouble b) => a.Get() != b.Get();
    public static bool operator <(ProtectedDouble a, ProtectedDouble b) => a.Get() < b.Get();
    public static bool operator >(ProtectedDouble a, ProtectedDouble b) => a.Get() > b.Get();
    public static bool operator <=(ProtectedDouble a, ProtectedDouble b) => a.Get() <= b.Get();
    public static bool operator >=(ProtectedDouble a, ProtectedDouble b) => a.Get() >= b.Get();

    public override bool Equals(object? obj) => obj is ProtectedDouble other && (masked, key) == (other.masked, other.key);
    public override int GetHashCode() => HashCode.Combine(masked, key);
    public override string ToString() => Get().ToString();
}
