namespace Vorniks;

/// <summary>The names of the lessons, as saved games store them. Most are also the name of the feature that unlocks the lesson.</summary>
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

    /// <summary>Call when the player has done what the lesson teaches, or has read it to the end. It is not taught again.</summary>
    public static void Complete(string lesson) => NotificationCenter.PostNotification("tutorialCompleted", lesson);

    /// <summary>
    /// Completes the lesson if it is due, and otherwise does nothing. So an action that comes before its lesson does not skip the lesson.
    /// </summary>
    public static void CompleteIfPending(string lesson)
    {
        if (Tutorials.TutorialPending(lesson)) Complete(lesson);
    }
}
