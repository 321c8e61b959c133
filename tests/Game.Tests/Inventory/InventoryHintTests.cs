using Vorniks.LocalServices;
using static Vorniks.InventoryScrollViewSorter;

namespace Vorniks.Tests;

/// <summary>A player who only does what the hand shows must get through every tutorial of the inventory.</summary>
public sealed class InventoryHintTests
{
    static InventoryScreen Screen => InventoryScreen.Instance;
    static Pointer Hand => Screen.tutorialPointer!;

    [Theory]
    [InlineData("objectEquipped", "TUT_NEW_WEAPON", "TUT_EQUIP_WEAPON")]
    [InlineData("objectUpgraded", "TUT_ENOUGH_GOLD", "TUT_LEVELUP_WEAPONS", "TUT_LEVELUP_NOW")]
    [InlineData("skills", "TUT_SKILLPOINTS", "MINION_HINT_SKILL_POINTS_2")]
    [InlineData("gems", "TUT_GEMS", "TUT_OPEN_GEM_SCREEN", "TUT_DRAG_GEM")]
    [InlineData("specialGems", "TUT_NEW_GEM_TYPE", "TUT_OPEN_GEM_SCREEN", "TUT_BLUE_GEMS")]
    [InlineData("fuse", "TUT_FUSE_GEMS", "TUT_OPEN_GEM_SCREEN", "TUT_DRAG_3_GEMS", "TUT_TAP_FUSE")]
    [InlineData("perks_tutorial", "TUTORIAL_PERKS_1", "TUTORIAL_PERKS_2", "TUTORIAL_PERKS_3")]
    [InlineData("skillPointsHelper", "MINION_HINT_SKILL_POINTS_1", "MINION_HINT_SKILL_POINTS_1", "TUT_LEVELUP_NOW")]
    public void The_hand_leads_to_the_end(string tutorial, params string[] hints)
    {
        using var game = Pupil(tutorial);
        foreach (var hint in hints)
        {
            game.PlayUntil(() => Screen.tutorialPointer is { Visible: true } hand && hand.currentMessageId == hint, atMostSeconds: 4);
            Follow(game, hint);
            game.Step(2);
        }
        game.Play(seconds: 1);

        Assert.False(Tutorials.TutorialPending(tutorial));
        Assert.False(Hand.Visible && Hand.tutorialName == tutorial);
    }

    [Theory]
    [InlineData("skillPointsHelper"), InlineData("objectEquipped"), InlineData("objectUpgraded"), InlineData("gems")]
    public void A_hand_that_waits_makes_no_garbage(string tutorial)
    {
        using var game = Pupil(tutorial);
        Screen.OnShowWeapons();
        game.Play(seconds: 5);
        Assert.True(Hand.Visible);

        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData("gems", ItemType.Weapon)]
    [InlineData("specialGems", ItemType.Armor)]
    public void Nobody_is_taught_to_give_up_a_gem_for_another(string tutorial, ItemType type)
    {
        using var game = new HeadlessGame(A.Player(level: 30, items: [("0:1", 1), ("1:1", 1)]).With(() =>
        {
            var (item, gem) = (Inventory.EquipmentOfType(type)[0], (Gem)Inventory.GetInventoryItem("0:3")!);
            Array.Fill(item.gemsNormalMode, gem);
            gem.stackSize = 3;
        }).Learning(tutorial));
        game.Play(seconds: 1);
        Assert.False(Inventory.GetCurrentObjectOfType(type)!.HasFreeGemSlots());
        Assert.NotEqual(tutorial, Tutorials.GetCurrentTutorial());

        Inventory.GetCurrentObjectOfType(type)!.UnequipGemFromSlot(1, postNotification: true, updateBackupGems: true);
        Tutorials.HideNewBundlePrompt();
        game.Play(seconds: 1);
        Assert.Equal(tutorial, Tutorials.GetCurrentTutorial());
    }

    [Theory]
    [InlineData(7, SortMode.Cost, SortMode.Element)]
    [InlineData(6, SortMode.Power, SortMode.Cost)]
    public void The_cheapest_level_is_on_top_of_a_long_list_until_another_order_is_chosen(int pieces, SortMode sorted, SortMode chosen)
    {
        using var game = new HeadlessGame(A.Player(level: 30, gold: 1e6).With(() =>
        {
            foreach (var (index, weapon) in Inventory.weapons.Where(weapon => weapon.tier == 1).Take(pieces).Index())
                (weapon.isUnlocked, weapon.currentLevel) = (true, 9 - index);
            Inventory.weapons.First(weapon => weapon.tier == 3).isUnlocked = true;
            Inventory.armors[0].currentLevel = Inventory.robots[0].currentLevel = 11;
        }).Learning("skillPointsHelper"));
        game.Play(seconds: 1);
        game.Tap(Hand.Tip);
        game.Play(seconds: 2);
        Assert.Equal((true, sorted), (Hand.Visible, Inventory.weaponSort));

        game.Tap(Screen.sortingButton);
        game.Play(seconds: 2);
        Assert.Equal((true, chosen), (Hand.Visible, Inventory.weaponSort));
    }

    [Theory, InlineData("store"), InlineData("skills"), InlineData("statistics"), InlineData("ceremony")]
    public void The_hand_steps_back_while_something_else_is_read(string what)
    {
        using var game = Pupil("gems");
        Assert.Equal("TUT_GEMS", Hand.currentMessageId);
        switch (what)
        {
            case "store": game.Tap(Screen.storeButton); break;
            case "skills": game.Tap(Screen.skillsButton); break;
            case "statistics":
                Screen.OnShowWeapons();
                Screen.OnShowStatsScreen();
                break;
            case "ceremony": Game.prestigeCharacter.Spawn(); break;
        }
        game.Play(seconds: 1);
        Assert.Empty(Sight.Hands);
        if (what == "ceremony") return;

        Screen.OnBackButton();
        game.Play(seconds: 1);
        Assert.Equal([Hand], Sight.Hands);
    }

    [Fact]
    public void The_words_of_a_hint_give_way_to_gems_that_open_under_them()
    {
        using var game = new HeadlessGame(A.Player(level: 5, skillPoints: 1, items: [("0:1", 1)]).Learning("skills"));
        Screen.OnShowWeapons();
        game.PlayUntil(() => Screen.tutorialPointer is { Visible: true }, atMostSeconds: 4);
        game.Play(seconds: 1);
        game.Tap(Screen.gemsButton);
        game.Play(seconds: 2);

        var words = Hand.Object.FindBelow<SpeechBubble>()!;
        Assert.True(words.ActiveInHierarchy);
        Assert.DoesNotContain(Inventory.gems, gem =>
            ((Widget)Screen.gemsWindow.GetGemCellForGem(gem).Object).WorldBounds.Overlaps(words.WorldBounds));
    }

    [Fact]
    public void What_lies_behind_a_window_pushes_no_words_out_of_it()
    {
        using var game = Pupil("perks_tutorial");
        foreach (var hint in (string[])["TUTORIAL_PERKS_1", "TUTORIAL_PERKS_2"])
        {
            game.PlayUntil(() => Screen.tutorialPointer is { Visible: true } hand && hand.currentMessageId == hint, atMostSeconds: 4);
            Follow(game, hint);
        }
        game.Play(seconds: 2);

        Assert.Equal("TUTORIAL_PERKS_3", Hand.currentMessageId);
        Assert.InRange(Hand.Object.FindBelow<SpeechBubble>()!.WorldBounds.Min.Y - Hand.Tip.Y, 0, 4);
    }

    [Fact]
    public void The_hand_is_out_of_the_way_while_somebody_scrolls()
    {
        const string Words = "TUT_OPEN_GEM_SCREEN";
        using var game = Pupil("gems");
        Screen.OnShowWeapons();
        game.PlayUntil(() => game.Sees(Locale.GetString(Words)), atMostSeconds: 4);
        var finger = Screen.weaponScrollView.GetInventoryEntries()[1].Object.Position;
        game.Send(InputEvent.Press(finger));
        for (var i = 1; i <= 30; i++)
        {
            game.Send(InputEvent.Move(finger += new Vector2(0, .1f)));
            if (i > 5) Assert.False(game.Sees(Locale.GetString(Words)));
        }
        game.Send(InputEvent.Release(finger));
        game.PlayUntil(() => game.Sees(Locale.GetString(Words)), atMostSeconds: 4);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_artefact_hint_ends_in_the_details_or_after_a_while(bool follows)
    {
        using var game = new HeadlessGame(A.Player(level: 110, items: [("cost_artefact", 1)]).Learning("artefacts"));
        game.Play(seconds: 1);
        game.Tap(Hand.Tip);
        game.Play(seconds: 1);
        Assert.Equal(("TUT_LEVELUP_ARTEFACTS", "artefacts"), (Hand.currentMessageId, Tutorials.GetCurrentTutorial()));

        if (follows) game.Tap(Hand.Tip);
        game.Play(seconds: follows ? 1 : 6);
        Assert.Equal((true, false, follows), (Tutorials.IsCompleted("artefacts"), Hand.Visible, Screen.IsDetailsWindowOpen));
    }

    [Fact]
    public void A_brief_hint_is_not_given_while_its_row_is_scrolled_away()
    {
        const string Words = "Artefacts level up with energy";
        var artefacts = new[] { "cost_artefact", "energy_artefact", "gold_chest_artefact", "arena_dmg_artefact" };
        using var game = new HeadlessGame(A.Player(level: 110, items: [.. artefacts.Select(id => (id, 1))]).Learning("artefacts"));
        game.Play(seconds: 1);
        game.Tap(Hand.Tip);
        for (var i = 0; i < 32; i++)
        {
            Scroll(i % 2 == 0 ? -1 : 1, seconds: .2);
            Assert.False(game.Sees(Words));
        }
        Scroll(-3, seconds: 2);
        Assert.Equal((false, false), (game.Sees(Words), Tutorials.IsCompleted("artefacts")));
        Scroll(3, seconds: 2);
        Assert.Equal((true, false), (game.Sees(Words), Tutorials.IsCompleted("artefacts")));
        game.Play(seconds: 5);
        Assert.Equal((false, true), (game.Sees(Words), Tutorials.IsCompleted("artefacts")));

        void Scroll(int notches, double seconds)
        {
            game.Send(InputEvent.Wheel(new(0, -4), notches));
            game.Play(seconds);
        }
    }

    [Fact]
    public void A_tutorials_chest_waits_on_the_store_tab()
    {
        using var game = new HeadlessGame(A.Player().Evolved(bestLevel: 2000).Learning());
        game.Play(seconds: 1);
        var badge = Screen.storeButton.Children.OfType<TabBadge>().Single();
        var before = badge.Count;

        Tutorials.tutorialStatus.Remove("legendaryChest");
        Tutorials.HideNewBundlePrompt();
        game.Play(seconds: 1);
        Assert.Equal(before + 1, badge.Count);
    }

    [Fact]
    public void A_weapon_that_cannot_be_worn_holds_up_no_tutorial()
    {
        using var game = new HeadlessGame(A.Player(level: 5, skillPoints: 1).Learning("objectEquipped", "skills")
            .With(() => Inventory.weapons.First(weapon => weapon.tier == 3).isUnlocked = true));
        game.Play(seconds: 1);

        Assert.Equal("skills", Tutorials.GetCurrentTutorial());
    }

    [Fact]
    public void The_second_defeat_leads_to_the_cheapest_level_after_the_lesson_that_is_being_taught()
    {
        using var game = new HeadlessGame(A.Player(level: 30, items: [("Fire Weapon 1", 9), ("Fire Armor 1", 1)]).Learning("fugitive"));
        var cheapest = Inventory.GetCheapestUpgradableObject()!;
        var level = cheapest.currentLevel;
        for (var defeat = 1; defeat <= 2; defeat++)
        {
            game.PlayUntil(() => Sight.Hands.Any(hand => hand.tutorialName == "fugitive"), atMostSeconds: 10);
            Assert.False(Tutorials.TutorialPending("skillPointsHelper"));
            Game.currentLevel!.FailLevel();
        }
        game.Step(2);
        Assert.Equal(("fugitive", true), (Tutorials.GetCurrentTutorial(), Tutorials.TutorialPending("skillPointsHelper")));
        for (var tap = 0; tap < 3; tap++)
        {
            game.PlayUntil(() => Sight.Hands.Any(hand => hand.tutorialName == "skillPointsHelper"), atMostSeconds: 60);
            game.Tap(Hand.Tip);
            game.Play(seconds: 1);
        }
        Assert.Equal((level + 1, false), (cheapest.currentLevel, Tutorials.TutorialPending("skillPointsHelper")));
    }

    [Theory]
    [InlineData(1, false, false)]
    [InlineData(40, false, true)]
    [InlineData(40, true, false)]
    public void Only_a_stronger_weapon_is_shown_and_not_while_a_boss_is_fought(int level, bool meetsBoss, bool isShown)
    {
        var player = A.Player(level: 30, items: [("Fire Weapon 1", level), ("Generic Weapon 1", 9)]);
        using var game = new HeadlessGame(player.Learning("objectEquipped"));
        game.Play(seconds: 1);
        if (meetsBoss) Game.currentLevel!.GoToBoss();
        game.Play(seconds: 1);
        Assert.Equal(isShown, Screen.tutorialPointer is { Visible: true, currentMessageId: "TUT_NEW_WEAPON" });
    }

    [Theory]
    [InlineData(0, SkillType.Attack)]
    [InlineData(1, SkillType.Defense)]
    [InlineData(0, SkillType.Attack, SkillType.Defense)]
    [InlineData(0)]
    public void The_hand_points_at_a_branch_that_takes_the_point(int hintsBefore, params SkillType[] full)
    {
        var player = A.Player(level: 30, skillPoints: 1).Learning("skills").With(() =>
        {
            foreach (var branch in full) Inventory.skillPointsAssigned[(int)branch] = Game.maxNumberSkillPoints;
            Tutorials.skillPointsHelperTutorialOccurences = hintsBefore;
        });
        using var game = new HeadlessGame(player);
        game.Play(seconds: 1);
        game.Tap(Hand.Tip);
        game.Play(seconds: 1);
        game.Tap(Hand.Tip);
        game.Play(seconds: 1);
        Assert.Equal((0, true), (Inventory.skillPoints.Get(), Tutorials.IsCompleted("skills")));
    }

    [Fact]
    public void Nobody_is_asked_to_spend_a_point_that_auto_play_has_spent()
    {
        using var game = Pupil("skills");
        Assert.True(Hand.Visible);
        Inventory.AssignSkillPointOnSkillType(SkillType.Attack, silent: true);
        game.Play(seconds: 1);
        Assert.False(Hand.Visible);
    }

    /// <summary>
    /// A player who owns all weapons and armours of the first tier and wears the weakest, so that the rows in question start out of view.
    /// </summary>
    static HeadlessGame Pupil(string tutorial)
    {
        var game = new HeadlessGame(A.Player(level: 30, gold: 1e6, skillPoints: 1, items: [("0:1", 4), ("1:1", 1)]).With(() =>
        {
            foreach (var item in Inventory.weapons.Concat<UpgradableObject>(Inventory.armors))
                if (item.tier == 1 && !item.IsUnlocked) (item.isUnlocked, item.currentLevel) = (true, 5);
            Inventory.fuseUnlocked = true;
        }).Learning(tutorial));
        game.Play(seconds: 1);
        return game;
    }

    static void Follow(HeadlessGame game, string hint)
    {
        var start = Hand.Tip;
        if (hint is "TUT_DRAG_GEM" or "TUT_BLUE_GEMS")
        {
            game.Play(seconds: 1.95);
            game.Drag(start, Hand.Tip);
        }
        else if (hint == "TUT_DRAG_3_GEMS") game.Drag(Screen.gemsWindow.GetGemPosition(Inventory.gems[0]), start);
        else game.Tap(start);
    }
}
