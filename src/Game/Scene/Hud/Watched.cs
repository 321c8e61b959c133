namespace Vorniks;

/// <summary>Remembers what a label shows, so that its text is made only when that changes.</summary>
struct Watched<T> where T : struct, IEquatable<T>
{
    T? last;

    /// <summary>True the first time, too.</summary>
    public bool Changes(T value)
    {
        if (last is { } known && known.Equals(value)) return false;
        last = value;
        return true;
    }
}
