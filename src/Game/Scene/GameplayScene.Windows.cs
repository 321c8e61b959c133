namespace Vorniks;

// Parts of the HUD, which LoadHud creates, and windows that the whole game shares. Each window is created on first use, and comes to the
// front when it is shown.
partial class GameplayScene
{
    public AbilityBar abilityBar = null!;
    public InventoryScreen inventoryScreen = null!;
    public HeroHealthBar heroHealthBar = null!;
    public DialogBubble dialogBubble = null!;
    public Pointer tutorialPointer = null!, evolutionPointer = null!;

    public ConfirmationWindow confirmationWindow => field ??= Modal<ConfirmationWindow>("Hud/ConfirmationWindow");

    // Chests and rewards
    public OpenChestScreen openBountyChestScreen => field ??= Modal<OpenChestScreen>("Hud/BountyChest");
    public OpenChestScreen openMysteryChestScreen => field ??= Modal<OpenChestScreen>("Hud/MysteryChest");
    public OpenChestScreen openLegendaryChestScreen => field ??= Modal<OpenChestScreen>("Hud/LegendaryChest");
    public OpenChestScreen openFreeChestScreen => field ??= Modal<OpenChestScreen>("Hud/FreeChest");
    public OpenChestScreen openArenaGoldChestScreen => field ??= Modal<OpenChestScreen>("Hud/ArenaChestGold");
    public OpenChestScreen openArenaSilverChestScreen => field ??= Modal<OpenChestScreen>("Hud/ArenaChestSilver");
    public OpenChestScreen openArenaBronzeChestScreen => field ??= Modal<OpenChestScreen>("Hud/ArenaChestBronze");
    public ChestConfirmation chestConfirmation => field ??= Modal<ChestConfirmation>();
    public GoldChestConfirmation goldChestConfirmation => field ??= Modal<GoldChestConfirmation>();
    public EquipmentConfirmation equipmentConfirmation => field ??= Modal<EquipmentConfirmation>();
    public BonusObjectConfirmation bonusConfirmation => field ??= Modal<BonusObjectConfirmation>();

    // Items and skills
    public ObjectDetails objectDetailsWindow => field ??= Hidden<ObjectDetails>();
    public ArtefactDetails artefactDetailsWindow => field ??= Hidden<ArtefactDetails>();
    public PerkDescription perkDescription => field ??= Hidden<PerkDescription>();
    public SkillDescription skillDescriptionWindow => field ??= Hidden<SkillDescription>();
    public RecoverSkillPointsConfirmation recoverSkillPointsConfirmation => field ??= Modal<RecoverSkillPointsConfirmation>();

    /// <summary>Opens the details of an item or artefact without an upgrade button, for shops and lists of prizes.</summary>
    public void ShowItem(InventoryObject item)
    {
        if (item is Artefact artefact)
        {
            artefactDetailsWindow.SetArtefact(artefact);
            artefactDetailsWindow.Show(showUpgradeButton: false);
        }
        else if (item is UpgradableObject gear)
        {
            objectDetailsWindow.SetTargetObject(gear);
            objectDetailsWindow.Show(showUpgradeButton: false);
        }
    }

    /// <summary>Creates a screen in front of all others.</summary>
    /// <param name="modal">True to pause the battle whenever the screen is active.</param>
    public T LoadUITemplate<T>(string path, bool active, bool modal) where T : Component
    {
        var screen = Load<T>(path, uiRoot, active);
        if (modal && screen is ModalWindow window) AddModalWindow(window);
        else if (modal) Log.Error($"Attempt to add non-modal window to modal list: {screen}");
        return screen;
    }

    /// <summary>Creates a screen whose type has only one template.</summary>
    public T LoadUITemplate<T>(bool active, bool modal) where T : Component => LoadUITemplate<T>(PathOf<T>(), active, modal);

    T LoadInventoryPanel<T>(string? path = null) where T : Component =>
        Load<T>(path ?? PathOf<T>(), inventoryScreen.panelArea, active: false);

    T Modal<T>(string? path = null) where T : ModalWindow => LoadUITemplate<T>(path ?? PathOf<T>(), active: false, modal: true);

    T Hidden<T>() where T : Component => LoadUITemplate<T>(active: false, modal: false);

    static string PathOf<T>() where T : Component => Templates.Of<T>().Path;

    static T Load<T>(string path, SceneObject parent, bool active) where T : Component
    {
        var tree = Templates.Get(path).Build();
        tree.Active = active;
        return parent.Add(tree).FindBelow<T>() ?? throw new InvalidOperationException($"The template {path} holds no {typeof(T).Name}.");
    }
}
