namespace Vorniks;

// One tutorial at a time: the first of the list that is pending and can be followed right now. One that no longer can steps aside.
partial class TutorialManager
{
    /// <summary>Whose perks are shown.</summary>
    public const string PerkWeapon = "Fire Weapon 1";

    /// <summary>Who has come further knows what perks are.</summary>
    const int LastLevelForPerks = 70;

    static readonly Turn[] Lessons =
    [
        // It comes with the gold for the level, once.
        new(Lesson.SkillPointsHelper, () => Inventory.GetCheapestUpgradableObject() is { } item
            && (item.IsUpgradePossible() || !Instance.HasBeenTold(Lesson.SkillPointsHelper))),
        new(Lesson.FirstWeapon, () => Inventory.FindBetterWeapon() != null),
        new(Lesson.Upgrade, () => Inventory.currentWeapon.IsUpgradePossible()),
        new(Lesson.Skills, () => Inventory.skillPoints > 0),
        // They show a free socket: who gives up a gem for another may lose by it.
        new(Lesson.Gems, () => Inventory.HasPowerGems() && Inventory.currentWeapon.HasFreeGemSlots()),
        new(Lesson.SpecialGems, () => Inventory.HasSpecialGems() && Inventory.currentArmor.HasFreeGemSlots()),
        new(Lesson.DailyAds),
        new(Lesson.Fugitive, () => Fugitives.CanPlay()),
        new(Lesson.FugitiveFail, () => IsFugitiveKnown),
        new(Lesson.Fuse, () => Inventory.CanFuseGems()),
        new(Lesson.FightBoss, () => Game.bossReached && !Instance.hasToGrow
            && Game.currentLevel?.GetCurrentMonster() is { monsterType: not MonsterType.Boss }, CanGoOn: () => !Instance.hasToGrow),
        new(Lesson.Perks, () => HasOutgrownPerks || CanPayForPerks,
            CanGoOn: () => CanPayForPerks || Scene.inventoryScreen.IsDetailsWindowOpen),
        new(Lesson.Tournament, () => Network.IsClockTrusted
            && Arena is { isConnectionEstablished: true, currentTournament: not null }),
        new(Lesson.Artefacts, () => Inventory.HasArtefacts()),
        new(Lesson.LegendaryChest),
        new(Lesson.Blessings),
        new(Lesson.Offerings),
        new(Lesson.EpicItems),
        new(Lesson.EvoSkillTree, () => Inventory.evolutionMutagenPoints > 0 && Inventory.evolutionPoints > 0),
        new(Lesson.Focus, () => Inventory.getExtraCCAbility().IsUnlocked),
        new(Lesson.Overdrive, () => Inventory.getAutoFireAbility().IsUnlocked),
        new(Lesson.Guilds, () => Guilds.IsReady()),
    ];

    /// <summary>The lesson leads past the price of its next level.</summary>
    public static bool CanPayForPerks =>
        Inventory.GetInventoryItem(PerkWeapon) is Weapon { IsUnlocked: true } weapon && weapon.IsUpgradePossible();

    static bool HasOutgrownPerks => Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached) > LastLevelForPerks;

    static bool IsFugitiveKnown => Game.IsFeatureUnlocked("fugitive") && Instance.IsCompleted(Lesson.Fugitive);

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
        if (next == Lesson.Perks && HasOutgrownPerks) CompleteTutorial(Lesson.Perks);
        else currentTutorial = next;
        if (next == Lesson.SkillPointsHelper && !HasBeenTold(next)) GiveGoldForCheapestUpgrade();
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
        if (Simulation.IsOn && tutorial is Lesson.Perks or Lesson.Upgrade) return true;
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
    sealed record Turn(string Name, Func<bool>? CanBeFollowed = null, Func<bool>? CanGoOn = null);
}
