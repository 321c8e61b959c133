using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>A plain manager: one for each running game, made on first use and dropped by <see cref="ResetInstance"/>.</summary>
public abstract class Manager<T> : Owner where T : Manager<T>, new()
{
    // Shared before the derived constructor runs, so that what it calls may already ask for Instance.
    protected Manager() => Shared.Set((T)this);

    // Inlined, the caller knows its T, and the look-up is an index.
    public static T Instance
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Shared.Find<T>() ?? new T();
    }

    public static void ResetInstance()
    {
        if (Shared.Find<T>() is not { } manager) return;
        manager.OnDropped();
        manager.End();
        Shared.Set<T>(null);
    }

    protected virtual void OnDropped() { }
}
