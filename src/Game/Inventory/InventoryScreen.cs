namespace Vorniks;

/// <summary>The row of tabs below the battle, and the panels that slide up from it. It shows nothing yet.</summary>
public sealed class InventoryScreen : Component
{
    public InventoryScrollView weaponScrollView = null!, armorScrollView = null!, robotScrollView = null!, artefactsScrollView = null!;
    public SkillsScreen skillsScreen = null!;
    public StoreScreen storeScreen = null!;
    public StatsScreen statsScreen = null!;
    public bool updateTabNotificationsPending, fromMenu;

    public static InventoryScreen Instance =>
        Shared.Find<InventoryScreen>() ?? throw new InvalidOperationException("InventoryScreen not initialized");

    /// <summary>Whether a panel is up.</summary>
    public bool Visible { get; set; }

    public void ShowChests() => GameplayScene.Instance.ShowLocked("STORE_TITLE");
    public void ShowCredits() => GameplayScene.Instance.ShowLocked("STORE_TITLE");
    public void ShowChestScreen(bool scrollToChests, bool scrollToCredits, string location, bool scrollToMonthlyCard) { }
    public void CancelGemDrag() { }

    protected override void OnCreated() => Shared.Set(this);

    [Template("Hud/InventoryScreen")]
    static Widget Layout(InventoryScreen screen) => new();
}
