/*
 * Fills the managers of the current game with a varied player, so that a save and a load have
 * something to lose. The calls have an order: InventCatalogues creates entries, Become sets the
 * state of the player, and UseInventedCatalogues then fills in the invented entries. A new game
 * that is to load the resulting save needs InventCatalogues again first, because the save refers
 * to those entries by name.
 */
namespace Vorniks.Tests;

/// <summary>A player who has at least one of everything that a saved game can contain.</summary>
static class RichPlayer
{
    public static void Become()
    {
        // Must come first: it puts serial numbers into everything it reaches, and would overwrite
        // the chosen values below.
        ManagerState.ChangeEverything();
        Game.evolutionStage = 9;
        Game.BountyLevel = 120;
        Game.maxBountyLevelReached = 200;
        Game.monsterIndexSinglePlayer = 23;
        Game.soundVolume = 3;
        Game.musicVolume = 0;
        Game.avatarId = "Fire Armor 1";
        Game.singlePlayerBountyInProgress = "raptor";
        // Three different times (22:00 and 23:00 yesterday, 20:00 today, in UTC), so that dates
        // mixed up by a load are noticed.
        Game.minimizeDate = Clock.UtcNow.Date.AddHours(-2);
        Game.minimizeDateForOfflineProgress = Clock.UtcNow.Date.AddHours(-1);
        Game.latestMinimizeDate = Clock.UtcNow.Date.AddHours(20);
        // ChangeEverything does not go into maps or into the objects of a list, so abilities,
        // tutorials and missions are set by hand.
        Game.AbilitiesUsed[Inventory.abilities[0].ItemId] = 4;
        (Arena.currentArenaIndex, Fugitives.currentDay) = (1, 17);
        Tutorials.tutorialStatus["fuse"] = true;
        foreach (var mission in Missions.missions) mission.state = Mission.State.Claimed;
        OwnThings();
        OpenChests();
        GoOnline();
    }

    /// <summary>Creates what the game otherwise knows from its tables and the server before it reads a save.</summary>
    public static void InventCatalogues()
    {
        // The key "cup", the key "pack" and the two tiers are what UseInventedCatalogues looks up.
        Arena.tournamentModels["cup"] = new() { modelID = "cup", bossModel = "king" };
        Arena.arenaTiers = [new(), new()];
        Store.specialOffers["pack"] = new() { storeProductId = "pack" };
    }

    /// <summary>
    /// Needs InventCatalogues before it, or the lookups of "cup", "pack" and the second tier fail.
    /// </summary>
    public static void UseInventedCatalogues()
    {
        var today = Clock.Today;
        (Arena.arenaTiers[0].nbWins, Arena.arenaTiers[1].nbWins) = (5, 2);
        // The values differ from the defaults, because a lost default would look the same after
        // loading.
        Arena.currentTournament = new()
        {
            tournamentModel = Arena.tournamentModels["cup"], tournamentID = "t1", bucketIndex = 4, currentScore = 77,
            startDate = today.AddDays(-1), endDate = today.AddDays(2), baseMonsterDPS = 2.5, baseMonsterLife = 3.5,
            status = TournamentStatus.Active, chestRewardsGiven = true, lteId = 8, ltePrefix = "xmas",
        };
        var node = Trees.allSkills["Berserk"];
        node.unlocked = true;
        node.allocatedPoints = 3;
        node.isDisabled = true;
        var offer = Store.specialOffers["pack"];
        offer.purchased = true;
        offer.promptShown = true;
        offer.activationDate = today;

        var bundle = new Bundle
        {
            bundleId = "spring", localePrefix = "SPRING", storeProductId = "bundle_5", priceCredits = 10, vipPoints = 20, nbPurchases = 1,
            maxPurchases = 2, activationDate = today, duration = TimeSpan.FromDays(2),
        };
        bundle.items[0] = BonusObject.Spawn(BonusType.Credits, 500);
        bundle.items[1] = BonusObject.Spawn(BonusType.LegendaryChest, 2);
        (bundle.items[2] = BonusObject.Spawn(BonusType.Object, 1)).inventoryItemId = Inventory.allUpgradableObjectsArray[6].ItemId;
        // One bundle goes to the front and one to the end. Describe writes the index into each
        // line, so their order is compared too.
        Bundles.bundles.Insert(0, bundle);
        Bundles.bundles.Add(new() { bundleId = "winter", isExpired = true });
    }

    static void OwnThings()
    {
        foreach (var (i, gem) in Inventory.gems.Index()) (gem.IsUnlocked, gem.stackSize) = (true, i + 1);
        foreach (var (i, artefact) in Inventory.artefacts.Index()) artefact.currentLevel = i % 5;
        // Only the first ability has a charge time, so both a set and an empty date are saved.
        foreach (var (i, ability) in Inventory.abilities.Index())
            (ability.currentStackSize, ability.chargeStartTime) = (i, i == 0 ? Clock.Today : default);
        // Leaves out items 6, 13, 20 and so on, so that some are not handed out. The bundle above
        // offers item 6, one of these.
        foreach (var (i, item) in Inventory.allUpgradableObjectsArray.Index().Where(entry => entry.Index % 7 != 6))
        {
            item.IsUnlocked = true;
            // The remainders mix the properties: item 7 gets level 8 and one duplicate, is not
            // legendary, and has its gem in slot 1.
            item.currentLevel = 1 + i % 11;
            item.duplicates = i % 3;
            item.isLegendary = i % 4 == 0;
            item.EquipGemInSlot(Inventory.gems[i % Inventory.gems.Count], i % 3, postNotifications: false, updateBackupGems: true);
            // One slot further than the normal gem, so that the two sets of sockets cannot be
            // confused unnoticed.
            item.gemsChallengeMode[(i + 1) % 3] = Inventory.gems[i % 5];
            // Copied before SetCurrentObject, so the challenge set gets the item that was current
            // for this type until now.
            Inventory.currentItemChallengeMode[item.type] = Inventory.currentItemNormalMode[item.type];
            Inventory.SetCurrentObject(item);
        }
        Inventory.maxUnlockedTiers[0] = 5;
        Inventory.maxUnlockedTiers[1] = 5;
        Inventory.maxUnlockedTiers[2] = 5;
        (Inventory.gemsForFuse[0], Inventory.gemsForFuse[2]) = (Inventory.gems[1], Inventory.gems[2]);
        (Inventory.medals[EventBadge.Gold], Inventory.medals[EventBadge.Tin]) = (2, 7);
        Inventory.SetNbDrops([4, 5, 6]);
        // Comes after the loop, because sockets were also filled there by plain assignment.
        Inventory.RecalculateEquippedGemsNumber();
    }

    static void OpenChests()
    {
        foreach (var table in Bonuses.chestItemChances.Values) table.GetNextDrop();
        // Relies on the timed kinds being neighbours in the enum. Each kind gets its own date and
        // minutes, so that swapped entries show.
        for (var kind = BonusType.GoldBoostTimed; kind <= BonusType.MonsterGoldTimed; kind++)
            (Bonuses.timedBonusExpiryDates[kind], Bonuses.timedBonusMinutes[kind]) = (Clock.Today.AddDays((int)kind), 1e6 + (int)kind);
        DailyAds.currentDailyBonus = BonusType.GoldBoostTimed;
        Store.grantedTransactions.Add("receipt 17");
        Store.promotionPurchases["sale_credits"] = 2;
    }

    static void GoOnline()
    {
        Guilds.cachedGuildBonuses = new() { [ItemType.Weapon] = 5, [ItemType.Armor] = 6, [ItemType.Robot] = 7 };
        Guilds.lastJoinDates.AddRange(Clock.Today, Clock.Today.AddHours(1));
        // An id of 2 to the power of 40 does not fit into 32 bits. The second gift keeps the
        // default id.
        Guilds.issuedGifts.Add(new() { giftId = 1L << 40, issued = Clock.Today, price = 250 });
        Guilds.issuedGifts.Add(new() { issued = Clock.Today, price = 50 });
        // One reward with chests and one without, so that both forms are saved.
        Guilds.pendingRewards.Add(new() { shards = 30, guildChests = { [2] = 2, [4] = 1 } });
        Guilds.pendingRewards.Add(new() { shards = 5 });
        Guilds.settledReceipts.Add("receipt 9");
        News.states.Add(new() { id = "welcome", claimed = true, visualized = true, lastModified = Clock.Today });
        Graphics.avatars.saveData.Add(new() { id = "Fire Armor 1", viewed = true });
    }
}
