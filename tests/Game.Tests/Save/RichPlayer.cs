namespace Vorniks.Tests;

/// <summary>Somebody who has something of all that a saved game can hold.</summary>
static class RichPlayer
{
    static InventoryManager Inventory => InventoryManager.Instance;

    public static void Become()
    {
        ManagerState.ChangeEverything();
        var game = GameManager.Instance;
        (game.evolutionStage, game.BountyLevel, game.maxBountyLevelReached, game.monsterIndexSinglePlayer) = (9, 120, 200, 23);
        (game.soundVolume, game.musicVolume, game.avatarId, game.singlePlayerBountyInProgress) = (3, 0, "Fire Armor 1", "raptor");
        game.minimizeDate = Clock.UtcNow.Date.AddHours(-2);
        game.minimizeDateForOfflineProgress = Clock.UtcNow.Date.AddHours(-1);
        game.latestMinimizeDate = Clock.UtcNow.Date.AddHours(20);
        game.AbilitiesUsed[Inventory.abilities[0].ItemId] = 4;
        (MultiplayerManager.Instance.currentArenaIndex, FugitiveManager.Instance.currentDay) = (1, 17);
        TutorialManager.Instance.tutorialStatus["fuse"] = true;
        foreach (var mission in MissionManager.Instance.missions) mission.state = Mission.State.Claimed;
        OwnThings();
        OpenChests();
        GoOnline();
    }

    /// <summary>What the game knows before it reads a save, in place of its tables and the server.</summary>
    public static void InventCatalogues()
    {
        MultiplayerManager.Instance.tournamentModels["cup"] = new() { modelID = "cup", bossModel = "king" };
        MultiplayerManager.Instance.arenaTiers = [new(), new()];
        StoreManager.Instance.specialOffers["pack"] = new() { storeProductId = "pack" };
    }

    public static void UseInventedCatalogues()
    {
        var (arena, today) = (MultiplayerManager.Instance, Clock.Today);
        (arena.arenaTiers[0].nbWins, arena.arenaTiers[1].nbWins) = (5, 2);
        arena.currentTournament = new()
        {
            tournamentModel = arena.tournamentModels["cup"], tournamentID = "t1", bucketIndex = 4, currentScore = 77,
            startDate = today.AddDays(-1), endDate = today.AddDays(2), baseMonsterDPS = 2.5, baseMonsterLife = 3.5,
            status = TournamentStatus.Active, chestRewardsGiven = true, lteId = 8, ltePrefix = "xmas",
        };
        var node = EvolutionSkillTreeManager.Instance.allSkills["Berserk"];
        (node.unlocked, node.allocatedPoints, node.isDisabled) = (true, 3, true);
        var offer = StoreManager.Instance.specialOffers["pack"];
        (offer.purchased, offer.promptShown, offer.activationDate) = (true, true, today);

        var bundle = new Bundle
        {
            bundleId = "spring", localePrefix = "SPRING", storeProductId = "bundle_5", priceCredits = 10, vipPoints = 20, nbPurchases = 1,
            maxPurchases = 2, activationDate = today, duration = TimeSpan.FromDays(2),
        };
        bundle.items[0] = BonusObject.Spawn(BonusType.Credits, 500);
        bundle.items[1] = BonusObject.Spawn(BonusType.LegendaryChest, 2);
        (bundle.items[2] = BonusObject.Spawn(BonusType.Object, 1)).inventoryItemId = Inventory.allUpgradableObjectsArray[6].ItemId;
        BundlesManager.Instance.bundles.Insert(0, bundle);
        BundlesManager.Instance.bundles.Add(new() { bundleId = "winter", isExpired = true });
    }

    static void OwnThings()
    {
        var inventory = Inventory;
        foreach (var (i, gem) in inventory.gems.Index()) (gem.IsUnlocked, gem.stackSize) = (true, i + 1);
        foreach (var (i, artefact) in inventory.artefacts.Index()) artefact.currentLevel = i % 5;
        foreach (var (i, ability) in inventory.abilities.Index())
            (ability.currentStackSize, ability.chargeStartTime) = (i, i == 0 ? Clock.Today : default);
        foreach (var (i, item) in inventory.allUpgradableObjectsArray.Index().Where(entry => entry.Index % 7 != 6))
        {
            (item.IsUnlocked, item.currentLevel, item.duplicates, item.isLegendary) = (true, 1 + i % 11, i % 3, i % 4 == 0);
            item.EquipGemInSlot(inventory.gems[i % inventory.gems.Count], i % 3, postNotifications: false, updateBackupGems: true);
            item.gemsChallengeMode[(i + 1) % 3] = inventory.gems[i % 5];
            inventory.currentItemChallengeMode[item.type] = inventory.currentItemNormalMode[item.type];
            inventory.SetCurrentObject(item);
        }
        (inventory.maxUnlockedTiers[0], inventory.maxUnlockedTiers[1], inventory.maxUnlockedTiers[2]) = (5, 5, 5);
        (inventory.gemsForFuse[0], inventory.gemsForFuse[2]) = (inventory.gems[1], inventory.gems[2]);
        (inventory.medals[EventBadge.Gold], inventory.medals[EventBadge.Tin]) = (2, 7);
        inventory.SetNbDrops([4, 5, 6]);
        inventory.RecalculateEquippedGemsNumber();
    }

    static void OpenChests()
    {
        var bonuses = BonusManager.Instance;
        foreach (var table in bonuses.chestItemChances.Values) table.GetNextDrop();
        for (var kind = BonusType.GoldBoostTimed; kind <= BonusType.MonsterGoldTimed; kind++)
            (bonuses.timedBonusExpiryDates[kind], bonuses.timedBonusMinutes[kind]) = (Clock.Today.AddDays((int)kind), 1e6 + (int)kind);
        DailyAdsManager.Instance.currentDailyBonus = BonusType.GoldBoostTimed;
        StoreManager.Instance.grantedTransactions.Add("receipt 17");
        StoreManager.Instance.promotionPurchases["sale_credits"] = 2;
    }

    static void GoOnline()
    {
        var guilds = GuildManager.Instance;
        guilds.cachedGuildBonuses = new() { [ItemType.Weapon] = 5, [ItemType.Armor] = 6, [ItemType.Robot] = 7 };
        guilds.lastJoinDates.AddRange(Clock.Today, Clock.Today.AddHours(1));
        guilds.issuedGifts.Add(new() { giftId = 1L << 40, issued = Clock.Today, price = 250 });
        guilds.issuedGifts.Add(new() { issued = Clock.Today, price = 50 });
        guilds.pendingRewards.Add(new() { shards = 30, guildChests = { [2] = 2, [4] = 1 } });
        guilds.pendingRewards.Add(new() { shards = 5 });
        guilds.settledReceipts.Add("receipt 9");
        NewsManager.Instance.states.Add(new() { id = "welcome", claimed = true, visualized = true, lastModified = Clock.Today });
        GraphicsManager.Instance.avatars.saveData.Add(new() { id = "Fire Armor 1", viewed = true });
    }
}
