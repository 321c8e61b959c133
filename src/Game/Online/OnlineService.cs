namespace Vorniks;

/// <summary>
/// A manager that talks to a server. It is made on first use and ends with the scene, and its routines with it: an answer that comes
/// after a reload reaches nobody.
/// </summary>
public abstract class OnlineService<T> : Component where T : OnlineService<T>, new()
{
    // Shared before the derived constructor runs, so that what it calls may already ask for Instance.
    protected OnlineService() => Shared.Set((T)this);

    public static T Instance => Shared.Find<T>() ?? SceneObject.Create(typeof(T).Name).AddComponent<T>();
}
