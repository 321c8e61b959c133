namespace Vorniks.Engine;

/// <summary>
/// Loads scenes, which are templates like any other. A new scene replaces all objects, except those marked with
/// <see cref="SceneObject.SurvivesScenes"/>.
/// </summary>
public static class Scenes
{
    /// <summary>The path of the active scene; "" before the first one.</summary>
    public static string Active => Shared.Find<SceneLoad>()?.Path ?? "";

    /// <summary>The top of the tree. Everything in the scene is below it.</summary>
    public static SceneObject Root => World.Current.Root;

    /// <summary>Starts loading a scene. The scenes change between two steps, so the calling code still finishes in the old one.</summary>
    /// <param name="preparation">Work on other threads that the scene waits for.</param>
    public static SceneLoad Load(string path, params Task[] preparation) => new(Templates.Get(path), preparation);

    /// <summary>Destroys every object that does not survive scenes, at once.</summary>
    public static void Unload()
    {
        foreach (var old in Root.Children.Where(top => !top.SurvivesScenes).ToArray()) old.Destroy();
    }

    /// <summary>The first object with this name, active or not.</summary>
    public static SceneObject? Find(string name) => Root.FindAll<SceneObject>().FirstOrDefault(candidate => candidate.Name == name);

    /// <summary>The first object or component of this type, active or not.</summary>
    public static T? Find<T>() where T : class => Root.FindBelow<T>();
}
