/*
 * Checks the power of weapons, armour and minions, from the bare curve of tier and level up to
 * artefacts, perks, gems, boosts and special modes. Most tests start from the first outfit, grant
 * bonuses and let AssertFactors compare the worn items with their bare values of 10, 100 and 50.
 * Several read a value before they change something, so that a result remembered too long would
 * fail. Others check the reference values, which leave some of these bonuses out.
 */
namespace Vorniks.Tests;

public sealed class ItemPowerTests : FormulaTest
{
    /// <summary>
    /// A level multiplies power by about 1.35, and tiers 2 to 5 begin 10, 24, 42 and 60 steps in.
    /// Generic Armor 2 at level 1 is thus 100 × 1.35^10, about 2010.66. At level 3000 of tier 5,
    /// 3059 steps exceed the range of a double and give infinity.
    /// </summary>
    [Theory]
    [InlineData("Generic Weapon 1", 1, 10)]
    [InlineData("Generic Armor 1", 1, 100)]
    [InlineData("Generic Minion 1", 1, 50)]
    [InlineData("Generic Weapon 1", 12, 271.43849104345884)]
    [InlineData("Generic Armor 2", 1, 2010.6554980881701)]
    [InlineData("Generic Minion 3", 20, 20105828.194830313)]
    [InlineData("Generic Weapon 4", 1, 2978641.22720011)]
    [InlineData("Generic Armor 5", 1, 6607329949.296093)]
    [InlineData("Generic Weapon 5", 500, 7.187461259266756e+73)]
    [InlineData("Generic Minion 5", 500, 3.5937306296333773e+74)]
    [InlineData("Generic Weapon 5", 3000, double.PositiveInfinity)]
    public void Power_grows_with_tier_and_level(string id, int level, double power) =>
        Assert.Equal(power, Own(id, level).GetCurrentPowerValue());

    [Fact]
    public void Only_the_top_tier_has_a_value_beyond_its_last_level()
    {
        Assert.Equal(-1, Own("Generic Weapon 1", 12).GetCurrentUpgradeValue());
        var top = Own("Generic Weapon 5", 50);
        // The float 0.35f widens to about 0.349999994, so the factor is written this way and not
        // as 1.35.
        AssertAbout(top.GetCurrentPowerValue() * (1.0 + 0.35f), top.GetCurrentUpgradeValue());
    }

    /// <summary>
    /// Bonuses of different names multiply, and artefacts count in percent while perks such as
    /// tapDamageValue are fractions: 2 × 1.5 × 2 × 1.25 = 7.5 in the second row. The rows of ones
    /// hold bonuses for another element, tier, stage or mode, which must not leak into normal play
    /// with the first outfit.
    /// </summary>
    [Theory]
    [InlineData("", 1, 1, 1)]
    [InlineData("tapDamageValue=1 weaponDamageEquipped=0.5 damage_artefact=100 weapon_damage_artefact=25", 7.5, 1, 1)]
    [InlineData("lifeValue=1 lifeValueEquipped=0.5 life_artefact=100 big_life_artefact=25", 1, 7.5, 1)]
    [InlineData("autoAttackValue=1 autoAttackValueEquipped=0.5 minion_artefact=100", 1, 1, 6)]
    [InlineData("all_element_artefact=100 common_artefact=50 tier1_artefact=25 commonBonus=100", 7.5, 7.5, 7.5)]
    [InlineData("common_weapon_damage_artefact=100 common_armor_artefact=200 common_minion_damage_artefact=300", 2, 3, 4)]
    [InlineData("fire_artefact=100 tier2_artefact=100 fireBonus=100 worldcup_artefact=100 polichrome_artefact=100", 1, 1, 1)]
    [InlineData("minus_plus_dmg_artefact=0", 0.99, 1, 0.99)]
    [InlineData("damage_stage_artefact=10 arenaDmg=1 arenaLife=1 arena_minion_dmg_artefact=100 bossHuntDmg=1 bossHuntLife=1", 1, 1, 1)]
    public void Each_bonus_reaches_the_kinds_that_it_is_for(string bonuses, double weapon, double armour, double minion)
    {
        Grant(bonuses);
        AssertFactors(weapon, armour, minion);
    }

    [Theory]
    [InlineData("a level of an artefact", 1.5)]
    [InlineData("another find of an artefact", 1.5)]
    [InlineData("a gem that is put back", 1.25)]
    [InlineData("a lasting boost", 4)]
    [InlineData("a timed boost", 3)]
    [InlineData("the end of a timed boost", 1)]
    public void What_strengthens_a_weapon_counts_at_once(string change, double factor)
    {
        // At level 1 the artefact adds 100 % and at level 2 it adds 200 %, so a further level
        // turns a factor of 2 into 3, a gain of 1.5.
        var artefact = Found("damage_artefact", level: 1, initial: 100, increment: 100);
        Inventory.TotalEnergy = artefact.UpgradeEnergyCost;
        // Found changes the artefact silently, so the remembered values are dropped before the
        // starting power is read.
        Inventory.ForgetItemValues();
        var before = Weapon.GetCurrentPowerValue();
        switch (change)
        {
            case "a level of an artefact": artefact.Upgrade(); break;
            case "another find of an artefact": Inventory.collectInventoryObject(artefact.ItemId); break;
            // No notification is posted here; the gem must count without one.
            case "a gem that is put back": Weapon.EquipGemInSlot(Stack(1, 1), 0, postNotifications: false, updateBackupGems: true); break;
            case "a lasting boost": Inventory.ActivateDamageBoost4x(); break;
            // Both timed cases start the same boost of 200 %, a factor of 3, and part at the break
            // below.
            default:
                Bonuses.timedBonusValues[BonusType.WeaponDamageTimed] = 200;
                Bonuses.Collect(new() { bonusType = BonusType.WeaponDamageTimed, bonusDuration = 60 }, false, cleanupObject: true);
                if (change == "a timed boost") break;
                // This read also has the boosted power worked out once, so that the check after
                // the end would catch it if it were kept.
                Assert.NotEqual(before, Weapon.GetCurrentPowerValue());
                game.Clock.Advance(TimeSpan.FromDays(2));
                game.Step(2);
                break;
        }
        AssertAbout(factor * before, Weapon.GetCurrentPowerValue());
    }

    /// <summary>
    /// Stage 30 has 29 stages after the first: 29 × 10 % = 290 % gives 3.9, and likewise 580 % and
    /// 870 % give 6.8 and 9.7.
    /// </summary>
    [Fact]
    public void Stage_artefacts_count_for_every_stage_after_the_first()
    {
        Game.evolutionStage = 30;
        Grant("damage_stage_artefact=10 life_stage_artefact=20 minion_damage_stage_artefact=30");
        AssertFactors(3.9, 6.8, 9.7);
    }

    [Fact]
    public void A_second_element_counts_in_part_and_a_legendary_item_gets_more()
    {
        Weapon.secondaryElement = ElementType.Mech;
        Weapon.SecondaryElementRatio = 0.5;
        Armor.isLegendary = true;
        Grant("tech_artefact=100 tech_weapon_damage_artefact=200 techBonus=400 polichrome_artefact=10 worldcup_artefact=100");
        // With a ratio of 0.5 the bonuses of 100, 200 and 400 % count as 50, 100 and 200, hence
        // 1.5 × 2 × 3, and the polychrome artefact adds 1.1. The armour has 1.25 for being
        // legendary times 2 from its artefact.
        AssertFactors(1.5 * 2 * 3 * 1.1, 2.5, 1);
    }

    [Fact]
    public void An_item_that_turns_legendary_is_stronger_at_once()
    {
        AssertFactors(1, 1, 1);
        Inventory.collectLegendaryObject(Weapon.ItemId);
        AssertFactors(1.25, 1, 1);
    }

    [Fact]
    public void Power_and_price_follow_a_live_value_in_the_middle_of_a_fight()
    {
        // Both values are read first, so the new settings have to replace results already in use.
        Assert.Equal((10, 1000), (Weapon.Damage, Weapon.upgradeCost));
        SetLiveValue("Item Progression", "weapon_damage_initial", 30);
        SetLiveValue("Gold Parameters", "itemCostInitial", 70);
        Assert.Equal((30, 70), (Weapon.Damage, Weapon.upgradeCost));
    }

    [Fact]
    public void The_last_three_premium_boosts_are_for_the_weapon_alone()
    {
        Inventory.doublePowerCount = 1;
        Inventory.doubleDamageCount = 2;
        Inventory.doubleLifeCount = 3;
        Inventory.ActivateDamageBoost();
        Inventory.ActivateDamageBoost4x();
        Inventory.ActivateDamageBoost8x();
        Inventory.ActivatePremiumDamageBoost();
        Inventory.ActivateLifeBoost2x();
        Inventory.ActivateLifeBoost4x();
        Inventory.ActivateLifeBoost8x();
        // The counts and boosts multiply to the same figure on purpose: 2 × 2² × 128 for weapon
        // and minion, 2 × 2³ × 64 for armour. The next three boosts then add a factor of 8 to the
        // weapon.
        AssertFactors(1024, 1024, 1024);

        Inventory.ActivatePremiumDamageBoost2();
        Inventory.ActivatePremiumDamageBoost3();
        Inventory.ActivatePremiumDamageBoost4();
        AssertFactors(8192, 1024, 1024);
    }

    [Fact]
    public void The_references_leave_out_gems_and_circumstances()
    {
        EnterArena("minion_boost");
        Grant("arenaDmg=1 arena_dmg_artefact=50 arenaLife=3 arenaAutoAttackValue=1 arena_minion_dmg_artefact=25 damage_artefact=100");
        GrantTimed(BonusType.WeaponDamageTimed, 100);
        Weapon.EquipGemInSlot(Inventory.GetGem(GemType.Power, 2)!, 0, true, true);

        AssertFactors(2 * 1.5 * 2 * 2 * 1.75, 4, 2 * 1.25 * 3);
        // Without the gem's 1.75 the factor of 21 falls to 12. The arena reference keeps just the
        // damage artefact, 10 × 2, and the minion's hunt reference is its bare 50.
        AssertAbout(120, Weapon.GetCurrentPowerValueNoGems());
        Assert.Equal(20, Weapon.GetPowerValueForArenaReference(true));
        Assert.Equal(50, Minion.GetPowerValueForBossChallengeReference());
    }

    /// <summary>
    /// Water armour fits all three rules, yet the first one decides. The bonus is the rule's value
    /// less one, so 5 gives 4.
    /// </summary>
    [Theory]
    [InlineData("Water Armor 1", 4)]
    [InlineData("Bio Armor 1", 2)]
    [InlineData("Fire Armor 1", 1)]
    public void The_first_rule_of_a_hunt_that_fits_decides(string armour, double bonus)
    {
        Own("Fire Weapon 1").Equip();
        Own(armour).Equip();
        EnterHunt(new() { rules = { ["fire_weapon_opposing_armor"] = 5, ["fire_weapon_different_armor"] = 3, ["fire_weapon"] = 2 } });
        Assert.Equal(bonus, Weapon.GetBonusForBossChallengeElementRule());
        Assert.Equal(1 + bonus, Weapon.GetDamageMultiplier(true, true, false));
        Assert.Equal(0, Armor.GetBonusForBossChallengeElementRule());
    }

    /// <summary>
    /// The share of life left is kept, not the amount: 50 of 100 becomes 62.5 of 125 and falls back
    /// to 50 when the gem goes.
    /// </summary>
    [Fact]
    public void The_life_that_is_left_follows_the_armour()
    {
        Inventory.currentLife = 50;
        var gem = Inventory.GetGem(GemType.Power, 1)!;
        Armor.EquipGemInSlot(gem, 0, true, true);
        AssertAbout(62.5, Inventory.currentLife);
        Armor.UnequipGemFromSlot(0, true, true);
        AssertAbout(50, Inventory.currentLife);

        Inventory.totalGold = 1e6;
        Armor.Upgrade(silent: true);
        AssertAbout(50 * (1.0 + 0.35f), Inventory.currentLife);
        Own("Fire Armor 1").Equip();
        AssertAbout(Armor.Life / 2, Inventory.currentLife);
    }

    /// <summary>
    /// The bare values hold for the first outfit at level 1; a test that changes level or gear must
    /// allow for that in its factors.
    /// </summary>
    static void AssertFactors(double weapon, double armour, double minion)
    {
        AssertAbout(10 * weapon, Weapon.Damage);
        AssertAbout(100 * armour, Armor.Life);
        AssertAbout(50 * minion, Minion.Damage);
    }
}
