/*
 * Plays the making of gems, by dragging them into the machine and by the button in a gem's
 * tooltip, with gold or credits. Gems are written as in 0:2x1, a gem's id and the number in its
 * stack; three gems of one size make one of the next. Open starts a game with the given gold and
 * gems, and Stacks, FuseSlots and the credits are compared afterwards. A second tap on the same
 * stack closes its tooltip, so tests that look more than once tap in pairs.
 */
namespace Vorniks.Tests;

public sealed class GemBuyingTests : GemTest
{
    [Fact]
    public void Three_gems_and_gold_make_a_better_one_in_its_stack()
    {
        using var game = Open(1e6, ("0:1", 3));
        game.TapAndWait("Fuse");
        Assert.True(game.Sees("three equal gems into the machine"));
        game.TapAndWait("OK");

        // Dropping the stack on one slot is enough to load all three gems, whichever slot it is.
        DragAndWait(game, Stack("0:1"), FuseSlot(3));
        game.TapAndWait("Fuse");
        Assert.Equal(("- - -", "0:2x1", 1e6 - GemOf("0:1").Cost), (FuseSlots, Stacks, (double)Inventory.totalGold));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void Credits_pay_only_for_gold_that_is_still_missing(int pricesOwnedAtYes, bool paysCredits)
    {
        using var game = Open(0, ("0:1", 3));
        Inventory.totalCredits = 1000;
        DragAndWait(game, Stack("0:1"), FuseSlot(1));
        game.TapAndWait("Fuse");
        // The gold arrives while the question is open. With three prices in hand, one is paid in
        // gold, two are left and the credits stay untouched; with none, credits pay and the gold
        // stays at 0.
        Inventory.totalGold = pricesOwnedAtYes * GemOf("0:1").Cost;
        game.TapAndWait("Yes");

        Assert.Equal(("0:2x1", paysCredits), (Stacks, Inventory.totalCredits < 1000));
        Assert.Equal(Math.Max(0, pricesOwnedAtYes - 1) * GemOf("0:1").Cost, Inventory.totalGold, 3);
    }

    [Fact]
    public void Credits_are_never_taken_without_making_the_gem()
    {
        using var game = Open(0, ("0:3", 1));
        var (cheaper, cheaperGems) = (Inventory.artefactsDictionary["cost_artefact"], Inventory.artefactsDictionary["gem_cost_artefact"]);
        // The artefact's own level is the loop counter, so the pairs of levels run from 1 and 3 to
        // 6 and 8. Gold, credits and stacks are reset in each round. Nine of 0:1 are just enough
        // for one 0:3, which joins the one already there.
        for (cheaper.currentLevel = 1; cheaper.currentLevel <= 6; cheaper.currentLevel++)
        {
            cheaperGems.currentLevel = cheaper.currentLevel + 2;
            Inventory.totalGold = 0;
            Inventory.totalCredits = 1e6;
            GemOf("0:1").stackSize = 9;
            GemOf("0:3").stackSize = 1;
            game.Tap(Stack("0:3"));
            game.Play(seconds: .5);
            game.TapAndWait("Make this gem");
            game.TapAndWait("Yes");
            // The level stands on both sides only so that a failure names the round.
            Assert.Equal((cheaper.currentLevel, "0:3x2"), (cheaper.currentLevel, Stacks));
            game.Tap(Stack("0:3"));
            game.Play(seconds: .5);
        }
    }

    [Fact]
    public void The_best_gems_are_refused_before_anything_is_paid()
    {
        using var game = Open(0, ("0:7", 1), ("0:8", 3));
        DragAndWait(game, Stack("0:7"), FuseSlot(1));
        // A single gem in the machine already shows the price. It is dragged back out so that the
        // largest gem can be tried in an empty machine, where no price may appear.
        Assert.Equal([GemOf("0:7").Cost], Prices());
        DragAndWait(game, FuseSlot(1), Stack("0:7"));
        DragAndWait(game, Stack("0:8"), FuseSlot(1));
        Assert.Empty(Prices());
        game.TapAndWait("Fuse");
        Assert.True(game.Sees("as big as gems get"));

        static IEnumerable<double> Prices() =>
            Screen.gemsWindow.Object.FindAll<PriceTag>().Where(tag => tag.IsRunning).Select(tag => tag.Value);
    }

    [Theory]
    [InlineData(9, "0:3x1")]
    [InlineData(2, "0:1x2")]
    public void The_tooltip_makes_a_gem_from_smaller_ones_or_says_how_many_are_missing(int owned, string stacks)
    {
        using var game = Open(1e9, ("0:1", owned));
        game.Tap(Stack("0:3"));
        game.Play(seconds: .5);
        game.TapAndWait("Make this gem");
        // One 0:3 takes 3 * 3 = 9 of the smallest gem. With 2 owned, 7 are missing and the stack
        // must stay as it was.
        Assert.Equal((stacks, owned == 2), (Stacks, game.Sees("missing for that: 7")));
    }

    [Fact]
    public void A_gem_names_the_gain_for_its_gear_or_says_that_it_brings_one_of_three()
    {
        using var game = Open(0, ("0:1", 2));
        game.Tap(Stack("0:1"));
        game.Play(seconds: .5);
        Assert.Equal((true, true, true), (game.Sees("One of these"), game.Sees("TAP DAMAGE"), game.Sees("MINION DAMAGE")));
        game.Tap(Stack("0:1"));

        // In a socket the gem's effect is settled by the gear, so only one of the gains may be
        // named.
        DragAndWait(game, Stack("0:1"), Socket(1));
        game.Tap(Socket(1));
        game.Play(seconds: .5);
        Assert.Equal((false, true, false), (game.Sees("One of these"), game.Sees("TAP DAMAGE"), game.Sees("MINION DAMAGE")));
    }

    [Fact]
    public void The_words_promise_a_tap_only_when_it_offers_the_gem()
    {
        using var game = Start(A.Player(1e6, level: 20, items: [("0:1", 10)]).With(() => Inventory.fuseUnlocked = true).Learning("fuse"));
        game.Play(seconds: 1);
        game.Tap("Weapons");
        game.Play(seconds: .5);
        game.Tap("Gems");
        game.Play(seconds: .5);
        Assert.Equal((false, false), PromiseAndOffer());

        DragAndWait(game, Stack("0:1"), FuseSlot(2));
        game.TapAndWait("Fuse");
        // Ten small gems would have been enough for 0:3 from the start, but the tooltip offers
        // nothing until the first fusing. Afterwards 7 small gems and one 0:2 are left, still
        // worth 10, so the offer can be made.
        Assert.Equal((true, true), PromiseAndOffer());

        (bool, bool) PromiseAndOffer()
        {
            game.Tap(Stack("0:3"));
            game.Play(seconds: .5);
            var seen = (game.Sees("Tap a bigger one"), game.Sees("Make this gem"));
            game.Tap(Stack("0:3"));
            game.Play(seconds: .5);
            return seen;
        }
    }

    [Fact]
    public void A_held_button_makes_gems_out_of_the_whole_stack_and_stops_without_a_question()
    {
        using var game = Open(1e9, ("0:1", 353));
        game.Tap(Stack("0:2"));
        game.Play(seconds: .5);
        game.Hold("Make this gem", seconds: 13);
        game.Play(seconds: .5);
        // 353 is 3 * 117 + 2, so 117 gems are made and 2 small ones remain. Holding ends there in
        // silence, whereas the tap below says that 1 is missing.
        Assert.Equal(("0:1x2 0:2x117", false), (Stacks, Scene.ModalWindowActive()));

        game.Tap("Make this gem");
        game.Play(seconds: .5);
        Assert.True(game.Sees("missing for that: 1"));
    }

    [Fact]
    public void The_tooltip_closes_at_a_second_tap_and_at_a_tap_elsewhere()
    {
        using var game = Open(0, ("0:1", 1));
        foreach (var closingTap in (Vector2[])[Stack("0:1"), new(2, 7)])
        {
            game.Tap(Stack("0:1"));
            game.Play(seconds: .5);
            // The tooltip must be seen open first, or its absence after the closing tap would
            // prove nothing.
            Assert.True(game.Sees("Power gem") && !game.Sees("Make this gem"));
            game.Tap(closingTap);
            Assert.False(game.Sees("Power gem"));
        }
    }
}
