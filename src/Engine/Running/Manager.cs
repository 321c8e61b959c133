using System.Runtime.CompilerServices;

namespace Vorniks.Engine;

/// <summary>The base class of all managers. Derive from <see cref="Manager{T}"/>.</summary>
public abstract class Manager : Owner
{
    /// <summary>True if this manager is kept when the game is reloaded.</summary>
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

/// <summary>A manager outside the scene. Each running game creates its own on first use; <see cref="ResetInstance"/> drops it.</summary>
public abstract class Manager<T> : Manager where T : Manager<T>, new()
{
    // Registered before the derived constructor runs, because that may call code that already uses Instance.
    protected Manager() => Shared.Set((T)this);

    // When this is inlined, T is known to the caller, and the lookup is a plain array index.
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
