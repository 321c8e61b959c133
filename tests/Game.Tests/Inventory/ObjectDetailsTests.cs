using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class ObjectDetailsTests
{
    static UpgradableObject Gun => Inventory.currentWeapon!;
    static ObjectDetails Details => Scene.objectDetailsWindow;

    [Fact]
    public void Gear_that_is_only_looked_at_offers_no_level()
    {
        using var game = new HeadlessGame(A.Player(gold: 1e6));
        Scene.ShowItem(Gun);
        game.Play(seconds: .5);
        Assert.Equal((true, false), (game.CanTap("Close"), game.CanTap("Level up")));
    }

    [Fact]
    public void A_level_up_takes_its_gold_and_opens_the_next_perk()
    {
        using var game = Open(level: 5, gold: 1e6);
        var left = 1e6 - Gun.upgradeCost;
        game.TapAndWait("Level up");
        Assert.Equal((6, left), (Gun.currentLevel, (double)Inventory.totalGold));
        Assert.Contains(Sounds.Silent.Played, sound => $"{sound}".Contains("perk_unlocked"));
    }

    [Fact]
    public void A_held_button_goes_on_while_the_gold_lasts_and_the_finger_stays()
    {
        using var game = Open(level: 1, gold: 1e5, credits: 1000);
        game.Hold("Level up", seconds: 6);
        game.Play(seconds: .5);
        Assert.Equal((true, true, false), (Gun.currentLevel > 4, Inventory.totalGold < Gun.upgradeCost, Scene.ModalWindowActive()));

        Inventory.totalGold = 1e12;
        var (level, button) = (Gun.currentLevel, Details.Object.FindAll<Button>().Single(button => button.Key == "LEVELUP").WorldBounds.Centre);
        game.Send(InputEvent.Press(button), InputEvent.Move(button + new Vector2(0, 3)));
        game.Play(seconds: 3);
        game.Send(InputEvent.Release(button));
        Assert.InRange(Gun.currentLevel, level, level + 1);
    }

    [Fact]
    public void A_gain_is_told_as_precisely_as_what_it_is_added_to()
    {
        using var game = Open(level: 7, gold: 1e6);
        var gain = Gun.GetCurrentUpgradeValue() - Gun.GetCurrentPowerValue();
        Assert.True(gain > 1 && gain != Math.Truncate(gain));
        Assert.Contains(game.Labels, label => label.ShownText == $"Next level: +{(int)gain}");
        game.Back();
        game.Play(seconds: .5);
        Assert.Contains(game.Labels, label => label.ShownText == $"+{(int)gain} damage");
    }

    [Fact]
    public void A_legendary_item_tells_by_how_much_that_strengthens_it()
    {
        using var game = Open(level: 7, gold: 0);
        Assert.False(game.Sees("Legendary"));
        var plain = Gun.GetCurrentPowerValue();
        (Gun.isLegendary, Gun.valueCached) = (true, false);
        Details.SetTargetObject(Gun);
        game.Step(2);
        Assert.Equal(1.25, Gun.GetCurrentPowerValue() / plain, 6);
        Assert.True(game.Sees("Legendary: 25% stronger") && !game.Sees("blesses"));

        Cheats.Instance.unlockAllFeatures = true;
        Details.SetTargetObject(Gun);
        game.Step(2);
        Assert.True(game.Sees("and Big Sunny blesses it"));
    }

    [Theory]
    [InlineData(false, "weapon_fire_1")]
    [InlineData(true, "weapon_fire_12")]
    public void An_armour_is_shown_with_the_gun_that_the_hero_carries(bool isLegendary, string gun)
    {
        using var game = Open(level: 1, gold: 0);
        Gun.isLegendary = isLegendary;
        Details.SetTargetObject(Inventory.armors[2]);
        game.Step();
        var hero = Details.Object.FindBelow<SkeletonWidget>()!;
        Assert.EndsWith(gun, hero.Skeleton.Slot("GUN")!.Picture!.File);
    }

    [Theory]
    [InlineData("Fire Weapon 1", "FIRE", 120, "+200% in arena fights")]
    [InlineData("Extra Weapon 3", "(40%)", 120, "+80% in arena fights")]
    [InlineData("Generic Weapon 1", "NEUTRAL", 120, "+200% in arena fights")]
    [InlineData("Fire Weapon 1", "FIRE", 20, "from level 101 on: +200% in arena")]
    public void An_element_tells_what_it_is_good_for_and_from_when_on(string item, string chip, int playerLevel, string tip)
    {
        using var game = Open(level: 1, gold: 0, playerLevel: playerLevel);
        Details.SetTargetObject(Inventory.GetInventoryEquipment(item)!);
        game.Step(2);
        game.Tap(game.Labels.Last(label => label.ShownText.EndsWith(chip)));
        game.Play(seconds: .2);
        Assert.True(game.Sees(tip));
    }

    [Theory]
    [InlineData("nothing changes", true, true)]
    [InlineData("gold comes in", true, false)]
    [InlineData("credits run out", false, false)]
    [InlineData("price rises", false, false)]
    [InlineData("price leaves the scale", false, false)]
    public void The_missing_gold_is_counted_again_at_yes(string meanwhile, bool buys, bool paysCredits)
    {
        using var game = Open(level: 2, gold: 100, credits: 1000);
        game.TapAndWait("Level up");
        if (meanwhile == "gold comes in") Inventory.totalGold = Gun.upgradeCost + 50;
        if (meanwhile == "credits run out") Inventory.totalCredits = 1;
        if (meanwhile == "price rises") (Gun.multiplier, Gun.valueCached) = (1.5 * Gun.multiplier, false);
        if (meanwhile == "price leaves the scale") (Gun.multiplier, Gun.valueCached) = (1e40, false);
        double credits = Inventory.totalCredits;
        game.TapAndWait("Yes");

        Assert.Equal((buys ? 3 : 2, paysCredits), (Gun.currentLevel, Inventory.totalCredits != credits));
        Assert.Equal(!buys ? 100 : paysCredits ? 0 : 50, Inventory.totalGold, 3);
    }

    [Fact]
    public void A_duplicate_is_a_free_level_and_the_top_level_has_no_button()
    {
        using var game = Open(level: 11, gold: 0);
        (Gun.currentLevel, Gun.duplicates) = (Gun.maxLevel - 1, 1);
        game.Step();
        game.TapAndWait("Free");
        Assert.True(Gun.currentLevel == Gun.maxLevel && game.Sees("Top level") && !game.CanTap("Level up"));
    }

    [Fact]
    public void Escape_closes_only_the_details_and_their_tooltip()
    {
        using var game = Open(level: 1, gold: 0);
        game.Tap(Details.GetFirstPerkPosition());
        Assert.True(game.Sees("only while you use"));
        game.Back();
        game.Play(seconds: .5);
        Assert.True(!Details.Object.Active && !game.Sees("only while you use") && InventoryScreen.Instance.Visible);
    }

    [Fact]
    public void The_track_fills_level_by_level()
    {
        using var game = Open(level: 1, gold: 0);
        foreach (var level in (int[])[1, 5, 6, 11, 12])
        {
            Gun.currentLevel = level;
            Assert.Equal(level / 12f, PerkTrack.GetFillBarAmount(Gun), 1e-5f);
        }
    }

    [Theory]
    [InlineData(GameMode.Tournament, SkillType.AutoAttack, true)]
    [InlineData(GameMode.Tournament, SkillType.Defense, false)]
    [InlineData(GameMode.SinglePlayer, SkillType.AutoAttack, false)]
    public void A_figure_without_the_bonus_of_skill_points_says_so(GameMode mode, SkillType branch, bool isTold)
    {
        using var game = Open(level: 5, gold: 0);
        var damage = Gun.GetCurrentPowerValue();
        Inventory.skillPointsAssigned[(int)branch] = 30;
        Game.currentGameMode = mode;
        Inventory.ForgetItemValues();
        Details.Show(showUpgradeButton: true);
        game.Step(2);
        Assert.Equal(isTold || branch == SkillType.Defense, Gun.GetCurrentPowerValue() == damage);
        Assert.Equal(isTold, game.Sees("Skill points don't count here"));
    }

    [Theory]
    [InlineData("Water Weapon 4", "any weapon of tier 3")]
    [InlineData("Water Armor 3", "any armour of tier 2")]
    [InlineData("Water Minion 2", "any minion of tier 1")]
    public void Gear_of_a_locked_tier_names_what_opens_it(string id, string condition)
    {
        using var game = Open(level: 1, gold: 0);
        var item = Inventory.GetInventoryEquipment(id)!;
        item.IsUnlocked = true;
        Details.SetTargetObject(item);
        game.Step(2);
        Assert.True(game.Sees($"{condition} to level {Inventory.GetUnlockLevelForTier(item.tier)}"));
    }

    [Fact]
    public void Every_item_can_be_shown_with_all_its_texts()
    {
        using var game = Open(level: 1, gold: 0);
        foreach (var item in Inventory.allUpgradableObjectsArray)
        {
            Details.SetTargetObject(item);
            Details.Show(showUpgradeButton: false);
            game.Step();
            game.Draw();
            Assert.Empty(game.TextFaults());
            Assert.False(game.CanTap("Level up"));
        }
    }

    static HeadlessGame Open(int level, double gold, double credits = 0, int playerLevel = 20)
    {
        var game = new HeadlessGame(A.Player(gold, credits, level: playerLevel, items: [("Fire Weapon 1", level)]));
        InventoryScreen.Instance.OnShowWeapons();
        Details.SetTargetObject(Gun);
        Details.Show(showUpgradeButton: true);
        game.Play(seconds: 1);
        return game;
    }

    static void Tap(Headless game, string what)
    {
        game.Tap(what);
        game.Play(seconds: .5);
    }
}
