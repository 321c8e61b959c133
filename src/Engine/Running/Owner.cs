using System.Diagnostics.CodeAnalysis;

namespace Vorniks.Engine;

/// <summary>Something that can end: a manager, a scene object or a component. When it ends, its observers are removed.</summary>
public abstract class Owner
{
    List<(Delegate Observer, string Name)>? observed;

    internal bool HasEnded { get; private set; }

    public void Observe(string name, Action observer) => Register(observer, name);
    public void Observe(string name, Action<Notification> observer) => Register(observer, name);
    public void StopObserving(string name, Action observer) => NotificationCenter.Instance.Remove(observer, name);
    public void StopObserving(string name, Action<Notification> observer) => NotificationCenter.Instance.Remove(observer, name);

    internal void Register(Delegate observer, string name)
    {
        if (HasEnded) return;
        NotificationCenter.Instance.Add(observer, name);
        observed ??= [];
        if (!observed.Contains((observer, name))) observed.Add((observer, name));
    }

    internal void End()
    {
        HasEnded = true;
        if (observed == null) return;
        foreach (var (observer, name) in observed) NotificationCenter.Instance.Remove(observer, name);
        observed = null;
    }
}

public static class OwnerExtensions
{
    /// <summary>False for null, destroyed objects and dropped managers.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Owner? owner) => owner is { HasEnded: false };
}
