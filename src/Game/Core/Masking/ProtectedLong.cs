/*
 * Holds a long as a key and the number XORed with that key, both 64 bits wide. Values enter
 * through the constructor or the implicit conversion, which calls it, and leave through Get.
 * Addition and subtraction unmask, calculate and mask the result under a new key.
 */
namespace Vorniks;

/// <summary>
/// A large counter that is stored XORed with a random key, so that memory editors cannot find it. Compare with ==: <see cref="Equals"/>
/// also compares the keys.
/// </summary>
public readonly struct ProtectedLong
{
    readonly long masked;
    readonly long key;

    public ProtectedLong(long plain)
    {
        key = Masks.Next();
        masked = plain ^ key;
    }

    public long Get() => masked ^ key;

    /// <summary>
    /// Multiplication and division have no operator here, so they run on plain longs through this
    /// conversion; the result is masked again only when stored in a ProtectedLong.
    /// </summary>
    public static implicit operator long(ProtectedLong number) => number.Get();
    public static implicit operator ProtectedLong(long plain) => new(plain);
    public static ProtectedLong operator +(ProtectedLong a, ProtectedLong b) => a.Get() + b.Get();
    public static ProtectedLong operator -(ProtectedLong a, ProtectedLong b) => a.Get() - b.Get();
    public static bool operator ==(ProtectedLong a, ProtectedLong b) => a.Get() == b.Get();
    public static bool operator !=(ProtectedLong a, ProtectedLong b) => a.Get() != b.Get();
    public static bool operator <(ProtectedLong a, ProtectedLong b) => a.Get() < b.Get();
    public static bool operator >(ProtectedLong a, ProtectedLong b) => a.Get() > b.Get();
    public static bool operator <=(ProtectedLong a, ProtectedLong b) => a.Get() <= b.Get();
    public static bool operator >=(ProtectedLong a, ProtectedLong b) => a.Get() >= b.Get();

    public override bool Equals(object? obj) => obj is ProtectedLong other && (masked, key) == (other.masked, other.key);
    /// <summary>
    /// Copies of one value share a hash, but equal numbers masked separately usually do not, so a
    /// dictionary lookup finds only copies of the key.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(masked, key);
    public override string ToString() => Get().ToString();
}
