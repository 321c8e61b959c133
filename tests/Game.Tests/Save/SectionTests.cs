/*
 * Checks how single parts of a save are read and written. Most tests hand Load a small save with
 * only the keys in question, or change the running game, save it and load the result, and then
 * look at the managers. Load replaces the game, so items and gems taken before it belong to the
 * old one and must be looked up again. It also fails if loading leaves a notice for the player, so
 * these saves must all be accepted quietly.
 */
namespace Vorniks.Tests;

public sealed class SectionTests : SaveTest
{
    [Fact]
    public void An_empty_save_is_a_new_player()
    {
        // Without any keys, the values below are what loading gives for keys that are absent.
        Load([]);
        Assert.Equal((1, 0, 2, 2, "Generic Armor 1"),
            (Game.evolutionStage, Game.BountyLevel, Game.soundVolume, Game.musicVolume, Game.avatarId));
        Assert.Equal((Game.GoldStartGame, 60, 100, 20),
            (Inventory.totalGold, Inventory.totalCredits.Get(), Inventory.TotalEnergy, Inventory.TotalShards));
        Assert.Equal((0, 1, 1),
            (Inventory.evolutionPoints.Get(), Inventory.evolutionMutagenPoints.Get(), Inventory.evolutionRedPills.Get()));
        Assert.Equal(["Generic Weapon 1", "Generic Armor 1", "Generic Minion 1"],
            Inventory.allUpgradableObjectsArray.Where(item => item.IsUnlocked && item.IsObjectCurrent()).Select(item => item.ItemId));
        Assert.Equal(Clock.Now.AddMinutes(20), Bonuses.freeChestDate);
        Assert.Equal((-5, default), (Game.additionalLifeMultipliersCached[6], Game.minimizeDate));
    }

    [Fact]
    public void The_points_of_an_evolution_are_in_the_save_that_it_makes()
    {
        // The player already has points: a save without any would get some as a gift, which could hide a fault.
        (Game.BountyLevel, Inventory.evolutionPoints) = (80, 5);
        Game.ResetGameBeforeStageRestart();
        Game.Evolve();
        // Reads the save that evolving has made, where Save() would make a new one and prove
        // nothing about it. EncodeData also undoes its own encoding. The 5 points from before have
        // become 7.
        Load(SavePacking.Unpack(GameStateManager.EncodeData(Saves.GetSaveGameData()!)));
        Assert.Equal((3, 7), (Game.evolutionStage, Inventory.evolutionPoints.Get()));
    }

    /// <summary>
    /// Both sides of the limit: 39 cups leave only world 0 open, and 40 open world 1. The save
    /// names no current arena, yet the highest open one is chosen.
    /// </summary>
    [Theory]
    [InlineData(39, 0)]
    [InlineData(40, 1)]
    public void Cups_alone_open_worlds(int cups, int highest)
    {
        Load(new() { { "arenaPoints", cups } });
        Assert.Equal((cups, highest, highest), (Arena.arenaPoints.Get(), Arena.GetMaxUnlockedArenaTierIndex(), Arena.currentArenaIndex));
    }

    /// <summary>
    /// Stage 4 lies three stages after the first, hence 3 points. With 2 points allocated in a
    /// known node, the player is not without points and gets none.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, 0)]
    public void An_evolved_player_without_any_points_gets_one_for_each_stage(int allocated, int points)
    {
        // The points of a node that the table no longer has are lost.
        var known = Trees.allSkills["Login Bonus"];
        // Node 998 is not in the table, so its 4 points must not count as allocated, or the first
        // case would give no gift.
        SaveMap[] nodes = [Node(998, 4), Node(known.nodeIdx, allocated)];
        Load(new() { { "evolutionStage", 4 }, { "skillTreeData", nodes } });
        Assert.Equal(points, Inventory.evolutionPoints.Get());

        static SaveMap Node(int index, int points) =>
            new() { { "tree_index", 2 }, { "node_index", index }, { "unlocked", true }, { "allocated", points } };
    }

    /// <summary>
    /// The absence counts from the moment of saving, or from the latest leaving if that is later,
    /// as with one hour ahead. A date a whole year ahead is not believed, and the moment of saving
    /// is used.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 1)]
    [InlineData(365 * 24, 0)]
    public void A_save_says_from_when_on_the_absence_counts(int hoursToLatestLeaving, int hoursToAbsence)
    {
        var now = Clock.UtcNow;
        Game.latestMinimizeDate = now.AddHours(hoursToLatestLeaving);
        var save = Save();
        // Saving leaves the running game's own dates empty; they appear only when the save is
        // loaded.
        Assert.Equal((default, default), (Game.minimizeDate, Game.minimizeDateForOfflineProgress));

        Load(save);
        Assert.Equal(now.AddHours(hoursToAbsence), Game.minimizeDate, TimeSpan.FromMilliseconds(1));
        Assert.Equal(Game.minimizeDate, Game.minimizeDateForOfflineProgress);
        Assert.Equal(Game.minimizeDate, Game.latestMinimizeDate);
    }

    /// <summary>
    /// The zones are at the extremes, UTC+14 and UTC-11, and one is off by a part of an hour,
    /// UTC+5:45. In Kiritimati, a wall clock time of 8 hours ago would lie 6 hours in the future if
    /// it were read as UTC.
    /// </summary>
    [Theory]
    [InlineData("Pacific/Kiritimati")]
    [InlineData("Asia/Kathmandu")]
    [InlineData("Pacific/Pago_Pago")]
    public void An_older_save_has_the_absence_as_the_wall_clock_showed_it(string zone)
    {
        game.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        var left = Clock.Now.AddHours(-8);
        Load(new() { { "minimizeDate", left }, { "minimizeDateForOfflineProgress", left }, { "latestMinimizeDate", left } });
        Assert.Equal(Clock.UtcNow.AddHours(-8), Game.minimizeDate, TimeSpan.FromMilliseconds(1));
        Assert.Equal((Game.minimizeDate, Game.minimizeDate), (Game.minimizeDateForOfflineProgress, Game.latestMinimizeDate));
    }

    /// <summary>
    /// With nothing fused away, the one gem is still in its socket after loading. With two fused
    /// away, more than there were, the socket is empty and the count is 0 instead of negative.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "0:2")]
    [InlineData(2, 0, null)]
    public void A_save_in_a_boss_hunt_holds_normal_play_and_makes_no_gems(int fusedAway, int left, string? inSocket)
    {
        var (weapon, gem) = (Inventory.currentWeapon, Inventory.GetGem(GemType.Power, 2)!);
        (weapon.currentLevel, gem.stackSize) = (4, 1);
        weapon.EquipGemInSlot(gem, 1, postNotifications: false, updateBackupGems: true);
        // The same single gem also sits in the challenge set of the armor. It must not turn up in
        // the armor's normal sockets or be counted twice.
        if (fusedAway == 0) Inventory.currentArmor.gemsChallengeMode[0] = gem;
        // Switched on only after the gem has been equipped, so that the gem belongs to normal
        // play.
        Hunts.challengeModeOn = true;
        gem.stackSize -= fusedAway;
        var before = ManagerState.Describe();
        var save = Save();
        // Writing normal play into the save must not disturb the hunt that is still running.
        Assert.Equal(before, ManagerState.Describe());

        Load(save);
        Assert.Equal((4, inSocket), (Inventory.currentWeapon.currentLevel, Inventory.currentWeapon.gems[1]?.ItemId));
        Assert.Equal((left, null), (Inventory.GetCurrentGemsNumber(), Inventory.currentArmor.gems[0]));
    }

    [Fact]
    public void Skill_points_that_still_wait_on_an_item_are_saved()
    {
        (Inventory.skillPoints, Inventory.currentWeapon.skillPointsToCollect) = (3, 2);
        // The 3 points in stock and the 2 on the weapon come back as 5 in stock.
        Load(Save());
        Assert.Equal(5, Inventory.skillPoints.Get());
    }

    [Fact]
    public void A_save_that_takes_the_place_of_a_damaged_one_inherits_no_lost_skills()
    {
        Inventory.skillPointsAssigned[0] = 150;
        // Load would start a new game, in which the 150 assigned points are gone anyway. Here the
        // empty save is read into the same game, where they could be mistaken for lost ones.
        Saves.gameData = [];
        Saves.LoadGameState(loadUserID: true);
        Assert.Equal([0, 0, 0], Inventory.mostSkillPointsLost);
    }

    [Fact]
    public void Earlier_forms_are_read()
    {
        SaveMap[] items =
            [new() { { "itemId", "Fire Weapon 1" }, { "type", "weapon" }, { "level", 6 }, { "status", true }, { "current", true } }];
        // Where both forms of the multiplier are present, the value without "Ex" wins, 1.5 and not
        // 9.
        Load(new()
        {
            { "lifeBaseMultiplierCached", 1.5 }, { "lifeBaseMultiplierCachedEx", 9 }, { "inventoryStatus", items },
            { "guild_cachedStatus", "active" }, { "guild_unseen_rewards", new[] { new SaveMap { { "shards", 4 }, { "tier", 3 } } } },
        });
        Assert.Equal((1.5, "Fire Weapon 1", true),
            (Game.lifeBaseMultiplierCached, Inventory.currentWeapon.ItemId, Guilds.unlocked));
        // Tiers count from 1 and the array from 0, so a reward of tier 3 becomes one chest at
        // index 2.
        Assert.Equal([0, 0, 1, 0, 0], Guilds.pendingRewards.Single().guildChests.Select(count => count.Get()));
    }

    [Fact]
    public void What_is_gone_from_the_game_or_out_of_date_is_passed_over()
    {
        // The join of 30 hours ago is dropped and the one of 2 hours ago stays. The live value has
        // to be set in the callback, after Load has created the new game and before it reads the
        // save.
        Load(new()
        {
            { "inventoryStatus", new[] { new SaveMap { { "itemId", "Gone" }, { "type", "armor" } } } }, { "fuseSlot1", "9:9" },
            { "currentWeaponNormalMode", "Gone" }, { "currentTournament", new SaveMap { { "model", "gone" } } },
            { "timedBonusExpiryDates", new SaveMap { { "gone", Clock.Now } } }, { "bountyChests", 3 },
            { "nbGuildJoins", 2 }, { "guildJoin_0", Clock.Now.AddHours(-30) }, { "guildJoin_1", Clock.Now.AddHours(-2) },
        }, before: () => game.SetLiveValue("Variables", "disableSavingOfBountyChests", true));
        Assert.Equal(("Generic Weapon 1", null, 0),
            (Inventory.currentWeapon.ItemId, Inventory.gemsForFuse[1], Inventory.bountyChestNumber.Get()));
        Assert.Null(Arena.currentTournament);
        Assert.Empty(Bonuses.timedBonusExpiryDates);
        Assert.Single(Guilds.lastJoinDates);
    }

    [Fact]
    public void A_damaged_mission_medal_or_portrait_costs_only_itself()
    {
        var ids = Missions.missions.Select(mission => mission.missionId).ToArray();
        // The first mission has no state and the second is complete, so reading must go on after a
        // damaged entry.
        SaveMap[] missions = [new() { { "missionId", ids[0] } }, new() { { "missionId", ids[1] }, { "state", Mission.State.Claimed } }];
        Load(new()
        {
            { "missions", missions }, { "inventory_armor_sort_mode", 2 },
            { "medals", new SaveMap[] { new() { { "badge", 7 }, { "count", 2 } }, new() { { "badge", 3 } } } },
            { "portraits", new object[] { new SaveMap { { "id", "first" }, { "viewed", true } }, 5 } },
        });
        Assert.Equal(Mission.State.Claimed, Missions.missions[1].state);
        // The medal without a count is left out, so Single finds only badge 7 with its count of 2.
        Assert.Equal((2, InventoryScrollViewSorter.SortMode.Element), (Inventory.medals.Single().Value, Inventory.armorSort));
        // The 5 is not a map and is skipped, while the portrait before it is kept.
        Assert.Equal("first", Graphics.avatars.saveData.Single().id);
    }
}
