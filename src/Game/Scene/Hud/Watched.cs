namespace Vorniks;

/// <summary>Remembers what a label shows, so that its text is made only when that changes.</summary>
struct Watched<T> where T : struct, IEquatable<T>
{
    T? last;
    int edition;

    /// <summary>True the first time, too, and after a change of language.</summary>
    public bool Changes(T value)
    {
        if (last is { } known && known.Equals(value) && edition == Texts.Edition) return false;
        (last, edition) = (value, Texts.Edition);
        return true;
    }
}
