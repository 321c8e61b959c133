namespace Vorniks;

/// <summary>
/// The scene in which the game is played. It starts all managers, drives the rules once a frame, and holds the stage, the HUD and the
/// windows that everybody shares. A file a chapter; this one holds its life.
/// </summary>
public sealed partial class GameplayScene : Component
{
    public const string Path = "Scenes/GameplayScene";

    KestruneManager kestruneManager = null!;

    public static GameplayScene Instance =>
        Shared.Find<GameplayScene>() ?? throw new InvalidOperationException("GameplayScene object must be present in the scene");

    /// <summary>Until the boot is over, and for good if it fails: nothing is stepped, tapped or saved meanwhile.</summary>
    public bool Loading { get; private set; } = true;

    /// <summary>Before the scene is loaded again.</summary>
    public void MarkLoadingStart() => Loading = Shared.Made<Reload>().IsUnderWay = true;

    protected override void OnCreated()
    {
        Shared.Set(this);
        (World.Current.IsLoading, World.Current.MayClose) = (true, MayClose);
        // They write into the player's folder as soon as they start.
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

    /// <summary>Outlives the scene, to tell the next one why it starts.</summary>
    sealed class Reload
    {
        public bool IsUnderWay;
    }
}
