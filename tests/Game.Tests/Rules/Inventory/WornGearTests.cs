/*
 * Checks what the player wears: weapons and gems kept apart for normal play and the boss hunt, and
 * the bonuses that depend on the whole outfit, a tournament rule or a boss's element. Socket moves
 * a gem from its stack into an item, and the tests then compare slots with stack sizes, since a
 * gem must be in one or the other. Lists of six slots hold the three of one item followed by the
 * three of the next.
 */
namespace Vorniks.Tests;

public sealed class WornGearTests : FormulaTest
{
    [Fact]
    public void Normal_play_and_the_boss_hunt_each_keep_their_own_weapon_and_gems()
    {
        var usual = Inventory.currentWeapon;
        var forHunts = Own("Fire Weapon 1");
        var gem = Stack(3, 1);
        Socket(usual, gem, 0);

        BeginHunt();
        forHunts.Equip();
        // There is a single gem of this kind, so this works because entering the hunt has put it
        // back on its stack.
        Socket(forHunts, gem, 2);
        EndHunt();
        Assert.Same(usual, Inventory.currentWeapon);
        Assert.Equal([gem, null, null, null, null, null], usual.gems.Concat(forHunts.gems));

        var heard = Hear("challengeModeChanged", "gemsChanged");
        BeginHunt();
        Assert.Same(forHunts, Inventory.currentWeapon);
        Assert.Equal([null, null, null, null, null, gem], usual.gems.Concat(forHunts.gems));
        Assert.Equal(0, gem.stackSize.Get());
        // Swapping the gems on entry is reported by the change of mode alone, without gemsChanged.
        Assert.Equal(["challengeModeChanged"], Names(heard));
    }

    [Fact]
    public void When_gems_run_short_the_earlier_items_get_theirs()
    {
        var weapon = Inventory.currentWeapon;
        var armor = Inventory.currentArmor;
        var gem = Stack(5, 2);
        // Three hunt slots ask for a gem of which there are two. The weapon is served first, then
        // the armour from its first slot, and the armour's second slot stays empty.
        weapon.gemsChallengeMode[1] = armor.gemsChallengeMode[0] = armor.gemsChallengeMode[1] = gem;
        BeginHunt();
        Assert.Equal([null, gem, null, gem, null, null], weapon.gems.Concat(armor.gems));
        EndHunt();
        Assert.Equal(2, gem.stackSize.Get());
    }

    [Fact]
    public void A_gem_dropped_on_another_sends_that_one_back_to_its_stack()
    {
        var weapon = Inventory.currentWeapon;
        var weak = Stack(1, 1);
        var strong = Stack(2, 1);
        var bare = weapon.GetCurrentPowerValue();
        Socket(weapon, weak, 1);
        Socket(weapon, strong, 1);
        // An item has three slots, so slot 5 does not exist and the call must leave slots and
        // stacks as they were.
        weapon.EquipGemInSlot(weak, 5, postNotifications: true, updateBackupGems: true);

        Assert.Equal([null, strong, null], weapon.gems);
        Assert.Equal((1, 0, 0, 1), (weak.stackSize.Get(), weak.equippedGemsNumber, strong.stackSize.Get(), strong.equippedGemsNumber));
        Assert.Equal(1.75, weapon.GetCurrentPowerValue() / bare, 12);
    }

    [Fact]
    public void Each_item_keeps_its_gems_whatever_is_worn()
    {
        var old = Inventory.currentWeapon;
        var next = Own("Fire Weapon 1");
        var weak = Stack(1, 1);
        var strong = Stack(3, 1);
        Socket(old, strong, 0);
        Socket(next, weak, 2);
        // The damage is noted before the swap to show that changing weapons and back restores it,
        // gem included.
        var damage = Game.currentTapDamage;

        next.Equip();
        Assert.Equal([strong, null, null, null, null, weak], old.gems.Concat(next.gems));
        old.Equip();
        Assert.Equal([strong, null, null, null, null, weak], old.gems.Concat(next.gems));
        Assert.Equal(damage, Game.currentTapDamage);
    }

    /// <summary>
    /// Strength weighs damage against the interval. At 4 seconds instead of 2 the minion needs more
    /// than twice the damage: level 3 gives 1.35², about 1.82 times, and level 4 gives 1.35³, about
    /// 2.46 times.
    /// </summary>
    [Theory, InlineData(4, true), InlineData(3, false)]
    public void A_minion_that_hits_harder_and_is_slower_still_is_not_the_stronger_one(int level, bool isStronger)
    {
        var slow = (Robot)Own("Light Minion 1", level);
        slow.AttackInterval = 4;
        Assert.Equal((true, isStronger), (slow.Damage > Inventory.currentRobot.Damage, slow.Strength > Inventory.currentRobot.Strength));
    }

    [Fact]
    public void An_item_that_is_not_owned_cannot_be_worn()
    {
        var (worn, heard) = (Inventory.currentWeapon, Hear("objectEquipped"));
        Item("Fire Weapon 1").Equip();
        Assert.Same(worn, Inventory.currentWeapon);
        Assert.Empty(heard);
    }

    /// <summary>
    /// Polychrome frees the item that carries it, not the others: on the weapon it leaves fire
    /// armour beside a water minion, which is no set, while on weapon and armour it leaves just the
    /// minion's element to decide.
    /// </summary>
    [Theory]
    [InlineData("Fire", "Fire", "Fire", "", true)]
    [InlineData("Fire", "Fire", "Water", "", false)]
    [InlineData("Fire", "Fire", "Water", "Minion", true)]
    [InlineData("Fire", "Fire", "Water", "Weapon", false)]
    [InlineData("Fire", "Bio", "Water", "Weapon Armor", true)]
    public void A_set_is_one_element_and_polychrome_matches_any(string weapon, string armor, string minion, string polychrome, bool isSet)
    {
        foreach (var (element, kind) in new[] { (weapon, "Weapon"), (armor, "Armor"), (minion, "Minion") })
        {
            var item = Own($"{element} {kind} 1");
            if (polychrome.Contains(kind)) GivePerk(item, "polychrome", 1);
            item.Equip();
        }
        Assert.Equal(isSet, Inventory.IsSetEquipped());
    }

    /// <summary>
    /// Tier 3 gives nothing by itself, tier 4 gives 0.2 and tier 5 adds another 0.3; the long
    /// digits are those of floats widened to double. Perk and artefact add 0.10 and 0.25 even at
    /// tier 3.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 0.20000000298023224)]
    [InlineData(5, 0.5000000149011612)]
    public void The_set_bonus_grows_with_tier_perk_and_artefact(int tier, double bonus)
    {
        var weapon = Own($"Generic Weapon {tier}");
        Assert.Equal(0, weapon.GetSetBonus());
        weapon.Equip();
        Assert.Equal(bonus, weapon.GetSetBonus());

        GivePerk(weapon, "setBonus", 10);
        Found("set_bonus", initial: 25);
        Assert.Equal(bonus + 0.35, weapon.GetSetBonus(), 12);
    }

    /// <summary>
    /// A match of the first element gives 2. The second counts by its ratio, and the perk lifts 0.4
    /// to 0.5, so 2 × 0.5 = 1.
    /// </summary>
    [Theory]
    [InlineData("fire_items", 2)]
    [InlineData("tech_items", 1)]
    [InlineData("dark_items", 0)]
    public void A_tournament_favours_the_second_element_in_part(string rule, double bonus)
    {
        var weapon = Own("Fire Weapon 1");
        (weapon.secondaryElement, weapon.SecondaryElementRatio) = (ElementType.Mech, 0.4);
        GivePerk(weapon, "secondaryElementRatio", 10);
        JoinTournament(0, rule);
        // Having joined is not enough; the bonus starts with the tournament game mode.
        Assert.Equal(0, weapon.GetBonusForArenaElement());
        Game.currentGameMode = GameMode.Tournament;
        Assert.Equal(bonus, weapon.GetBonusForArenaElement(), 12);
    }

    [Theory]
    [InlineData(ElementType.Fire, 1)]
    [InlineData(ElementType.Mech, 0.4)]
    [InlineData(ElementType.Dark, 0)]
    public void An_item_is_stronger_in_a_bounty_whose_boss_shares_its_element(ElementType bossElement, double bonus)
    {
        var weapon = Own("Fire Weapon 1");
        (weapon.secondaryElement, weapon.SecondaryElementRatio) = (ElementType.Mech, 0.4);
        Game.currentLevel = new() { location = new(), boss = new() { monsterElement = bossElement } };
        Assert.Equal(bonus, weapon.GetBonusForBountyElement(), 12);
        BeginHunt();
        Assert.Equal(0, weapon.GetBonusForBountyElement());
    }

    static void Socket(UpgradableObject item, Gem gem, int slot)
    {
        // The gem is taken off its stack here, before it is socketed, so that the number of gems
        // stays the same.
        gem.stackSize -= 1;
        item.EquipGemInSlot(gem, slot, postNotifications: true, updateBackupGems: true);
    }
}
