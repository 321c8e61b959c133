namespace Vorniks;

// One tutorial at a time: the first of the list that is pending and can be followed right now. One that no longer can steps aside.
partial class TutorialManager
{
    const string Perks = "perks_tutorial";

    /// <summary>Whose perks are shown.</summary>
    public const string PerkWeapon = "Fire Weapon 1";

    /// <summary>Who has come further knows what perks are.</summary>
    const int LastLevelForPerks = 70;

    static readonly Lesson[] Lessons =
    [
        new(SkillPointsHelper, () => Inventory.GetCheapestUpgradableObject() != null),
        new(GearHelper, () => !IsFacingBoss && Inventory.FindBetterSpare() != null),
        // It keeps its turn while a boss is fought, who often comes right after the weapon.
        new(FirstWeapon, () => !IsFacingBoss && Inventory.FindBetterSpare(ItemType.Weapon) != null,
            CanGoOn: () => Inventory.FindBetterSpare(ItemType.Weapon) != null),
        new("objectUpgraded", () => Inventory.currentWeapon.IsUpgradePossible()),
        new("skills", () => Inventory.skillPoints > 0),
        // They show a free socket: who gives up a gem for another may lose by it.
        new("gems", () => Inventory.HasPowerGems() && Inventory.currentWeapon.HasFreeGemSlots()),
        new("specialGems", () => Inventory.HasSpecialGems() && Inventory.currentArmor.HasFreeGemSlots()),
        new("dailyAds"),
        new("fugitive", () => FugitiveManager.Instance.CanPlay()),
        new("fugitiveFail", () => IsFugitiveKnown),
        new("fuse", () => Inventory.CanFuseGems()),
        new("fightBoss", () => Game.bossReached && !Instance.hasToGrow
            && Game.currentLevel?.GetCurrentMonster() is { monsterType: not MonsterType.Boss }, CanGoOn: () => !Instance.hasToGrow),
        new(Perks, () => HasOutgrownPerks || CanPayForPerks,
            CanGoOn: () => CanPayForPerks || GameplayScene.Instance.inventoryScreen.IsDetailsWindowOpen),
        new("tournament", () => NetworkWatcher.Instance.IsClockTrusted
            && MultiplayerManager.Instance is { isConnectionEstablished: true, currentTournament: not null }),
        new("artefacts", () => Inventory.HasArtefacts()),
        new("legendaryChest"),
        new("blessings"),
        new("offerings"),
        new("epicItems"),
        new("evoSkillTree", () => Inventory.evolutionMutagenPoints > 0 && Inventory.evolutionPoints > 0),
        new("Focus", () => Inventory.getExtraCCAbility().IsUnlocked),
        new("Overdrive", () => Inventory.getAutoFireAbility().IsUnlocked),
        new("guilds", () => GuildManager.Instance.IsReady()),
    ];

    /// <summary>The lesson leads past the price of its next level.</summary>
    public static bool CanPayForPerks =>
        Inventory.GetInventoryItem(PerkWeapon) is Weapon { IsUnlocked: true } weapon && weapon.IsUpgradePossible();

    static GameManager Game => GameManager.Instance;
    static bool HasOutgrownPerks => Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached) > LastLevelForPerks;
    static InventoryManager Inventory => InventoryManager.Instance;

    /// <summary>No time to change clothes. Where there are only bosses, there is no better one.</summary>
    public static bool IsFacingBoss => Game.currentLevel is { levelFailed: false, numberOfMonsters: > 1 } level
        && level.GetCurrentMonster() is { monsterType: MonsterType.Boss };

    static bool IsFugitiveKnown => Game.IsFeatureUnlocked("fugitive") && Instance.IsCompleted("fugitive");

    /// <summary>A tutorial stays current while it is pending. Its successor is picked a call later.</summary>
    public void UpdateTutorials()
    {
        if (currentTutorial != null)
        {
            if (!TutorialPending(currentTutorial) || !CanGoOn(currentTutorial)) currentTutorial = null;
            return;
        }

        // The minion's welcome has a hand of its own, and the gold is not shown yet.
        var next = Cheats.Instance.disableTutorials || Game.StartGameTutorialInProgress || Time.Now < peaceUntil ? null : FirstDue();
        if (next == Perks && HasOutgrownPerks) CompleteTutorial(Perks);
        else currentTutorial = next;
        if (next == SkillPointsHelper) GiveGoldForCheapestUpgrade();
    }

    string? FirstDue()
    {
        foreach (var (name, canBeFollowed, _) in Lessons)
            if (TutorialPending(name) && !IsResting(name) && canBeFollowed?.Invoke() != false) return name;
        return null;
    }

    static bool CanGoOn(string tutorial)
    {
        // A simulated player learns by the clock, whatever he can pay.
        if (Simulation.IsOn && tutorial is (Perks or "objectUpgraded")) return true;
        foreach (var lesson in Lessons)
            if (lesson.Name == tutorial) return (lesson.CanGoOn ?? lesson.CanBeFollowed)?.Invoke() != false;
        return true;
    }

    static void GiveGoldForCheapestUpgrade()
    {
        if (Inventory.GetCheapestUpgradableObject() is { } item && item.upgradeCost > Inventory.totalGold)
            Inventory.totalGold = item.upgradeCost * 1.1;
    }

    /// <param name="CanGoOn">Once it has begun; by default the same.</param>
    sealed record Lesson(string Name, Func<bool>? CanBeFollowed = null, Func<bool>? CanGoOn = null);
}
