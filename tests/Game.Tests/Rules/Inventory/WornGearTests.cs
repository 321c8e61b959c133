namespace Vorniks.Tests;

public sealed class WornGearTests : FormulaTest
{
    [Fact]
    public void Normal_play_and_the_boss_hunt_each_keep_their_own_weapon_and_gems()
    {
        var (usual, forHunts, gem) = (Inventory.currentWeapon, Own("Fire Weapon 1"), Stack(3, 1));
        Socket(usual, gem, 0);

        BeginHunt();
        forHunts.Equip();
        Socket(forHunts, gem, 2);
        EndHunt();
        Assert.Same(usual, Inventory.currentWeapon);
        Assert.Equal([gem, null, null, null, null, null], usual.gems.Concat(forHunts.gems));

        var heard = Hear("challengeModeChanged", "gemsChanged");
        BeginHunt();
        Assert.Same(forHunts, Inventory.currentWeapon);
        Assert.Equal([null, null, null, null, null, gem], usual.gems.Concat(forHunts.gems));
        Assert.Equal(0, gem.stackSize.Get());
        Assert.Equal(["challengeModeChanged"], Names(heard));
    }

    [Fact]
    public void When_gems_run_short_the_earlier_items_get_theirs()
    {
        var (weapon, armor, gem) = (Inventory.currentWeapon, Inventory.currentArmor, Stack(5, 2));
        weapon.gemsChallengeMode[1] = armor.gemsChallengeMode[0] = armor.gemsChallengeMode[1] = gem;
        BeginHunt();
        Assert.Equal([null, gem, null, gem, null, null], weapon.gems.Concat(armor.gems));
        EndHunt();
        Assert.Equal(2, gem.stackSize.Get());
    }

    [Fact]
    public void A_gem_dropped_on_another_sends_that_one_back_to_its_stack()
    {
        var (weapon, weak, strong) = (Inventory.currentWeapon, Stack(1, 1), Stack(2, 1));
        var bare = weapon.GetCurrentPowerValue();
        Socket(weapon, weak, 1);
        Socket(weapon, strong, 1);
        weapon.EquipGemInSlot(weak, 5, postNotifications: true, updateBackupGems: true);

        Assert.Equal([null, strong, null], weapon.gems);
        Assert.Equal((1, 0, 0, 1), (weak.stackSize.Get(), weak.equippedGemsNumber, strong.stackSize.Get(), strong.equippedGemsNumber));
        Assert.Equal(1.75, weapon.GetCurrentPowerValue() / bare, 12);
    }

    // Power and special gems with their levels.
    [Theory]
    [InlineData("P3 -- S1", "-- -- --", "-- -- --", "P3 -- S1")]
    [InlineData("P2 P2 P1", "P1 -- --", "P1 -- --", "P2 P2 P1")]
    [InlineData("P1 -- --", "P3 P2 P2", "P1 -- --", "P3 P2 P2")]
    [InlineData("P4 S2 --", "P1 S1 P1", "S1 P1 --", "S2 P4 P1")]
    [InlineData("P2 P2 P2", "S2 S2 S2", "S2 S2 S2", "P2 P2 P2")]
    [InlineData("-- -- --", "P1 -- S1", "-- -- --", "P1 -- S1")]
    public void The_better_gems_go_along_to_the_new_item_and_none_is_lost(string worn, string putOn, string leftBehind, string nowWorn)
    {
        var (old, next) = (Inventory.currentWeapon, Own("Fire Weapon 1"));
        foreach (var gem in Inventory.gems) gem.stackSize = 4;
        SocketAll(old, worn);
        SocketAll(next, putOn);
        var (loose, bare) = (Inventory.GetCurrentGemsNumber(), next.GetCurrentPowerValueNoGems());
        var promised = next.GetPowerWhenWorn();

        next.Equip();
        Assert.Equal((leftBehind, nowWorn), (Layout(old), Layout(next)));
        Assert.Equal(promised, next.GetCurrentPowerValue(), 9);
        var fromGems = next.gems.Sum(gem => gem is { gemType: GemType.Power } ? .25 * Math.Pow(3, gem.level - 1) : 0);
        Assert.Equal(bare * (1 + fromGems), promised, 9);
        Assert.Equal(loose, Inventory.GetCurrentGemsNumber());

        // A hunt has a layout of its own, and this one comes back after it.
        BeginHunt();
        EndHunt();
        Assert.Equal((leftBehind, nowWorn), (Layout(old), Layout(next)));
    }

    [Theory]
    [InlineData(30, 9, 9, "Minion")]
    [InlineData(9, 30, 9, "Armor")]
    [InlineData(9, 9, 30, "Weapon")]
    public void Of_three_better_spares_the_one_that_he_lacks_most_is_named(int minion, int armor, int weapon, string kind)
    {
        Own("Light Minion 1", minion);
        Own("Fire Armor 1", armor).multiplier = 2;
        Own("Fire Weapon 1", weapon).multiplier = 2;
        Assert.Contains(kind, Inventory.FindBetterSpare()!.ItemId);
    }

    [Theory]
    [InlineData("tapDamageValue", .9, false)]
    [InlineData("tapDamageValue", 1.5, true)]
    [InlineData("lifeValue", 1.5, false)]
    public void A_blessing_that_is_in_the_weapon_s_own_number_counts_once(string blessing, double strength, bool isBetter)
    {
        var (worn, spare) = (Inventory.currentWeapon, Own("Fire Weapon 1"));
        worn.SetBlessing(Blessing.Find(blessing, BlessingData.Type.Legendary, global: false), sendNotification: false);
        spare.multiplier *= strength * worn.GetCurrentPowerValue() / spare.GetPowerWhenWorn();
        Inventory.ForgetItemValues();
        Assert.Equal(isBetter, Inventory.FindBetterSpare(ItemType.Weapon) == spare);
    }

    // After an evolution he has not chosen the minion, who must be worth more than any other for sure.
    [Theory]
    [InlineData(1, "tapDamageValue", false)]
    [InlineData(1, "critDmgEquipped", false)]
    [InlineData(1, "autoAttackValue", true)]
    [InlineData(2, "tapDamageValue", false)]
    [InlineData(2, "critDmgEquipped", true)]
    public void A_minion_who_strengthens_the_hero_is_not_taken_from_him(int stage, string blessing, bool isOutclassed)
    {
        Rules.evolutionStage = stage;
        Own("Light Minion 1", 30);
        Assert.True(Inventory.IsOutclassed(ItemType.Robot));
        Inventory.currentRobot.SetBlessing(Blessing.Find(blessing, BlessingData.Type.Epic, global: false), sendNotification: false);
        Assert.Equal(isOutclassed, Inventory.IsOutclassed(ItemType.Robot));
        Assert.Equal(isOutclassed, Inventory.FindBetterSpare() != null);
    }

    [Theory, InlineData(4, true), InlineData(3, false)]
    public void A_minion_that_hits_harder_and_is_slower_still_must_not_replace_his(int level, bool isBetter)
    {
        ((Robot)Own("Light Minion 1", level)).AttackInterval = 4;
        Assert.Equal(isBetter, Inventory.FindBetterSpare(ItemType.Robot) != null);
    }

    // The worn item with its level, and a gift that is not the player's yet.
    [Theory]
    [InlineData("Generic Weapon 1", 1, "Water Weapon 1", "weaponDamageEquipped")]
    [InlineData("Generic Weapon 1", 9, "Fire Weapon 1", "weaponDamageEquipped")]
    [InlineData("Fire Armor 1", 5, "Light Armor 1", "lifeValueEquipped")]
    [InlineData("Generic Minion 1", 11, "Bio Minion 1", "autoAttackValueEquipped")]
    [InlineData("Bio Minion 1", 8, "Tech Minion 1", "autoAttackValueEquipped")]
    public void A_gift_is_stronger_from_the_very_level_that_is_promised(string wornId, int wornLevel, string giftId, string perk)
    {
        var worn = (PoweredItem)Own(wornId, wornLevel);
        worn.Equip();
        var gift = (PoweredItem)Item(giftId);
        GivePerk(gift, perk, value: 1.5, unlockLevel: 4);
        if (gift is Robot slow) slow.AttackInterval = 5;
        var level = gift.GetLevelToBeat(worn)!.Value;
        Own(giftId, level);
        Assert.True(IsStronger());
        gift.currentLevel = Math.Max(1, level - 1);
        Assert.Equal(level == 1, IsStronger());

        bool IsStronger() => gift.GetPowerWhenWorn() / gift.SecondsPerBlow > worn.GetPowerWhenWorn() / worn.SecondsPerBlow;
    }

    // A full set of tier 5 is half as strong again, which is more than one level. Its items rise for ever.
    [Theory]
    [InlineData("Fire Weapon 5", 20, "Water Weapon 5", 22)]
    [InlineData("Water Weapon 5", 20, "Fire Weapon 5", 19)]
    [InlineData("Water Weapon 5", 70, "Dark Weapon 5", 71)]
    public void The_promise_for_a_gift_knows_his_set_and_a_level_without_end(string wornId, int wornLevel, string giftId, int promised)
    {
        Own("Fire Armor 1").Equip();
        Own("Fire Minion 1").Equip();
        var worn = (PoweredItem)Own(wornId, wornLevel);
        worn.Equip();
        Assert.Equal(promised, ((PoweredItem)Item(giftId)).GetLevelToBeat(worn));
    }

    [Fact]
    public void An_item_that_is_not_owned_cannot_be_worn()
    {
        var (worn, heard) = (Inventory.currentWeapon, Hear("objectEquipped"));
        Item("Fire Weapon 1").Equip();
        Assert.Same(worn, Inventory.currentWeapon);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData("Fire Weapon 4", 1.6)]
    [InlineData("Water Weapon 4", 1)]
    public void An_item_that_would_complete_a_set_shows_what_it_gains_by_that(string id, double gain)
    {
        Own("Fire Armor 1").Equip();
        Own("Fire Minion 1").Equip();
        var spare = Own(id);
        spare.SetBlessing(Blessing.Find("setBonus", BlessingData.Type.Legendary, global: false), sendNotification: false);
        var (alone, promised) = (spare.GetCurrentPowerValue(), spare.GetPowerWhenWorn());
        Assert.Equal(gain, promised / alone, 6);
        spare.Equip();
        Assert.Equal(promised, spare.GetCurrentPowerValue(), 6);
    }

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
        Assert.Equal(0, weapon.GetBonusForArenaElement());
        Rules.currentGameMode = GameMode.Tournament;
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
        Rules.currentLevel = new() { location = new(), boss = new() { monsterElement = bossElement } };
        Assert.Equal(bonus, weapon.GetBonusForBountyElement(), 12);
        BeginHunt();
        Assert.Equal(0, weapon.GetBonusForBountyElement());
    }

    static void SocketAll(UpgradableObject item, string layout)
    {
        foreach (var (slot, gem) in layout.Split(' ').Index())
            if (gem != "--") Socket(item, Inventory.GetGem(gem[0] == 'P' ? GemType.Power : GemType.Special, gem[1] - '0')!, slot);
    }

    static string Layout(UpgradableObject item) =>
        string.Join(' ', item.gems.Select(gem => gem == null ? "--" : $"{(gem.gemType == GemType.Power ? 'P' : 'S')}{gem.level}"));

    static void Socket(UpgradableObject item, Gem gem, int slot)
    {
        gem.stackSize -= 1;
        item.EquipGemInSlot(gem, slot, postNotifications: true, updateBackupGems: true);
    }
}
