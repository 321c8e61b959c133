namespace Vorniks.Engine;

/// <summary>
/// The shared instances of the running game, one for each type: managers, scene components that register themselves, services
/// that were handed in. Everything static that changes lives here, so that several games can run side by side.
/// </summary>
public static class Shared
{
    /// <summary>Null when there is none, or when it was destroyed.</summary>
    public static T? Find<T>() where T : class => World.Current.Instances.Find<T>();

    public static T Get<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the running game.");

    /// <summary>Made on first use.</summary>
    public static T Made<T>() where T : class, new() => Find<T>() ?? Set(new T());

    /// <summary>What is disposable is disposed when the game ends.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(instance))]
    public static T? Set<T>(T? instance) where T : class => World.Current.Instances.Set(instance);
}
