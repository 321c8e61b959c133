using static Vorniks.InventoryScreen;

namespace Vorniks.Tests;

public sealed class InventoryScreenTests : CollectorTest
{
    [Fact]
    public void A_tab_opens_switches_and_closes()
    {
        Press(Screen.armorsButton);
        Assert.True(Screen.Shows(InventoryView.Armor) && Screen.armorsButton.IsOn);
        Press(Screen.skillsButton);
        Assert.True(Screen.Shows(InventoryView.Skill) && !Screen.armorsButton.IsOn);
        Assert.False(Screen.armorScrollView.Object.ActiveInHierarchy);

        Press(Screen.skillsButton);
        Assert.False(Screen.Visible || Screen.skillsButton.IsOn || Screen.skillsScreen.Object.ActiveInHierarchy);
        Assert.True(Scene.coinRoot.Active);
        Assert.Equal(Vector2.Zero, Scene.contentRoot.Object.Position);
    }

    [Theory]
    [InlineData(5, "Shards", "blessings, which make your gear stronger. From level")]
    [InlineData(400, "Shards", "Pay for blessings")]
    [InlineData(400, "Energy", "Levels up artefacts")]
    public void A_counter_says_what_its_currency_is_for(int level, string counter, string tip)
    {
        A.Player(level: level).Plays(game);
        Screen.OnShowWeapons();
        if (counter == "Energy") Screen.OnShowArtefacts();
        game.Play(seconds: 1);
        game.Tap(counter);
        game.Play(seconds: .2);
        Assert.True(game.Sees(tip));
    }

    [Fact]
    public void A_fallen_hero_gets_up_to_try_on_his_gear()
    {
        Game.hero.Die();
        Press(Screen.armorsButton);
        Assert.True(((SpineGraphicalObject)Game.hero.GraphicalObject!).Skeleton.IsPlaying("idle_animation"));
    }

    [Fact]
    public void The_back_key_closes_only_what_is_in_front()
    {
        Press(Screen.weaponsButton);
        Press(Row(Grand).nameLabel);
        game.Back();
        game.Play(seconds: .5);
        Assert.True(Screen.Visible);

        game.Back();
        game.Play(seconds: .5);
        Assert.False(Screen.Visible || Scene.ModalWindowActive());
    }

    [Fact]
    public void The_store_counts_its_free_chest_and_opens_like_any_tab()
    {
        Bonuses.freeChestAvailable = Screen.updateTabNotificationsPending = true;
        Press(Screen.storeButton);

        Assert.True(Screen.Visible && Screen.storeButton.IsOn && Badge(Screen.storeButton).Active);
    }

    [Fact]
    public void The_screen_that_opened_it_comes_back_only_once()
    {
        var hunt = Scene.uiRoot.Add(new Widget { Active = false });
        Screen.ShowForChallenge(hunt, showChestScreen: false);
        Screen.OnBackButton();
        Assert.True(hunt.Active);

        hunt.Active = false;
        Screen.OnShowArmor();
        Screen.OnBackButton();
        Assert.False(hunt.Active);
    }

    [Fact]
    public void A_badge_counts_upgrades_and_finds_until_its_tab_is_opened()
    {
        var badge = Badge(Screen.weaponsButton);
        Inventory.totalGold = Weapon(Plain).upgradeCost;
        Weapon("Bio Weapon 2").Collect();
        game.Step();
        Assert.Equal((2, true), (badge.Count, badge.IsNew));
        Assert.True(game.Sees("New"));

        Press(Screen.weaponsButton);
        Assert.Equal((1, false), (badge.Count, badge.IsNew));

        Inventory.totalGold = Weapon(Fire).upgradeCost;
        game.Step();
        Assert.Equal((2, false), (badge.Count, badge.IsNew));
    }

    [Theory]
    [InlineData("affordable")]
    [InlineData("found")]
    public void A_level_is_not_called_new(string level)
    {
        if (level == "found") Weapon(Plain).Collect();
        else Inventory.totalGold = Weapon(Plain).upgradeCost;
        game.Step();
        Assert.Equal((true, false), (Badge(Screen.weaponsButton).IsNew, game.Sees("New")));
    }

    [Fact]
    public void The_beam_of_focus_is_hidden_while_there_is_no_monster_to_aim_at()
    {
        var beam = Scene.heroFxFocus.Object;
        Inventory.getExtraCCAbility().IsInstantActive = true;
        game.Play(seconds: .5);
        Assert.True(beam.ActiveInHierarchy);
        Press(Screen.weaponsButton);
        Press(Row(Water).nameLabel);
        Assert.False(beam.ActiveInHierarchy);
        Press(Screen.backButton);
        Assert.True(beam.ActiveInHierarchy);
    }

    [Fact]
    public void A_perks_icon_names_the_perk_and_wears_nothing()
    {
        Press(Screen.weaponsButton);
        var worn = Inventory.currentWeapon;
        Press(Row(Fire).GetPerkIcon(0));
        Assert.True(game.Sees(Weapon(Fire).perks[0].PerkInstanceDescription()));
        Assert.Same(worn, Inventory.currentWeapon);
    }

    [Fact]
    public void Skill_points_out_of_a_chest_are_counted_at_their_tab_at_once()
    {
        Press(Screen.weaponsButton);
        Bonuses.Collect(new() { bonusType = BonusType.SkillPoints, bonusNumber = 3 }, false, cleanupObject: true);
        game.Step(2);
        Assert.Equal(3, Badge(Screen.skillsButton).Count);
    }

    [Fact]
    public void Copies_become_levels_and_their_skill_points_arrive_once()
    {
        Weapon(Fire).duplicates = 2;
        Press(Screen.weaponsButton);
        game.Step(2);
        Assert.Equal(2, SavePacking.Unpack(Saves.SaveGameState())["skillPoints"].AsInt());
        game.Play(seconds: 3);

        Assert.Equal((6, 2), (Weapon(Fire).currentLevel, (int)Inventory.skillPoints));
        Assert.Equal(2, Badge(Screen.skillsButton).Count);
    }

    [Fact]
    public void The_rows_of_a_destroyed_screen_hear_nothing()
    {
        Press(Screen.weaponsButton);
        var (screen, gem) = (Screen, Inventory.gems[0]);
        screen.updateTabNotificationsPending = false;
        screen.Object.Destroy();

        Weapon(Fire).EquipGemInSlot(gem, 0, true, true);
        Weapon(Fire).Collect();
        Assert.False(screen.updateTabNotificationsPending);
        Assert.Empty(game.TakeErrors());
    }

    [Fact]
    public void An_open_list_makes_no_garbage()
    {
        Press(Screen.weaponsButton);
        game.Play(seconds: 3);

        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static TabBadge Badge(Tab tab) => tab.Children.OfType<TabBadge>().Single();
}
