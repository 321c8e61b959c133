using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>
/// Holds one instance of each type. Each has a fixed array index, so that it is found fast: the rules ask for their managers millions of
/// times.
/// </summary>
sealed class InstanceTable : IDisposable
{
    static readonly StrongBox<int> places = new();

    (object? Instance, Owner? Owner)[] entries = new (object?, Owner?)[128];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public T? Find<T>() where T : class
    {
        var place = Place<T>.Index;
        if (place >= entries.Length) return null;
        var (instance, owner) = entries[place];
        return owner is { HasEnded: true } ? null : Unsafe.As<T>(instance);
    }

    public T? Set<T>(T? instance) where T : class
    {
        if (Place<T>.Index >= entries.Length) Array.Resize(ref entries, Place<T>.Index * 2);
        entries[Place<T>.Index] = (instance, instance as Owner);
        return instance;
    }

    public void DropManagers()
    {
        for (var place = 0; place < entries.Length; place++)
            if (entries[place].Owner is Manager manager && manager.DropForReload()) entries[place] = default;
    }

    public void Dispose()
    {
        // The claim on the player's folder is released last, when nobody writes there any more.
        var disposables = entries.Select(entry => entry.Instance).OfType<IDisposable>().Distinct().OrderBy(one => one is FolderClaim);
        foreach (var instance in disposables.ToArray()) instance.Dispose();
    }

    static class Place<T>
    {
        public static readonly int Index = Interlocked.Increment(ref places.Value);
    }
}
