namespace Vorniks;

/// <summary>Remembers the value that a label shows, so that its text is created only when the value changes.</summary>
struct Watched<T> where T : struct, IEquatable<T>
{
    T? last;
    int edition;

    /// <summary>True if the value is new. Also true for the first value, and after a change of language.</summary>
    public bool Changes(T value)
    {
        if (last is { } known && known.Equals(value) && edition == Texts.Edition) return false;
        (last, edition) = (value, Texts.Edition);
        return true;
    }
}
