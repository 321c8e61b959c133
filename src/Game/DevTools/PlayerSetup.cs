namespace Vorniks;

/// <summary>Brings up the managers of a game and writes a described player into them.</summary>
static class PlayerSetup
{
    /// <summary>The steps of the start that the rules need, in its order, with the description in place of the saved game.</summary>
    public static void Boot(Action? describe)
    {
        SceneObject.Create(nameof(GameplayScene)).AddComponent<GameplayScene>();
        LeanplumManager.Instance.DefineResources();
        var (game, inventory) = (GameManager.Instance, InventoryManager.Instance);
        game.InitTuningVariables();
        inventory.Load();
        game.LoadGameVariables();
        game.LoadFeatureUnlockOrder();

        inventory.ResetCurrentWeapon();
        inventory.ResetCurrentArmor();
        inventory.ResetCurrentRobot();
        describe?.Invoke();
        inventory.ForgetItemValues();
        inventory.RecalculateEquippedGemsNumber();
        inventory.ResetLife();

        game.LoadMonsterValues();
        game.LoadHero();
        game.LoadPet();
        game.LoadMonsters();
        game.LoadBonusMonster();
        game.LoadPrestigeCharacter();
        SoundManager.Instance.InitSound();
        game.Load();
    }

    public static void Reach(int stage, int level, int? bounty, bool tutorialsDone)
    {
        var game = GameManager.Instance;
        Cheats.Instance.disableTutorials = Cheats.Instance.skipIntro = tutorialsDone;
        game.evolutionStage = stage;

        // Bounty 0 is the mark of a game that has never been played.
        var isNew = !tutorialsDone && level == 1 && stage == 1;
        game.BountyLevel = bounty ?? (isNew ? 0 : BountyThatHolds(level));
    }

    public static void Give(string id, int level)
    {
        var inventory = InventoryManager.Instance;
        switch (inventory.GetInventoryItem(id))
        {
            case UpgradableObject item:
                (item.IsUnlocked, item.currentLevel) = (true, level);
                inventory.maxUnlockedTiers[(int)item.type] = Math.Max(inventory.maxUnlockedTiers[(int)item.type], item.tier);
                inventory.SetCurrentObject(item);
                break;
            case Artefact artefact:
                artefact.currentLevel = level;
                break;
            case Gem gem:
                (gem.IsUnlocked, gem.stackSize) = (true, level);
                break;
            default:
                throw new ArgumentException($"No equipment, artefact or gem is called \"{id}\".", nameof(id));
        }
    }

    static int BountyThatHolds(int level)
    {
        var bounty = 1;
        while (GameManager.Instance.GetDisplayLevelForBountyLevel(bounty + 1) <= level) bounty++;
        return bounty;
    }
}
