using System.Reflection;

namespace Vorniks.Engine;

/// <summary>A recipe for a tree of objects.</summary>
/// <param name="build">Creates the tree outside the scene.</param>
public sealed class Template(string path, Func<SceneObject> build)
{
    public string Path => path;

    /// <summary>The last part of the path. The object at the top of the tree gets this name.</summary>
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    internal Type? ComponentType { get; private init; }

    /// <summary>Creates the tree, but does not add it to the scene yet.</summary>
    public SceneObject Build()
    {
        var tree = build();
        tree.Name = Name;
        return tree;
    }

    /// <param name="parent">Null is the top of the scene.</param>
    public SceneObject Instantiate(SceneObject? parent = null) => (parent ?? World.Current.Root).Add(Build());

    internal static Template Of(string path, MethodInfo layout)
    {
        var type = layout.GetParameters().FirstOrDefault()?.ParameterType;
        return new(path, () =>
        {
            var component = type == null ? null : (Component)Activator.CreateInstance(type, nonPublic: true)!;
            object[] arguments = component == null ? [] : [component];
            var tree = (SceneObject)layout.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
            if (component is { Carrier: null }) tree.AddComponent(component);
            return tree;
        })
        { ComponentType = type };
    }
}
