namespace Kestrune;

static class Persistent
{
    /// <summary>The shared instance of a component, on an object of its name that outlives every scene.</summary>
    public static T Create<T>() where T : Component, new()
    {
        var carrier = SceneObject.Create(typeof(T).Name);
        carrier.SurvivesScenes = true;
        return carrier.AddComponent(Shared.Set(new T()));
    }
}
