namespace Vorniks;

/// <summary>
/// A manager that talks to a server. It is created on first use, and ends with the scene together with its routines. An answer that comes
/// after a reload is therefore ignored.
/// </summary>
public abstract class OnlineService<T> : Component where T : OnlineService<T>, new()
{
    // Registered before the derived constructor runs, so that the code it calls can already use Instance.
    protected OnlineService() => Shared.Set((T)this);

    public static T Instance => Shared.Find<T>() ?? SceneObject.Create(typeof(T).Name).AddComponent<T>();
}
