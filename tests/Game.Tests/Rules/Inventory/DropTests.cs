namespace Vorniks.Tests;

public sealed class DropTests() : GameTest(A.Player())
{
    const int Draws = 20_000;

    [Fact]
    public void Collecting_says_no_when_the_player_got_nothing()
    {
        Assert.True(Inventory.collectInventoryObject("Fire Weapon 1", onlyIfLocked: true));
        Assert.False(Inventory.collectInventoryObject("Fire Weapon 1", onlyIfLocked: true));
        Assert.True(Inventory.IsObjectUnlocked("Fire Weapon 1"));

        Assert.False(Inventory.collectInventoryObject("Excalibur"));
        Assert.False(Inventory.collectLegendaryObject("Excalibur"));
        Assert.Equal(2, game.TakeErrors().Count(error => error.Contains("Excalibur")));
    }

    [Fact]
    public void What_a_level_brings_is_listed_once_until_the_next_one_is_loaded()
    {
        foreach (var id in (string[])["fire_artefact", "Fire Weapon 1", "fire_artefact"]) Inventory.collectInventoryObject(id);
        Assert.Equal(["fire_artefact", "Fire Weapon 1"], Inventory.GetCollectedObjects().Select(item => item.ItemId));
        Assert.Equal(2, Inventory.artefactsDictionary["fire_artefact"].currentLevel);
        Game.RetryLevel();
        Assert.Empty(Inventory.GetCollectedObjects());
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(5, false)]
    public void A_type_that_leads_by_three_drops_waits(int weapons, bool takesPart)
    {
        var types = Shares(() =>
        {
            Inventory.SetNbDrops([weapons, 2, 2]);
            return Inventory.GetRandomEquipment();
        }).Keys.Select(item => item.type).Distinct().Order();
        Assert.Equal(takesPart ? [ItemType.Weapon, ItemType.Armor, ItemType.Robot] : [ItemType.Armor, ItemType.Robot], types);
        Assert.Equal(weapons + 5, Inventory.GetNbDrops().Sum());
    }

    [Fact]
    public void New_gear_drops_most_and_dear_levels_least()
    {
        foreach (var item in Inventory.allUpgradableObjectsArray) item.premium = true;
        UpgradableObject[] candidates = [.. Inventory.weapons.Where(weapon => weapon.tier == 1).Take(3)];
        foreach (var (item, cost) in candidates.Zip([2.0, 1, 4]))
        {
            item.premium = false;
            item.IsUnlocked = cost != 2;
            item.multiplier *= 1000 * cost / item.upgradeCost;
        }
        Inventory.ForgetItemValues();

        var shares = Shares(() =>
        {
            Inventory.SetNbDrops([0, 0, 0]);
            return Inventory.GetRandomEquipment();
        });
        foreach (var (item, weight) in candidates.Zip([150, 100, 25])) Assert.Equal(weight / 275.0, shares[item], .015);
    }

    [Fact]
    public void Gear_of_a_tier_drops_whether_it_is_owned_or_not()
    {
        var drops = Shares(() => Inventory.GetRandomEquipmentOfTierAndType(9, ItemType.Armor)).Keys.Select(item => item.ItemId);
        Assert.Equal(Inventory.armors.Where(armour => armour is { tier: 5, premium: false }).Select(item => item.ItemId).Order(), drops.Order());
        Assert.Equal([0, Draws, 0], Inventory.GetNbDrops());
    }

    [Fact]
    public void The_highest_open_tier_is_told_for_each_type()
    {
        Assert.Equal(1, Inventory.GetMaxTierForItemType(ItemType.Armor));
        Inventory.maxUnlockedTiers[(int)ItemType.Armor] = Game.maxTier;
        Assert.Equal([1, Game.maxTier, 1], InventoryManager.EquipmentTypes.ToArray().Select(Inventory.GetMaxTierForItemType));
    }

    [Fact]
    public void An_item_becomes_legendary_once_and_is_owned_then()
    {
        var heard = Hear("legendaryCollected");
        Assert.False(Inventory.HasMinLegendaryItemsNumber(0));
        Assert.True(Inventory.collectLegendaryObject("Fire Weapon 1"));
        Assert.False(Inventory.collectLegendaryObject("Fire Weapon 1"));

        Assert.True(Assert.Single(heard).sender is Weapon { IsUnlocked: true, isLegendary: true, currentLevel: 1 });
        Assert.Equal((true, false), (Inventory.HasMinLegendaryItemsNumber(1), Inventory.HasMinLegendaryItemsNumber(2)));
    }

    [Fact]
    public void Levels_drop_only_for_owned_items_that_can_rise()
    {
        Inventory.weapons.First(weapon => weapon.tier == 3).IsUnlocked = true;
        Inventory.weapons[0].currentLevel = 12;
        Assert.Equal(new HashSet<UpgradableObject?> { Inventory.armors[0], Inventory.robots[0] },
            Shares(Inventory.GetRandomUpgradableEquipment).Keys.ToHashSet<UpgradableObject?>());

        Inventory.armors[0].currentLevel = Inventory.robots[0].currentLevel = 12;
        Assert.Null(Inventory.GetRandomUpgradableEquipment());
    }

    [Fact]
    public void A_legendary_drop_prefers_its_tier_and_never_goes_above()
    {
        var (third, fourth) = (Inventory.weapons.First(weapon => weapon.tier == 3), Inventory.weapons.First(weapon => weapon.tier == 4));
        third.IsUnlocked = fourth.IsUnlocked = true;
        foreach (var tier in new[] { 3, 1, 1, 1 })
        {
            var item = Inventory.GetRandomLegendaryItemDrop(3)!;
            Assert.Equal(tier, item.tier);
            item.isLegendary = true;
        }
        Assert.Null(Inventory.GetRandomLegendaryItemDrop(3));
    }

    [Fact]
    public void Each_piece_of_the_tier_turns_legendary_equally_often()
    {
        string[] owned = ["Dark Weapon 1", "Fire Armor 1", "Generic Armor 1", "Generic Minion 1", "Generic Weapon 1", "Tech Weapon 1"];
        foreach (var id in owned) Own(id);
        Own("Tech Weapon 1", level: 12).Equip();

        var shares = Shares(() => Inventory.GetRandomLegendaryItemDrop(1));
        Assert.Equal(owned, shares.Keys.Select(item => item.ItemId).Order());
        foreach (var share in shares.Values) Assert.Equal(1.0 / owned.Length, share, .02);
    }

    [Fact]
    public void Gems_drop_in_both_kinds_up_to_the_top_level()
    {
        Assert.Equal(["0:8", "1:8"], Shares(() => Inventory.GetRandomGemOfLevel(12)).Keys.Select(gem => gem.ItemId).Order());
        Assert.Null(Inventory.GetRandomGemOfLevel(0));
    }

    [Fact]
    public void Artefacts_that_lag_behind_drop_most_and_full_ones_or_those_of_later_arenas_never()
    {
        Artefact[] pool = [Found("cost_artefact", 5), Found("fire_artefact", 1), Found("gems_artefact", 2), Found("life_artefact", 12)];
        Arena.arenaTiers =
            [new() { artefacts = [.. pool.Select(artefact => artefact.ItemId), "unknown"] }, new() { artefacts = ["dodge_artefact"] }];

        var shares = Shares(Inventory.GetRandomArtefact);
        Assert.Equal(3, shares.Count);
        foreach (var (artefact, weight) in pool.Zip([2, 100, 11])) Assert.Equal(weight / 113.0, shares[artefact], .006);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, .5)]
    [InlineData(10, .9)]
    [InlineData(11, .9545)]
    [InlineData(20, .975)]
    public void High_artefacts_mostly_give_way_to_another_reward(int level, double share)
    {
        var artefact = Found("cost_artefact", level, tier: 5);
        var switched = Enumerable.Range(0, Draws).Count(_ => Inventory.ShouldSwitchArtefactForAnotherBonus(artefact));
        Assert.Equal(share, switched / (double)Draws, .01);
    }

    static Dictionary<T, double> Shares<T>(Func<T?> draw) where T : class =>
        Enumerable.Range(0, Draws).CountBy(_ => draw()!).ToDictionary(pair => pair.Key, pair => pair.Value / (double)Draws);
}
