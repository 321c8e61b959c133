namespace Vorniks;

/// <summary>
/// The scene in which the game is played. It starts all managers, drives the rules once a frame, and holds the stage, the HUD and the
/// windows that the whole game shares. Each file of this class covers one subject; this one creates the scene.
/// </summary>
public sealed partial class GameplayScene : Component
{
    public const string Path = "Scenes/GameplayScene";

    KestruneManager kestruneManager = null!;

    public static GameplayScene Instance =>
        Shared.Find<GameplayScene>() ?? throw new InvalidOperationException("GameplayScene object must be present in the scene");

    /// <summary>True until the boot has finished, and forever if it fails. Meanwhile, nothing runs, reacts to taps or is saved.</summary>
    public bool Loading { get; private set; } = true;

    /// <summary>Call this before the scene is reloaded.</summary>
    public void MarkLoadingStart() => Loading = Shared.Made<Reload>().IsUnderWay = true;

    protected override void OnCreated()
    {
        Shared.Set(this);
        (World.Current.IsLoading, World.Current.MayClose) = (true, MayClose);
        // These write to the player's folder as soon as they start, which only one running game may do.
        if (PlayerFiles.Claim())
        {
            kestruneManager = Object.AddComponent<KestruneManager>();
            Object.AddComponent<AnalyticsSinks>();
        }
        loadingScreen = Templates.Instantiate<LoadingBar>();
        if (Cheats.Instance.hasTools) Templates.Instantiate<DevBar>();
        Observe("abilityActivated", AbilityActivatedHandler);
        Observe("cloudSaveConflict", CloudSaveConflict);
        Observe("cloudAccountMade", CloudAccountMade);
        Observe("cloudLoginCancelled", CloudLoginCancelled);
        Observe("tutorialCompleted", TutorialCompleted);
        StartRoutine(LoadAssets());
    }

    /// <summary>Outlives the scene, and tells the next one that it is starting because of a reload.</summary>
    sealed class Reload
    {
        public bool IsUnderWay;
    }
}
