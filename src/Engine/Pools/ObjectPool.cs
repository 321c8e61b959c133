namespace Vorniks.Engine;

/// <summary>
/// Reuses clones of one template, for objects that appear by the dozen. When no clone is free, the pool creates another; it never shrinks.
/// </summary>
public sealed class ObjectPool
{
    readonly Template objectTemplate;
    readonly SceneObject root;
    readonly List<SceneObject> allObjects = [];
    readonly Stack<SceneObject> availableObjects = [];

    public ObjectPool(Template template, SceneObject root, int capacity)
    {
        (objectTemplate, this.root) = (template, root);
        for (var i = 0; i < capacity; i++) Grow();
    }

    public int Count => allObjects.Count;
    public int Available => availableObjects.Count;

    public SceneObject Spawn() => Show(Take());

    /// <param name="position">In world coordinates.</param>
    /// <param name="rotation">Degrees anticlockwise.</param>
    public SceneObject Spawn(Vector2 position, float rotation = 0)
    {
        var clone = Take();
        (clone.Position, clone.WorldRotation) = (position, rotation);
        return Show(clone);
    }

    /// <summary>Takes a clone back. Returning it twice does no harm.</summary>
    public void Destroy(SceneObject clone)
    {
        clone.Active = false;
        if (clone.IsAlive() && !availableObjects.Contains(clone)) availableObjects.Push(clone);
    }

    /// <summary>Hides all clones, and makes them available again.</summary>
    public void Reset()
    {
        availableObjects.Clear();
        foreach (var clone in allObjects.ToArray()) Destroy(clone);
    }

    /// <summary>Destroys every clone, free or in use.</summary>
    public void Clear()
    {
        foreach (var clone in allObjects) clone.Destroy();
        allObjects.Clear();
        availableObjects.Clear();
    }

    SceneObject Take()
    {
        // Other code may have destroyed all children of the root, and the free clones with them.
        while (availableObjects.TryPeek(out var free) && free.HasEnded) allObjects.Remove(availableObjects.Pop());
        if (availableObjects.Count == 0)
        {
            Log.Warning($"ObjectPool: No available objects for pool {objectTemplate.Name}, creating new");
            Grow();
        }
        var clone = availableObjects.Pop();
        // Must happen before the caller rotates the clone: if it is still mirrored from its last use, it would turn the other way.
        clone.Scale = Vector2.One;
        return clone;
    }

    static SceneObject Show(SceneObject clone)
    {
        clone.Active = true;
        return clone;
    }

    void Grow()
    {
        var clone = objectTemplate.Build();
        clone.Active = false;
        allObjects.Add(root.Add(clone));
        availableObjects.Push(clone);
    }
}
