using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>What all managers have in common. Derive from <see cref="Manager{T}"/>.</summary>
public abstract class Manager : Owner
{
    /// <summary>A reload of the game drops every manager that does not say so.</summary>
    protected virtual bool OutlivesReload => false;

    public static void DropAllForReload() => World.Current.Instances.DropManagers();

    protected virtual void OnDropped() { }

    internal bool DropForReload()
    {
        if (!OutlivesReload) Drop();
        return !OutlivesReload;
    }

    internal void Drop()
    {
        OnDropped();
        End();
    }
}

/// <summary>A plain manager: one for each running game, made on first use and dropped by <see cref="ResetInstance"/>.</summary>
public abstract class Manager<T> : Manager where T : Manager<T>, new()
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
        Shared.Find<T>()?.Drop();
        Shared.Set<T>(null);
    }
}
