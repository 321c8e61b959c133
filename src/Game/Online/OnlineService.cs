namespace Vorniks;

/// <summary>
/// A manager that talks to a server. It is created on first use, and ends with the scene together with its routines. An answer that comes
/// after a reload is therefore ignored.
/// </summary>
public abstract class OnlineService<T> : Component where T : OnlineService<T>, new()
{
    // The service is registered before the constructor of the derived class runs, so that this constructor can already use Instance.
    protected OnlineService() => Shared.Set((T)this);

    public static T Instance => Shared.Find<T>() ?? SceneObject.Create(typeof(T).Name).AddComponent<T>();
}
