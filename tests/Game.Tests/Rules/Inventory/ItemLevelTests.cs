/*
 * Checks how an item gains levels and what hangs on them: the price, the cap of a tier, gifts from
 * perks, the levels lent in a boss hunt and the opening of tiers. The tests set fields or post a
 * notification by hand, then read the outcome from the item or from the shared Inventory. Hear has
 * to come before the action, since its list gathers what is posted afterwards. What a find in a
 * hunt brings is read after EndHunt, when the earned level is back in place.
 */
namespace Vorniks.Tests;

public sealed class ItemLevelTests : FormulaTest
{
    [Fact]
    public void A_level_out_of_a_copy_costs_no_gold()
    {
        var item = Own("Fire Weapon 1");
        (item.duplicates, Inventory.totalGold) = (1, 7);
        item.Upgrade(silent: false);
        Assert.Equal((2, 0, 7), (item.currentLevel, item.duplicates, (double)Inventory.totalGold));
    }

    /// <summary>
    /// Steps run on across the tiers: tier 2 starts 10 steps in, tier 3 at 24 and tier 5 at 60, so
    /// level 19 of tier 3 is 24 + 18 = 42 steps.
    /// </summary>
    [Theory]
    [InlineData("Fire Weapon 1", 1, 0)]
    [InlineData("Fire Weapon 1", 11, 10)]
    [InlineData("Fire Armor 2", 1, 10)]
    [InlineData("Fire Minion 3", 19, 42)]
    [InlineData("Fire Weapon 5", 1, 60)]
    [InlineData("Fire Weapon 5", 500, 559)]
    public void The_price_grows_with_every_level_and_tier(string id, int level, int steps)
    {
        var item = Own(id, level);
        item.multiplier = 1.25;
        var expected = Game.itemCostInitial * Math.Pow(1 + Game.itemCostLevelMultiplier, steps) * 1.25;
        // Comparing the ratio keeps the tolerance relative; 559 steps make a price far too large
        // for a check by decimal places.
        Assert.Equal(1, item.upgradeCost / expected, 12);
    }

    /// <summary>
    /// A reduction of 95 % stops at 90 %, which leaves a share of 0.1.
    /// </summary>
    [Theory]
    [InlineData(25, 0.75)]
    [InlineData(95, 0.1)]
    public void The_cost_artefact_takes_off_nine_tenths_at_most(double percent, double share)
    {
        var item = Own("Fire Weapon 1");
        var full = item.upgradeCost;
        Found("cost_artefact", initial: percent);
        // Found writes the artefact's fields without posting anything, so the change is announced
        // here before the price is read again.
        NotificationCenter.PostNotification("artefactUpgraded");
        Assert.Equal(share, item.upgradeCost / full, 12);
    }

    [Fact]
    public void An_upgrade_takes_the_gold_earns_a_point_and_tells_the_gain()
    {
        var item = Own("Fire Weapon 1");
        var (power, heard) = (item.GetCurrentPowerValue(), Hear("objectUpgraded"));
        // This gold covers exactly one upgrade. The second call finds none left, hence level 2 and
        // a single notification.
        Inventory.totalGold = item.upgradeCost;
        item.Upgrade(silent: false);
        item.Upgrade(silent: false);

        Assert.Equal((2, 0d, 1), (item.currentLevel, Inventory.totalGold, item.skillPointsToCollect));
        Assert.True(item.GetCurrentPowerValue() > power);
        Assert.Equal(item.GetCurrentPowerValue() - power, Assert.Single(heard).data!["upgradeValue"]);
        // The point waits on the item until this call moves it to the player's own count.
        Inventory.CheckSkillPointsToCollect();
        Assert.Equal((1, 0), (Inventory.skillPoints.Get(), item.skillPointsToCollect));
    }

    [Fact]
    public void Only_the_top_tier_has_no_cap()
    {
        // Infinite gold rules out a plain lack of money, so the refusals below have other grounds:
        // a capped level, an extreme level and an item that is not owned.
        Inventory.totalGold = double.PositiveInfinity;
        var capped = Own("Fire Weapon 2", 16);
        capped.duplicates = 2;
        Assert.False(capped.IsUpgradePossible());
        // At the cap the price reads -1, and the two copies are no longer kept.
        Assert.Equal((-1d, 0), (capped.upgradeCost, capped.duplicates));
        Assert.True(Own("Fire Weapon 5", 500).IsUpgradePossible());
        Assert.False(Own("Fire Weapon 5", 20_000).IsUpgradePossible());
        Assert.False(Item("Water Weapon 1").IsUpgradePossible());
    }

    [Fact]
    public void The_first_find_unlocks_and_each_further_one_is_a_free_level_up_to_the_cap()
    {
        var item = Item("Fire Weapon 1");
        var heard = Hear("objectUnlocked", "duplicateCollected", "objectUpgraded");
        item.Collect();
        item.Collect();
        Assert.Equal((2, 0), (item.currentLevel, item.duplicates));

        // Level 12 is the last of tier 1, so the third find adds neither a level nor a
        // notification.
        item.currentLevel = 12;
        item.Collect();
        Assert.Equal(12, item.currentLevel);
        Assert.Equal(["objectUnlocked", "duplicateCollected", "objectUpgraded"], Names(heard));
    }

    /// <summary>
    /// A hunt of tier 3 lends the tier 3 item level 20 and puts the tier 2 item at 1. Tier 0
    /// singles out no tier, and both get their high level, 20 and 16.
    /// </summary>
    [Theory]
    [InlineData(3, 20, 1)]
    [InlineData(0, 20, 16)]
    public void A_boss_hunt_lends_its_own_levels(int huntTier, int levelOfTier3, int levelOfTier2)
    {
        var (third, second) = (Own("Fire Weapon 3", 4), Own("Fire Weapon 2", 9));
        BeginHunt(huntTier);
        Assert.Equal((levelOfTier3, levelOfTier2), (third.currentLevel, second.currentLevel));
        EndHunt();
        Assert.Equal((4, 9), (third.currentLevel, second.currentLevel));
    }

    /// <summary>
    /// The cap is judged by the earned level, not by the lent one: a tier 3 weapon stands at 20
    /// during a tier 3 hunt, yet its earned 4 becomes 5. The weapon that had earned 12 stays there.
    /// </summary>
    [Theory]
    [InlineData("Fire Weapon 1", 9, 3, 10)]
    [InlineData("Fire Weapon 1", 12, 3, 12)]
    [InlineData("Fire Weapon 3", 4, 3, 5)]
    [InlineData("Fire Weapon 5", 4, 5, 5)]
    public void A_duplicate_found_in_a_boss_hunt_raises_the_earned_level(string id, int level, int huntTier, int after)
    {
        var item = Own(id, level);
        BeginHunt(huntTier);
        item.Collect();
        EndHunt();
        Assert.Equal(after, item.currentLevel);
    }

    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(false, true, 1)]
    [InlineData(true, false, 0)]
    public void Reaching_a_gift_perk_pays_that_gift_unless_the_upgrade_is_silent(bool silent, bool inHunt, int times)
    {
        // The perk sits on another item; its 1000 credits would spoil the expected 20 if the
        // upgrade paid for more than its own item.
        GivePerk(Own("Water Weapon 1"), "giftOfCredits", 1000);
        var item = Own("Fire Weapon 1", 5);
        foreach (var (gift, amount) in new[] { ("giftOfGems", 0), ("giftOfCredits", 20), ("giftOfEnergy", 50), ("giftOfShards", 30) })
            GivePerk(item, gift, amount, unlockLevel: 6);
        if (inHunt) BeginHunt(tier: 3);
        var heard = Hear("perkUnlocked");
        item.duplicates = 2;
        // The two copies pay for levels 6 and 7. The perks open at 6, so the second call must not
        // pay the gifts again.
        item.Upgrade(silent);
        item.Upgrade(silent);

        Assert.Equal(4 * times, heard.Count);
        // The gem gift brings 10 although its perk value is 0.
        Assert.Equal(10 * times, Inventory.GetCurrentGemsNumber());
        Assert.Equal(20 * times, Inventory.totalCredits.Get());
        Assert.Equal((50d * times, 30d * times), (Inventory.TotalEnergy, Inventory.TotalShards));
    }

    [Fact]
    public void A_reset_forgets_the_old_price_and_power()
    {
        var item = Own("Fire Weapon 1");
        // Reading price and power now means that a remembered value, from here or from level 9,
        // would show after the reset.
        var (price, power) = (item.upgradeCost, item.GetCurrentPowerValue());
        item.currentLevel = 9;
        item.EquipGemInSlot(Stack(1, 0), 0, postNotifications: true, updateBackupGems: true);
        Assert.True(item.upgradeCost > price);

        item.ResetObjectLevelAndGems();
        Assert.Equal((price, power), (item.upgradeCost, item.GetCurrentPowerValue()));
        Assert.All(item.gems.Concat(item.gemsNormalMode), Assert.Null);
    }

    /// <summary>
    /// Tier 2 opens at level 9 of tier 1, and tier 3 at level 13 of tier 2. The other two types
    /// stay at 1.
    /// </summary>
    [Theory]
    [InlineData(8, 12, 1)]
    [InlineData(9, 12, 2)]
    [InlineData(9, 13, 3)]
    public void A_tier_opens_for_one_type_when_the_tier_below_has_risen_far_enough(int first, int second, int openTier)
    {
        Own("Fire Weapon 1", first);
        Own("Fire Weapon 2", second);
        NotificationCenter.PostNotification("objectUpgraded");
        Assert.Equal([openTier, 1, 1], Inventory.maxUnlockedTiers);
    }

    /// <summary>
    /// Level 9 opens armour tier 2, where the player owns nothing, so the next object is steered to
    /// that tier and type.
    /// </summary>
    [Fact]
    public void An_open_tier_without_an_item_is_noted()
    {
        Own("Fire Armor 1", 9);
        Inventory.CheckTierUnlock();
        Assert.Equal((2, ItemType.Armor), (Bonuses.forcedTierForNextObject, Bonuses.forceObjectType));
    }

    [Fact]
    public void The_levels_lent_in_a_boss_hunt_open_no_tier()
    {
        BeginHunt();
        Inventory.CheckTierUnlock();
        Assert.Equal([1, 1, 1], Inventory.maxUnlockedTiers);
    }

    [Fact]
    public void Items_of_a_closed_tier_are_owned_but_do_not_count_as_wearable()
    {
        var (high, worn) = (Own("Fire Weapon 4", 3), Inventory.currentWeapon);
        Assert.Equal([worn, high], Inventory.getUnlockedObjectsOfType(ItemType.Weapon, includeTierLocked: true));
        Assert.Equal([worn], Inventory.getUnlockedObjectsOfTypeWithMaxTier(ItemType.Weapon, -1));
        Assert.Equal((4, 0), (Inventory.GetMaxUnlockedTierEver(), Inventory.GetMaxLevelDifference()));
        Assert.False(Inventory.AreEnoughObjectUnlockedForOffer(3, ItemType.Weapon));

        // With tier 4 open, the weapon at level 3 counts as 42 + 3 = 45, which is 44 above the
        // others at level 1. The limit of 3 below still leaves it out.
        Inventory.maxUnlockedTiers[(int)ItemType.Weapon] = 4;
        Assert.Equal((45, 44), (Inventory.GetMaxLevelEquivalentItemType(ItemType.Weapon), Inventory.GetMaxLevelDifference()));
        Assert.Equal([worn], Inventory.getUnlockedObjectsOfTypeWithMaxTier(ItemType.Weapon, 3));
    }

    [Fact]
    public void The_cheapest_upgrade_is_the_first_one_that_is_not_capped()
    {
        Inventory.currentWeapon.currentLevel = 12;
        Assert.Same(Inventory.currentArmor, Inventory.GetCheapestUpgradableObject());
        Inventory.currentArmor.currentLevel = Inventory.currentRobot.currentLevel = 12;
        // The top tier has no cap at 500, but with weapon tier 5 closed this item is not offered
        // either.
        Own("Fire Weapon 5", 500);
        Assert.Null(Inventory.GetCheapestUpgradableObject());
    }
}
