namespace Vorniks;

/// <summary>The scene in which the game is played. It shows nothing yet.</summary>
public sealed partial class GameplayScene : Component
{
    /// <summary>Holds back the missions from the end of a level to the start of the next.</summary>
    public bool blockBLupdate;

    public AlienChest? alienChest;
    public SceneElement? nukeAnimation;
    public EvolveCompleteWindow? evolveCompleteWindow;
    public OpenChestScreen? openBountyChestScreen, openMysteryChestScreen, openLegendaryChestScreen;
    public OpenChestScreen? openArenaGoldChestScreen, openArenaSilverChestScreen, openArenaBronzeChestScreen;

    public static GameplayScene Instance =>
        Shared.Find<GameplayScene>() ?? throw new InvalidOperationException("GameplayScene object must be present in the scene");

    public bool GameplayPaused { get; set; }

    /// <summary>While the banner of a level or a boss plays.</summary>
    public bool LevelObjectiveWindowInProgress => false;

    /// <summary>After every start of a level.</summary>
    public void InitializeScene() => GameManager.Instance.AutoPlay();

    public VKGraphicalObject? LoadBonusMonsterGraphicalObject() => null;
    public VKGraphicalObject? LoadPrestigeCharacterGraphicalObject() => null;
    public void DestroyPet() { }
    public void ReloadPet() { }

    protected override void OnCreated() => Shared.Set(this);
}
