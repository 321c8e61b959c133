namespace Vorniks.LocalServices;

/// <summary>A second scene, to see that the SDK outlives the first.</summary>
static class SceneTwoRunner
{
    public const string Path = "SceneTwo";

    [Template(Path)]
    static Widget Layout() => new Canvas
    {
        Children =
        [
            new Block(Theme.Ink),
            new Button { Text = "Back to the sample", Anchor = Anchor.Centre, Pressed = () => Scenes.Load(SampleRunner.Path) },
        ],
    };
}
