namespace Vorniks.Engine;

/// <summary>Creates screens, windows and views from their layouts.</summary>
public static class Templates
{
    static Dictionary<string, Template> All => Shared.Made<Registry>().ByPath;

    public static Template? Find(string path) => All.GetValueOrDefault(path);
    public static Template Get(string path) => Find(path) ?? throw new KeyNotFoundException($"There is no template \"{path}\".");

    /// <summary>Finds the layout that fills a component of this type.</summary>
    public static Template Of<T>() where T : Component =>
        All.Values.FirstOrDefault(template => template.ComponentType == typeof(T))
        ?? throw new KeyNotFoundException($"There is no [Template] method with a parameter of type {typeof(T).Name}.");

    /// <summary>Adds a template that is created from data, such as one for each monster.</summary>
    public static void Register(Template template) => All[template.Path] = template;

    public static SceneObject Instantiate(string path, SceneObject? parent = null) => Get(path).Instantiate(parent);
    public static T Instantiate<T>(string path, SceneObject? parent = null) where T : class => Part<T>(Instantiate(path, parent));
    public static T Instantiate<T>(SceneObject? parent = null) where T : Component => Part<T>(Of<T>().Instantiate(parent));

    /// <summary>Builds one template inside the layout of another: <c>Templates.Build(out screen.abilityBar)</c>.</summary>
    public static SceneObject Build<T>(out T component) where T : Component
    {
        var tree = Of<T>().Build();
        component = Part<T>(tree);
        return tree;
    }

    static T Part<T>(SceneObject tree) where T : class =>
        tree.FindBelow<T>() ?? throw new InvalidOperationException($"The template {tree.Name} holds no {typeof(T).Name}.");

    sealed class Registry
    {
        public Dictionary<string, Template> ByPath { get; } = Marked<TemplateAttribute>.In(World.Current.Setup.Assemblies)
            .ToDictionary(layout => layout.Mark.Path, layout => Template.Of(layout.Mark.Path, layout.Method));
    }
}
