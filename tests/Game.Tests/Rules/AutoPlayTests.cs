/*
 * Checks what auto-play does for an idle player: equipping items and gems, upgrading, spending
 * skill points, fusing gems and firing abilities. Tests start with all switches off, turn on those
 * they need, and run one pass through the AutoPlay helper, which learns the skill nodes and makes
 * the player idle first. Ability tests instead set up a boss fight and ask for one frame at a
 * time. The results are read from the shared Inventory and Trees state.
 */
namespace Vorniks.Tests;

public sealed class AutoPlayTests : GameTest
{
    [Fact]
    public void The_strongest_item_of_an_allowed_tier_is_put_on_once_the_player_is_idle()
    {
        StartSwitchedOff(A.Player(items: [("Fire Weapon 2", 12), ("Fire Weapon 1", 9), ("Generic Weapon 1", 1)]));
        Trees.autoPlayOn = true;
        Learn("Auto Play", 1);
        // Called directly, without the helper's GoIdle, so the weapon must not change yet.
        Game.AutoPlay();
        Assert.Equal("Generic Weapon 1", Inventory.currentWeapon.ItemId);

        AutoPlay();
        // Fire Weapon 2 is passed over despite its higher level of 12.
        Assert.Equal("Fire Weapon 1", Inventory.currentWeapon.ItemId);
    }

    [Fact]
    public void A_good_gem_does_not_keep_the_weaker_weapon_equipped()
    {
        StartSwitchedOff(A.Player(items: [("Fire Weapon 1", 9)]));
        Trees.autoPlayOn = true;
        Item("Generic Weapon 1").Equip();
        // The gem strengthens the weaker weapon, so a comparison that included worn gems could
        // keep it equipped.
        Inventory.currentWeapon.EquipGemInSlot(GemOf("0:8"), 0, postNotifications: true, updateBackupGems: true);
        AutoPlay();
        Assert.Equal("Fire Weapon 1", Inventory.currentWeapon.ItemId);
    }

    [Fact]
    public void The_smith_spends_gold_on_the_strongest_item_first()
    {
        StartSwitchedOff(A.Player(items: [("Fire Weapon 1", 9)]));
        var weapon = Item("Fire Weapon 1");
        // Pays for exactly two upgrades, from 9 to 10 and from 10 to 11. Any gold spent on a
        // weaker item first would leave the weapon below 11.
        Inventory.totalGold = weapon.GetUpgradeCostForLevel(9) + weapon.GetUpgradeCostForLevel(10);
        AutoPlay("Smith");
        Assert.Equal(9, weapon.currentLevel);

        // The tier switches count from 0, so index 0 allows Fire Weapon 1. Before this the smith
        // had the gold but left the weapon at 9.
        Trees.autoPlayTierOn[0] = true;
        AutoPlay();
        Assert.Equal((11, 1, 2), (weapon.currentLevel, Item("Generic Weapon 1").currentLevel, Inventory.skillPoints.Get()));
    }

    /// <summary>
    /// Buying must stop once the price itself is infinite. Infinity minus a finite price stays
    /// infinity, but infinity minus infinity is NaN, so the unchanged gold also shows that no
    /// infinite price was paid.
    /// </summary>
    [Fact]
    public void Endless_gold_buys_no_endless_levels()
    {
        StartSwitchedOff(A.Player(gold: double.PositiveInfinity, items: [("Fire Weapon 5", 1)]));
        Trees.autoPlayTierOn[4] = true;
        Learn("Smith", 5);
        AutoPlay();
        Assert.Equal((double.PositiveInfinity, double.PositiveInfinity), (Inventory.currentWeapon.upgradeCost, Inventory.totalGold));
    }

    /// <summary>
    /// Each point goes to the lowest branch that is switched on, and a tie to the earlier one. From
    /// 5 3 3, three points give 5 4 3, 5 4 4 and 5 5 4. With the minion branch off, five points
    /// give 7 6 and leave its 3 alone.
    /// </summary>
    [Theory]
    [InlineData(true, 3, "5 5 4")]
    [InlineData(true, 5, "6 5 5")]
    [InlineData(false, 5, "7 6 3")]
    public void The_sage_evens_out_the_branches(bool minionOn, int points, string assigned)
    {
        StartSwitchedOff(A.Player(skillPoints: points));
        new ProtectedInt[] { 5, 3, 3 }.CopyTo(Inventory.skillPointsAssigned, 0);
        Trees.autoPlaySkillPointTapOn = true;
        Trees.autoPlaySkillPointLifeOn = true;
        Trees.autoPlaySkillPointMinionOn = minionOn;
        AutoPlay("Sage");
        Assert.Equal(assigned, string.Join(' ', Inventory.skillPointsAssigned));
    }

    [Fact]
    public void The_sage_keeps_what_a_full_branch_refuses()
    {
        StartSwitchedOff(A.Player(skillPoints: 5000));
        Trees.autoPlaySkillPointLifeOn = true;
        AutoPlay("Sage");
        // Only one branch is on, so it fills to its maximum and the remaining points must stay
        // unspent.
        Assert.Equal(5000 - Game.maxNumberSkillPoints, Inventory.skillPoints.Get());
    }

    /// <summary>
    /// Three equal gems fuse into one of the next level: 81 of 0:1 become 27, 9, 3 and finally one
    /// 0:5. Without gold nothing fuses. Five 0:4 are kept but six become two 0:5, and of 40 0:7
    /// only 27 are used, for nine 0:8, which leaves 13.
    /// </summary>
    [Theory]
    [InlineData("0:1", 81, 1e30, "0:5x1")]
    [InlineData("0:1", 81, 0, "0:1x81")]
    [InlineData("0:4", 5, 1e30, "0:4x5")]
    [InlineData("0:4", 6, 1e30, "0:5x2")]
    [InlineData("1:4", 5, 1e30, "1:4x2 1:5x1")]
    [InlineData("0:7", 40, 1e30, "0:7x13 0:8x9")]
    public void The_jeweler_builds_no_more_than_can_be_worn_and_keeps_a_few_good_gems(string gem, int count, double gold, string stacks)
    {
        StartSwitchedOff(A.Player(gold: gold, items: [(gem, count)]));
        Trees.autoPlayUpgradePowerGemOn = Trees.autoPlayUpgradeSpecialGemOn = true;
        AutoPlay("Jeweler");
        Assert.Equal(stacks, Stacks());
    }

    /// <summary>
    /// Bars separate weapon, armor and robot, and an empty slot prints as nothing, so two spaces
    /// mean three empty slots. With power gems off, the 0: gems stay in the stacks and only the 1:
    /// gems are worn.
    /// </summary>
    [Theory]
    [InlineData(true, "1:4 0:3 0:3|1:3 0:1 |  ", "")]
    [InlineData(false, "1:4 1:3 |  |  ", "0:1x1 0:3x2")]
    public void The_best_gems_go_to_the_weapon(bool powerOn, string worn, string stacks)
    {
        StartSwitchedOff(A.Player(items: [("0:3", 2), ("1:3", 1)]));
        // One gem starts on the robot and one in a fuse slot, so the pass has to collect gems from
        // both places and not only from the stacks.
        Inventory.currentRobot.EquipGemInSlot(GemOf("1:4"), 2, postNotifications: true, updateBackupGems: true);
        Inventory.AddGemToFuseSlot(GemOf("0:1"), 1);
        (Trees.autoPlayEquipPowerGemOn, Trees.autoPlayEquipSpecialGemOn) = (powerOn, true);
        AutoPlay();

        UpgradableObject[] items = [Inventory.currentWeapon, Inventory.currentArmor, Inventory.currentRobot];
        Assert.Equal(worn, string.Join('|', items.Select(item => string.Join(' ', item.gems.Select(gem => gem?.ItemId)))));
        Assert.Equal(stacks, Stacks());
    }

    [Fact]
    public void The_wizard_fires_one_attack_a_frame_and_shields_where_healing_would_not_help()
    {
        FaceBossAsWizard(bounty: 100);
        // Names appear in the order of Inventory.abilities, not of firing. The shield comes along
        // with the first attack; after that each frame adds one: Focus, Rage, Nuke.
        string[] frames = ["Shield Overdrive", "Focus Shield Overdrive", "Rage Focus Shield Overdrive", "Nuke Rage Focus Shield Overdrive"];
        foreach (var active in frames) Assert.Equal(active, WizardsNextFrame());
    }

    [Fact]
    public void The_wizard_heals_before_a_blow_that_only_a_wounded_hero_dies_of()
    {
        FaceBossAsWizard(bounty: 1);
        Assert.DoesNotContain("Heal", WizardsNextFrame());
        // The same boss is harmless to a hero with full life, so only the wound makes healing
        // worthwhile. Once healed, the hero needs no shield in the next frame either.
        Inventory.currentLife = 0.1;
        Assert.Contains("Heal", WizardsNextFrame());
        Assert.DoesNotContain("Shield", WizardsNextFrame());
    }

    [Fact]
    public void A_frame_of_an_idle_fight_makes_no_garbage()
    {
        FaceBossAsWizard(bounty: 100);
        long allocated = 0;
        for (var frame = 0; frame < 400; frame++)
        {
            // The first 200 frames let caches fill and one-time allocations happen; only the last
            // 200 are measured.
            if (frame == 200) allocated = GC.GetAllocatedBytesForCurrentThread();
            Game.Update(Time.Step);
            Game.IncrementPlayTime(Time.Step);
            Game.UpdateReturnPush(Time.Step);
            Game.AutoPlayActivateAbilities();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    static void AutoPlay(string node = "Auto Play")
    {
        Learn("Auto Play");
        Learn(node);
        GoIdle();
        Game.AutoPlay();
    }

    // A new player has every auto-play switch on. These tests turn on only the ones that they are about.
    void StartSwitchedOff(DescribedPlayer player)
    {
        Start(player);
        // Reflection reaches the public bool fields, including switches added later. The tier
        // switches are an array and have to be cleared separately.
        foreach (var field in Trees.GetType().GetFields().Where(field => field.FieldType == typeof(bool)))
            field.SetValue(Trees, false);
        Array.Clear(Trees.autoPlayTierOn);
    }

    void FaceBossAsWizard(int bounty)
    {
        StartSwitchedOff(A.Player(bounty: bounty, stage: 2).With(() => Game.monsterIndexSinglePlayer = 49));
        // Waits for a monster that is alive and ready; the pattern also fails on null, so a level
        // without a monster keeps the game running.
        game.PlayUntil(() => Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
        foreach (var ability in Inventory.abilities) Grant($"{ability.ItemId}=1");
        Trees.autoPlayHealOn = Trees.autoPlayShieldOn = Trees.autoPlayNukeOn = true;
        Trees.autoPlayOverdriveOn = Trees.autoPlayFocusOn = Trees.autoPlayRageOn = true;
        Learn("Wizard");
        GoIdle();
    }

    /// <summary>
    /// Runs only the ability step and no game time, so abilities from earlier calls are still
    /// active and the returned list grows from call to call.
    /// </summary>
    static string WizardsNextFrame()
    {
        Game.AutoPlayActivateAbilities();
        return string.Join(' ', Inventory.abilities.Where(ability => ability.IsActive).Select(ability => ability.ItemId));
    }
}
