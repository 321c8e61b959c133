namespace Vorniks;

/// <summary>Starts a game and writes a described player into it.</summary>
static class PlayerSetup
{
    /// <summary>Boots the real game, and overwrites the saved game with the description as soon as it has been read.</summary>
    public static void Boot(Headless game, Action? describe)
    {
        Scenes.Load(GameplayScene.Path);
        game.PlayUntil(() => Shared.Find<GameplayScene>()?.LastLoadingOp == GameplayScene.SaveGameOp, atMostSeconds: 2);
        describe?.Invoke();
        Inventory.ForgetItemValues();
        Inventory.RecalculateEquippedGemsNumber();
        Inventory.ResetLife();
        Missions.CheckMissions(duringRuntime: false, checkFutureMissions: true);
        game.PlayUntil(() => !Scene.Loading, atMostSeconds: 10);
        // Achievements that follow from the description must not be announced as new.
        Achievements.forceRecheck = false;
    }

    public static void Reach(int stage, int level, int? bounty, bool tutorialsDone)
    {
        Cheats.Instance.disableTutorials = Cheats.Instance.skipIntro = tutorialsDone;
        Saves.gdprAccepted = true;
        foreach (var offer in Store.specialOffers.Values) offer.promptShown = tutorialsDone;
        Game.alienAdsEnabled = !tutorialsDone;
        Game.evolutionStage = stage;

        // Bounty level 0 marks a game that has never been played.
        var isNew = !tutorialsDone && level == 1 && stage == 1;
        Game.BountyLevel = bounty ?? (isNew ? 0 : BountyThatHolds(level));

        // Only a new player still gets the prompts for cloud save.
        Cloud.promptShown1 = Cloud.promptShown2 = Game.BountyLevel > 0;
    }

    /// <summary>Completes the missions without their rewards: the player owns only what the description says.</summary>
    public static void PassMissions(bool leaveThoseAhead)
    {
        foreach (var mission in Missions.missions)
            if (!leaveThoseAhead || mission.unlockLevel <= MissionManager.GetCurrentLevel()) mission.state = Mission.State.Claimed;
    }

    public static void Give(string id, int level)
    {
        switch (Inventory.GetInventoryItem(id))
        {
            case UpgradableObject item:
                (item.IsUnlocked, item.currentLevel) = (true, level);
                Inventory.maxUnlockedTiers[(int)item.type] = Math.Max(Inventory.maxUnlockedTiers[(int)item.type], item.tier);
                Inventory.SetCurrentObject(item);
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

    /// <summary>Gives the player a node for free. Nodes that open automatically with it are opened, too.</summary>
    public static void Learn(string name, int points)
    {
        var node = Trees.GetSkill(name) ?? throw new ArgumentException($"No node is called \"{name}\".");
        (node.unlocked, node.allocatedPoints) = (true, points);
        NotificationCenter.PostNotification("evoSkillUnlocked", node);
    }

    public static int BountyThatHolds(int level)
    {
        var bounty = 1;
        while (Game.GetDisplayLevelForBountyLevel(bounty + 1) <= level) bounty++;
        return bounty;
    }
}
