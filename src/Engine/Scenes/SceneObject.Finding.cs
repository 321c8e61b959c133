namespace Vorniks.Engine;

partial class SceneObject
{
    /// <summary>Finds an object below this one by its path, such as "Header/Gold/Icon"; null if there is none.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? found = this;
        foreach (var name in path.Split('/')) found = found?.children.Find(child => child.Name == name);
        return found;
    }

    /// <summary>Returns the object itself or one of its components, if it is of this type.</summary>
    public T? GetComponent<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>Searches this object first, and then its parents from the nearest upwards.</summary>
    public T? FindAbove<T>() where T : class => GetComponent<T>() ?? Parent?.FindAbove<T>();

    /// <summary>Searches this object first, and then everything below it, active or not.</summary>
    public T? FindBelow<T>() where T : class => FindAll<T>().FirstOrDefault();

    /// <summary>All objects and components of this type in this branch, active or not, in the order of the tree.</summary>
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

    /// <summary>Whether this object is the other one, or somewhere below it.</summary>
    public bool IsWithin(SceneObject other) => this == other || Parent?.IsWithin(other) == true;
}
