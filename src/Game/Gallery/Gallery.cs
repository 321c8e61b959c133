namespace Vorniks;

/// <summary>A scene that shows what screens are made of.</summary>
public sealed class Gallery : Component
{
    public const string Scene = "Scenes/Gallery";

    [Template(Scene)]
    static Widget Layout(Gallery gallery) => new Canvas();
}
