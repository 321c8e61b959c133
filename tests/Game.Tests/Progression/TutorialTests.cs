/*
 * Plays the game step by step and checks which tutorial comes up, what ends it and when its
 * pointing hand must stay away. Most tests begin with Learns, which starts a player and completes
 * the tutorials except the ones under test, so that no other hint gets in the way. A test then
 * changes gold, gems, monsters or notices, lets the game step so that the tutorial manager reacts,
 * and reads the manager's state or the hands in sight.
 */
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class TutorialTests : HudTest
{
    [Fact]
    public void Tutorials_come_one_by_one_in_their_order_and_end_when_the_player_does_what_they_teach()
    {
        Learns(A.Player(level: 5, gold: 1e6, skillPoints: 1, items: [("Fire Weapon 1", 9), ("Generic Weapon 1", 1), ("0:1", 1)]),
            "objectEquipped", "objectUpgraded", "skills", "gems");
        (string Tutorial, Action Deed)[] lessons =
        [
            ("objectEquipped", () => NotificationCenter.PostNotification("objectEquipped", Inventory.weapons[0])),
            ("objectUpgraded", () => Inventory.currentWeapon.Upgrade(silent: false)),
            ("skills", () =>
            {
                game.Tap("Skills");
                // The tab gets a second to open before its button is tapped. The tap then spends
                // the one skill point that the player was given above.
                game.Play(seconds: 1);
                game.Tap("AddAttackPoint");
            }),
            ("gems", () => NotificationCenter.PostNotification("gemEquipped")),
        ];
        // The order of the array is the order expected of the game: each round finds its own
        // tutorial current, does the deed and finds it completed at once, without another step.
        foreach (var (tutorial, deed) in lessons)
        {
            game.Step(2);
            // This notice and the next are decoys: armor where the lesson wants a weapon, and a
            // number where a completed tutorial is otherwise given by name. Neither may end the
            // current lesson, nor may the number cause a fault.
            NotificationCenter.PostNotification("objectEquipped", Inventory.currentArmor);
            NotificationCenter.PostNotification("tutorialCompleted", 7);
            Assert.Equal(tutorial, Tutorials.GetCurrentTutorial());
            deed();
            Assert.True(Tutorials.tutorialStatus[tutorial]);
        }
        game.Step(2);
        Assert.Null(Tutorials.GetCurrentTutorial());
    }

    [Fact]
    public void The_hint_at_a_new_ability_ends_by_itself()
    {
        Learns(Veteran(level: 130), "Overdrive");
        game.Step();
        Assert.Equal("Overdrive", Tutorials.GetCurrentTutorial());

        // Nothing is tapped or bought here, so time alone has to end the hint. Afterwards it must
        // be both hidden and completed, or it would come up again.
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == null, atMostSeconds: 8);
        game.Step(2);
        Assert.False(Scene.tutorialPointer.Visible || Tutorials.TutorialPending("Overdrive"));
    }

    [Fact]
    public void The_fugitive_is_taught_only_while_he_can_be_fought()
    {
        Learns(Veteran(level: 30), "fugitive");
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == "fugitive", atMostSeconds: 5);
        // Losing the connection takes the hint away but must not complete it. It stays pending, so
        // that the player can still be taught later.
        Network.hasInternet = false;
        game.Step(3);
        Assert.Null(Tutorials.GetCurrentTutorial());
        Assert.True(Tutorials.TutorialPending("fugitive"));
    }

    /// <summary>
    /// With an upgrade cost of 100, a player with 50 gold is raised to 110, the price and a tenth
    /// more. One who already has 100 keeps exactly that, so the hint tops up and does not add to
    /// what is enough.
    /// </summary>
    [Theory]
    [InlineData(.5, 1.1)]
    [InlineData(1, 1)]
    public void The_hint_after_deaths_pays_for_one_upgrade_and_brings_the_skills_back(double pricesBefore, double pricesAfter)
    {
        Learns(A.Player(level: 5));
        var item = Inventory.GetCheapestUpgradableObject()!;
        Inventory.totalGold = item.upgradeCost * pricesBefore;
        // Setting the flag stands in for the deaths, which the next test plays out. One update is
        // then enough to pay the gold.
        Tutorials.skillPointsHelperTutorialPending = true;
        Tutorials.UpdateTutorials();
        Assert.Equal(item.upgradeCost * pricesAfter, Inventory.totalGold, 6);

        // Learns had completed "skills", yet it must come back once the upgrade is bought and a
        // skill point is there. The counter shows that it was brought back once.
        item.Upgrade(silent: false);
        Inventory.skillPoints = 1;
        game.Step(2);
        Assert.Equal(("skills", 1), (Tutorials.GetCurrentTutorial(), Tutorials.skillPointsHelperTutorialOccurences));
    }

    [Fact]
    public void The_hint_after_deaths_pays_once_however_many_tabs_are_opened()
    {
        Learns(A.Player(level: 30, items: [("Fire Weapon 1", 20)]));
        // Two lost levels in a row are what sets off the hint here. The payment is then checked as
        // a range: for a price of 100, the gold must lie between 100 and 120.
        Run.FailLevel();
        Run.FailLevel();
        game.Play(seconds: 5);
        var price = Inventory.GetCheapestUpgradableObject()!.upgradeCost;
        Assert.InRange((double)Inventory.totalGold, price, price * 1.2);

        // The player spends the gold on something else, and looks around.
        Inventory.totalGold = 0;
        // Weapons open at seconds 0, 34, 68 and so on, armor at 17, 51 and so on, so the tab
        // changes every 17 seconds, twenty times in all. Neither a change nor the long wait may
        // bring the hand back.
        for (var second = 0; second < 340; second++)
        {
            if (second % 34 == 0) Scene.inventoryScreen.OnShowWeapons();
            if (second % 34 == 17) Scene.inventoryScreen.OnShowArmor();
            game.Play(seconds: 1);
            Assert.DoesNotContain(Sight.Hands, hand => hand.tutorialName == "skillPointsHelper");
        }
        // The gold is still zero, so there was no second payment, although the tutorial is still
        // pending.
        Assert.Equal((0, true), ((double)Inventory.totalGold, Tutorials.TutorialPending("skillPointsHelper")));

        // Buying a level completes the lesson, even while its hint is hidden.
        game.PlayUntil(() => Tutorials.GetCurrentTutorial() == null, atMostSeconds: 20);
        // The price is handed over by the test itself, since the hint will not pay again.
        Inventory.totalGold = price;
        Inventory.GetCheapestUpgradableObject()!.Upgrade(silent: false);
        Assert.False(Tutorials.TutorialPending("skillPointsHelper"));
    }

    /// <summary>
    /// At level 40, gold decides whether the hint shows, and without gold it stays pending. At
    /// level 90 it is no longer pending, although Learns had opened it, so a player that far on is
    /// not taught even when gold comes later.
    /// </summary>
    [Theory]
    [InlineData(40, 1e6, "perks_tutorial", true)]
    [InlineData(40, 0, null, true)]
    [InlineData(90, 0, null, false)]
    public void Perks_are_taught_when_the_next_level_can_be_paid_and_never_to_a_player_who_has_come_far(
        int level, double gold, string? current, bool isPending)
    {
        Learns(A.Player(level: level, gold: gold, items: [("Fire Weapon 1", 1)]), "perks_tutorial");
        game.Step(2);
        Assert.Equal(current, Tutorials.GetCurrentTutorial());
        Assert.Equal(isPending, Tutorials.TutorialPending("perks_tutorial"));
    }

    /// <summary>
    /// The first case has three gems, but one is worn in the weapon and does not count. The second
    /// has three loose ones and no gold. In the third, one loose gem and two in the machine make
    /// three, so gems already laid in the machine do count.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 0, 1e6, false)]
    [InlineData(3, 0, 0, 0, false)]
    [InlineData(1, 0, 2, 1e6, true)]
    public void Fusing_is_taught_with_three_loose_gems_and_the_gold_for_it(int loose, int worn, int inMachine, double gold, bool comes)
    {
        Learns(A.Player(level: 30, gold: gold), "fuse");
        var gem = Inventory.GetGem(GemType.Power, 1)!;
        (gem.stackSize, Inventory.fuseUnlocked) = (loose, true);
        for (var i = 0; i < worn; i++) Inventory.currentWeapon.EquipGemInSlot(gem, i, postNotifications: false, updateBackupGems: true);
        for (var i = 0; i < inMachine; i++) Inventory.gemsForFuse[i] = gem;
        game.Step(2);
        Assert.Equal(comes ? "fuse" : null, Tutorials.GetCurrentTutorial());
    }

    [Fact]
    public void The_first_blue_gem_is_explained_when_it_comes()
    {
        Learns(A.Player(level: 10), "specialGems");
        game.Step(2);
        // An open tutorial is not enough: without a blue gem there is nothing to explain, so none
        // may be current yet.
        Assert.Null(Tutorials.GetCurrentTutorial());
        Bonuses.Collect(new() { bonusType = BonusType.GemStackSpecial, bonusNumber = 1 }, false, true);
        game.Step(2);
        Assert.Equal("specialGems", Tutorials.GetCurrentTutorial());
        // No step follows before the check, so the notice posted while equipping has to complete
        // the tutorial by itself.
        Inventory.currentArmor.EquipGemInSlot(Inventory.GetGem(GemType.Special, 1)!, 0, postNotifications: true, updateBackupGems: true);
        Assert.True(Tutorials.IsCompleted("specialGems"));
    }

    [Theory]
    [InlineData("fugitive"), InlineData("dailyAds"), InlineData("objectUpgraded")]
    public void No_hand_leads_away_from_a_boss(string tutorial)
    {
        Learns(A.Player(level: 75, gold: 1e6), tutorial);
        // The hand must be seen first. Otherwise the empty result at the end would also hold for a
        // hint that never came up.
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        Run.GoToBoss();
        // The boss has to be fully set up before the check, as the hand may still be in sight
        // while he is on his way.
        game.PlayUntil(() => Run.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsInitializing: false }, atMostSeconds: 8);
        game.Step(2);
        Assert.Empty(Sight.Hands);
    }

    [Fact]
    public void No_hand_leads_away_from_a_fugitive()
    {
        Learns(A.Player(level: 30, gold: 1e6), "objectUpgraded");
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        Game.PlaySpecialEvent();
        game.PlayUntil(() => Run.GetCurrentMonster() is { IsInitializing: false }, atMostSeconds: 8);
        game.Step(2);
        Assert.Empty(Sight.Hands);
    }

    [Fact]
    public void No_hand_leads_out_of_a_tournament()
    {
        Learns(A.Player(level: 30, gold: 1e6), "objectUpgraded");
        game.PlayUntil(() => Sight.Hands.Any(), atMostSeconds: 5);
        // Only the mode is switched and no tournament screen is opened, so the hand has to give
        // way to the mode itself.
        Game._real_currentGameMode = GameMode.Tournament;
        game.Step(2);
        Assert.Empty(Sight.Hands);
    }

    [Fact]
    public void The_hand_leads_back_to_a_boss_only_after_the_beaten_player_has_grown_stronger()
    {
        Learns(A.Player(level: 30, gold: 1e6), "fightBoss");
        Run.GoToBoss();
        game.PlayUntil(() => Run.GetCurrentMonster() is { monsterType: MonsterType.Boss, IsInitializing: false }, atMostSeconds: 8);
        Run.FailLevel();
        game.Play(seconds: 3);
        game.Tap(Vector2.Zero);
        game.PlayUntil(() => Scene.fightBossButton.Active, atMostSeconds: 8);
        // The button has been active for three seconds by now, so a missing hand is not merely
        // late: a beaten player is not sent back unchanged.
        game.Play(seconds: 3);
        Assert.DoesNotContain(Scene.tutorialPointer, Sight.Hands);

        // One weapon level counts as having grown stronger, and the hand must then appear within
        // three seconds.
        Inventory.currentWeapon.Upgrade(silent: false);
        game.PlayUntil(() => Scene.tutorialPointer is { Visible: true, tutorialName: "fightBoss" }, atMostSeconds: 3);
    }

    [Fact]
    public void A_dropped_manager_hears_nothing_and_gives_no_gold()
    {
        Learns(A.Player(level: 5));
        // The old manager is kept in a variable because the reset replaces the shared one. Its
        // pending helper hint would pay gold if it still worked, and "elements" would enter its
        // statuses if it still listened.
        var dropped = Tutorials;
        dropped.skillPointsHelperTutorialPending = true;
        TutorialManager.ResetInstance();
        NotificationCenter.PostNotification("tutorialCompleted", "elements");
        Assert.Equal(0, Inventory.totalGold);
        Assert.DoesNotContain("elements", dropped.tutorialStatus.Keys);
    }

    [Fact]
    public void Looking_for_the_next_tutorial_makes_no_garbage()
    {
        Learns(A.Player(level: 5),
            "objectEquipped", "objectUpgraded", "skills", "gems", "specialGems", "fuse", "fightBoss", "perks_tutorial", "Focus");
        // The first call is not measured, so that anything allocated once, on first use, does not
        // count. The second must allocate nothing at all on this thread.
        Tutorials.UpdateTutorials();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Tutorials.UpdateTutorials();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Finding none shows that the measured call had looked through the open tutorials without
        // one being due.
        Assert.Null(Tutorials.GetCurrentTutorial());
    }

    [Theory]
    [InlineData(-6, -11), InlineData(6, 11), InlineData(0, 0), InlineData(.01f, -3), InlineData(-2, .01f)]
    public void Wherever_the_hand_points_its_words_are_on_screen_and_the_tap_goes_through(float x, float y)
    {
        Fights(A.Player());
        var hand = Scene.LoadUITemplate<Pointer>("Hud/Pointer", active: false, modal: false);
        hand.ShowWithMessage("TUT_SPECIAL_RULE", stopAnimation: false);
        hand.SetPosition(new(x, y));
        game.Play(seconds: 1);

        var words = hand.Object.FindAll<Label>().Single();
        // Two opposite corners inside the view are enough to put the whole rectangle of the words
        // on screen.
        Assert.True(Camera.View.Contains(words.WorldBounds.Min) && Camera.View.Contains(words.WorldBounds.Max));
        // Positive scales on both axes mean that the words are neither mirrored nor upside down,
        // whichever way the hand is turned.
        Assert.True(words.WorldMatrix is { M11: > 0, M22: > 0 });
        // Whatever lies under the fingertip must not belong to the hand, or the hand would swallow
        // the tap it asks for. Finding nothing there passes too, since null is not true.
        Assert.False(Input.ObjectAt(hand.Tip)?.IsWithin(hand.Object) == true);
    }

    [Fact]
    public void A_shot_past_the_first_monster_does_not_end_its_hint()
    {
        Sample.Find(Wiring.Assemblies, "Tutorial: the first monster").Single().Open(game);
        // This tap lands beside the monster and must leave the hint up. Only the later tap, at the
        // tip of the hand, ends it.
        game.Tap(Vector2.Zero);
        game.Play(seconds: 1);
        Assert.True(Scene.tutorialPointer.Visible);
        game.Tap(Scene.tutorialPointer.Tip);
        Assert.False(Scene.tutorialPointer.Visible);
    }

    [Fact]
    public void The_hint_to_evolve_waits_for_the_hand_beside_it()
    {
        Learns(Veteran(level: 130), "dailyAds");
        Tutorials.evolveTutorialPending = true;
        game.Play(seconds: 1);
        // Both hints are due at this point, but only one hand may be in sight. The evolution hand
        // follows after the adverts have been opened and left again.
        Assert.Equal([Scene.tutorialPointer], Sight.Hands);

        game.Tap(Scene.dailyAdsButton);
        game.Play(seconds: 1);
        game.Back();
        game.Play(seconds: 1);
        Assert.Equal([Scene.evolutionPointer], Sight.Hands);
    }

    /// <summary>Starts a player who has done all tutorials except these.</summary>
    void Learns(DescribedPlayer player, params string[] open)
    {
        Fights(player.InPeace());
        Tutorials.CompleteAllTutorials();
        // These two are completed by name in addition to the call above, so that they stay out of
        // tests that do not ask for them.
        Tutorials.tutorialStatus["perks_tutorial"] = Tutorials.tutorialStatus["dailyAds"] = true;
        // A tutorial without an entry counts as not yet learned. The removal must follow the
        // completions, which would otherwise close it again.
        foreach (var tutorial in open) Tutorials.tutorialStatus.Remove(tutorial);
        Cheats.Instance.disableTutorials = false;
    }
}
