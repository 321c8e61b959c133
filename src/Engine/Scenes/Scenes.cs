namespace Vorniks.Engine;

/// <summary>The active scene is one template at the top of the tree. Loading another destroys all that does not survive scenes.</summary>
public static class Scenes
{
    /// <summary>The path of the active scene; "" before the first.</summary>
    public static string Active => Shared.Find<SceneLoad>()?.Path ?? "";

    /// <summary>Everything that is in the scene lies below it.</summary>
    public static SceneObject Root => World.Current.Root;

    /// <summary>Begins to load. The scenes change between two steps, so the caller finishes in the old one.</summary>
    /// <param name="preparation">Work on other threads that the scene waits for.</param>
    public static SceneLoad Load(string path, params Task[] preparation) => new(Templates.Get(path), preparation);

    /// <summary>Destroys at once all that does not survive scenes.</summary>
    public static void Unload()
    {
        foreach (var old in Root.Children.Where(top => !top.SurvivesScenes).ToArray()) old.Destroy();
    }

    /// <summary>The first object of this name, active or not.</summary>
    public static SceneObject? Find(string name) => Root.FindAll<SceneObject>().FirstOrDefault(candidate => candidate.Name == name);

    /// <summary>The first object or component of this kind, active or not.</summary>
    public static T? Find<T>() where T : class => Root.FindBelow<T>();
}
