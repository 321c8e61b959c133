namespace Kestrune;

static class Persistent
{
    /// <summary>Creates the shared instance of a component, on an object that has the component's name and outlives every scene.</summary>
    public static T Create<T>() where T : Component, new()
    {
        var carrier = SceneObject.Create(typeof(T).Name);
        carrier.SurvivesScenes = true;
        return carrier.AddComponent(Shared.Set(new T()));
    }
}
