/*
 * Carries the game from its start to the gameplay scene. Begin marks the world as loading,
 * requests files ahead and loads this scene; OnStarted then runs a routine that loads the gameplay
 * scene, shows the percentage and finally destroys this object.
 */
using System.Runtime.CompilerServices;

namespace Vorniks;

/// <summary>The first scene. It loads the gameplay scene, and stays until that one has taken over.</summary>
public sealed class LoadingScene : Component
{
    public const string Path = "Scenes/LoadingScene";

    Label loadingIndicator = null!;

    protected override void OnStarted()
    {
        // The routine still has work after the new scene is in place: it checks the result and
        // removes this object. It must therefore outlive its own scene.
        Object.SurvivesScenes = true;
        StartRoutine(LoadWithProgress(GameplayScene.Path));
    }

    IEnumerator<Wait> LoadWithProgress(string sceneName)
    {
        var load = Scenes.Load(sceneName);
        while (!load.IsDone)
        {
            loadingIndicator.Bind("LOADING_PERCENT", (int)MathF.Round(load.Progress * 100));
            // Activation is held back until the load reports Ready; the check is repeated once a
            // frame.
            load.AllowActivation = load.Progress >= SceneLoad.Ready;
            yield return Wait.NextFrame;
        }
        // A finished load does not prove that the scene came up. If no GameplayScene is registered
        // by now, the player gets the failure message instead of an empty screen.
        if (Shared.Find<GameplayScene>() == null) Templates.Instantiate<LoadingBar>().ShowFailure();
        Object.Destroy();
    }

    /// <summary>Call this to start the game: loads this scene, and reads the first files in the background.</summary>
    public static void Begin()
    {
        World.Current.IsLoading = true;
        Resources.ReadAhead(() => Rigs.Get("hero"), () => ReadTables("GameDesign/Inventory"), () => ReadTables("GameDesign/Monsters"));
        // A static constructor runs at most once, so running it here spares the first real use of
        // BonusManager that wait.
        Resources.ReadAhead(() => RuntimeHelpers.RunClassConstructor(typeof(BonusManager).TypeHandle));
        Scenes.Load(Path);
    }

    static void ReadTables(string folder)
    {
        // The results are dropped; the tables are loaded here only for the effect of loading them
        // early.
        foreach (var name in Resources.Names(folder)) CSVLoader.LoadMultiple($"{folder}/{name}");
    }

    [Template(Path)]
    static Canvas Layout(LoadingScene scene) => new()
    {
        Children =
        [
            new Block(Theme.Ink),
            new Picture("story/logo") { Anchor = Anchor.Centre, Width = 1000, Components = [new Logo { displayTime = 1 }] },
            scene.loadingIndicator = new Label(Theme.Caption) { Anchor = Anchor.AcrossBottom, Height = 400 },
        ],
    };
}
