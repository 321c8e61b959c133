namespace Vorniks.Engine;

/// <summary>A value at a certain time, written as <c>(.25f, 1)</c> or <c>(.25f, 1, Ease.OutBack)</c>.</summary>
/// <param name="Ease">The easing from the previous key to this one.</param>
public readonly record struct ClipKey<T>(float Time, T Value, Ease Ease = default)
{
    public static implicit operator ClipKey<T>((float Time, T Value) key) => new(key.Time, key.Value);
    public static implicit operator ClipKey<T>((float Time, T Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// <summary>Interpolates between keys. Before the first key and after the last, the value does not change.</summary>
static class ClipKeys
{
    public static float At(this ClipKey<float>[] keys, float time)
    {
        var (from, to, share) = Around(keys, time);
        return from + (to - from) * share;
    }

    public static Colour At(this ClipKey<Colour>[] keys, float time)
    {
        var (from, to, share) = Around(keys, time);
        return Colour.Lerp(from, to, Math.Clamp(share, 0, 1));
    }

    public static ClipKey<T>[] Checked<T>(this ClipKey<T>[] keys)
    {
        if (keys.Length == 0) throw new ArgumentException("A curve needs a key.");
        for (var i = 1; i < keys.Length; i++)
            if (keys[i].Time < keys[i - 1].Time)
                throw new ArgumentException($"Keys must be in order of time, but the one at {keys[i].Time} follows a later one.");
        return keys;
    }

    static (T From, T To, float Share) Around<T>(ClipKey<T>[] keys, float time)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        var from = keys[Math.Max(0, next - 1)];
        if (next == 0 || next == keys.Length) return (from.Value, from.Value, 0);
        var to = keys[next];
        return (from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}
