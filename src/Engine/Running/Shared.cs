namespace Vorniks.Engine;

/// <summary>
/// The shared instances of the running game, one for each type: managers, scene components that register themselves, and services that were
/// handed in. Everything that would otherwise be a changing static field is kept here, so that several games can run side by side.
/// </summary>
public static class Shared
{
    /// <summary>Null if there is no such instance, or if it was destroyed.</summary>
    public static T? Find<T>() where T : class => World.Current.Instances.Find<T>();

    public static T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the running game.");

    /// <summary>Returns the instance, and creates it on first use.</summary>
    public static T Made<T>() where T : class, new() => Find<T>() ?? Set(new T());

    /// <summary>If the instance is disposable, it is disposed when the game ends.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(instance))]
    public static T? Set<T>(T? instance) where T : class => World.Current.Instances.Set(instance);
}
