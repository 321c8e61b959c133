namespace Vorniks;

/// <summary>
/// The pools of objects that appear by the dozen in a battle. Their clones belong to the scene and are destroyed with it.
/// </summary>
public sealed class ObjectPoolManager : Manager<ObjectPoolManager>
{
    readonly Dictionary<PoolId, ObjectPool> pools = [];

    public ObjectPool CreatePool(PoolId id, Template template, int capacity) => CreatePool(id, template, null, capacity);

    /// <summary>Replaces an earlier pool with the same id.</summary>
    public ObjectPool CreatePool(PoolId id, Template template, SceneObject? root, int capacity)
    {
        RemovePool(id);
        return pools[id] = new ObjectPool(template, root ?? SceneObject.Create($"ObjectPool_{id}"), capacity);
    }

    public void RemovePool(PoolId id)
    {
        if (pools.Remove(id, out var pool)) pool.Clear();
    }

    public ObjectPool? GetPool(PoolId id) => pools.GetValueOrDefault(id);

    public SceneObject Spawn(PoolId id) => Pool(id).Spawn();
    public SceneObject Spawn(PoolId id, Vector2 position, float rotation = 0) => Pool(id).Spawn(position, rotation);
    public void Destroy(PoolId id, SceneObject clone) => Pool(id).Destroy(clone);

    /// <summary>Returns all clones to their pools.</summary>
    public void Reset()
    {
        foreach (var pool in pools.Values) pool.Reset();
    }

    /// <summary>Destroys every clone and forgets the pools.</summary>
    public void Clear()
    {
        foreach (var pool in pools.Values) pool.Clear();
        pools.Clear();
    }

    ObjectPool Pool(PoolId id) => GetPool(id) ?? throw new InvalidOperationException($"The pool {id} has not been created.");
}
