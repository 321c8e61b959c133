namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>A child by its path: "Header/Gold/Icon".</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? found = this;
        foreach (var name in path.Split('/')) found = found?.children.Find(child => child.Name == name);
        return found;
    }

    /// <summary>The object itself or one of its components.</summary>
    public T? GetComponent<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>On this object or the nearest above it.</summary>
    public T? FindAbove<T>() where T : class => GetComponent<T>() ?? Parent?.FindAbove<T>();

    /// <summary>On this object or the first below it, active or not.</summary>
    public T? FindBelow<T>() where T : class => FindAll<T>().FirstOrDefault();

    /// <summary>All objects and components of a kind in this branch, active or not, in the order of the tree.</summary>
    public IEnumerable<T> FindAll<T>() where T : class
    {
        var waiting = new Stack<SceneObject>([this]);
        while (waiting.TryPop(out var next))
        {
            if (next is T self) yield return self;
            foreach (var component in next.components)
                if (component is T found) yield return found;
            for (var i = next.children.Count - 1; i >= 0; i--) waiting.Push(next.children[i]);
        }
    }

    /// <summary>Whether this is the other, or lies below it.</summary>
    public bool IsWithin(SceneObject other) => this == other || Parent?.IsWithin(other) == true;
}
