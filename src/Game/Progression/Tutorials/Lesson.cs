namespace Vorniks;

/// <summary>What the player is taught, by the names that saved games hold. Most are also the feature that they wait for.</summary>
public static class Lesson
{
    public const string SkillPointsHelper = "skillPointsHelper", EvolutionHelper = "evolutionHelper", Evolution = "evolution";
    public const string FirstWeapon = "objectEquipped", Upgrade = "objectUpgraded", Perks = "perks_tutorial", Skills = "skills";
    public const string Gems = "gems", SpecialGems = "specialGems", Fuse = "fuse", Artefacts = "artefacts";
    public const string DailyAds = "dailyAds", Fugitive = "fugitive", FugitiveFail = "fugitiveFail", FightBoss = "fightBoss";
    public const string Tournament = "tournament", Guilds = "guilds", EvoSkillTree = "evoSkillTree", Alien = "alienGold";
    public const string LegendaryChest = "legendaryChest", Blessings = "blessings", Offerings = "offerings", EpicItems = "epicItems";
    public const string Focus = "Focus", Overdrive = "Overdrive", NewBundle = "newBundle", SpendCredits = "spendCredits";
    public const string Elements = "elements";

    /// <summary>He has done it, or heard it out. It is not taught again.</summary>
    public static void Complete(string lesson) => NotificationCenter.PostNotification("tutorialCompleted", lesson);

    /// <summary>For what he may also do before it is taught: that does not count.</summary>
    public static void CompleteIfPending(string lesson)
    {
        if (Tutorials.TutorialPending(lesson)) Complete(lesson);
    }
}
