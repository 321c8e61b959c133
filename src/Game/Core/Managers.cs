/*
 * Forwards each short name to the Instance property of one manager class and stores nothing
 * itself. Instance is read again on each use, so creating or replacing a manager is left to its
 * own class. Other code writes the names bare, as DLCMonsterLoader does with Game and Graphics, so
 * a rename here affects those callers.
 */
namespace Vorniks;

/// <summary>Short names for the managers, used by all code.</summary>
public static class Managers
{
    /// <summary>
    /// An expression body rather than an initialiser, which would hold on to the first instance
    /// even after the class returned another.
    /// </summary>
    public static AchievementManager Achievements => AchievementManager.Instance;
    public static AdManager Ads => AdManager.Instance;
    public static AnalyticsManager Analytics => AnalyticsManager.Instance;
    public static MultiplayerManager Arena => MultiplayerManager.Instance;
    public static BonusManager Bonuses => BonusManager.Instance;
    public static BundlesManager Bundles => BundlesManager.Instance;
    public static CloudSaveManager Cloud => CloudSaveManager.Instance;
    public static DailyAdsManager DailyAds => DailyAdsManager.Instance;
    public static GameEventsManager Events => GameEventsManager.Instance;
    public static FugitiveManager Fugitives => FugitiveManager.Instance;
    public static GameManager Game => GameManager.Instance;
    public static GraphicsManager Graphics => GraphicsManager.Instance;
    public static GuildManager Guilds => GuildManager.Instance;
    public static ChallengeManager Hunts => ChallengeManager.Instance;
    /// <summary>
    /// InventoryObject.IsObjectCurrent compares an item with the current weapon, armour or robot
    /// here.
    /// </summary>
    public static InventoryManager Inventory => InventoryManager.Instance;
    public static LoginManager Login => LoginManager.Instance;
    public static MissionManager Missions => MissionManager.Instance;
    /// <summary>
    /// CoreServices.Start adds this component to an object that survives scene changes.
    /// </summary>
    public static NetworkWatcher Network => NetworkWatcher.Instance;
    public static NewsManager News => NewsManager.Instance;
    public static NotificationsManager Reminders => NotificationsManager.Instance;
    public static LeanplumManager Remote => LeanplumManager.Instance;
    public static GameStateManager Saves => GameStateManager.Instance;
    public static GameplayScene Scene => GameplayScene.Instance;
    public static SoundManager Sound => SoundManager.Instance;
    public static StoreManager Store => StoreManager.Instance;
    public static EvolutionSkillTreeManager Trees => EvolutionSkillTreeManager.Instance;
    public static TutorialManager Tutorials => TutorialManager.Instance;
    public static VipManager Vip => VipManager.Instance;
}
