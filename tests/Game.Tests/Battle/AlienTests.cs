using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class AlienTests : IDisposable
{
    // The alien's chest always holds gold, so that no window opens.
    readonly HeadlessGame game = new(A.Player(level: 5, items: [("Generic Armor 1", 12)]));

    public AlienTests()
    {
        game.SetLiveValue("Alien Drop Chances", "normalChance_v2", "0,100,0,0,0,0,0,0,0,0,0");
        Game.timeToNextBonusMonster = 1;
        game.PlayUntil(() => Alien.isAlive);
        game.Play(2.5);
    }

    static BonusMonster Alien => Game.bonusMonster;
    static double Gold => Inventory.totalGold;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Five_taps_bring_it_down_and_its_chest_opens_on_the_ground()
    {
        for (var left = 4; left >= 0; left--)
        {
            game.Tap(Alien.ChestPosition + new Vector2(.4f, 1));
            game.PlayUntil(() => Alien.currentHealthPoints == left, atMostSeconds: .5);
        }
        game.PlayUntil(() => Scene.alienChest != null, atMostSeconds: 1);
        var (chest, gold) = (Scene.alienChest!, Gold);

        game.Play(.9);
        Assert.Same(chest, Scene.alienChest);
        game.Play(.2);
        Assert.Null(Scene.alienChest);
        Assert.Equal(Scene.bonusDropPoint.Position.Y, chest.Object.Position.Y, .01);
        game.Play(1.5);
        Assert.False(chest.IsAlive());

        game.Play(5);
        Assert.InRange(Gold - gold, 500, 999);
        Assert.False(Alien.GraphicalObject!.Object.Active);
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(12), InlineData(100)]
    public void A_video_brings_twice_the_gold(int bounty)
    {
        Game.BountyLevel = bounty;
        Inventory.AddGoldBoost(30);
        Assert.True(Alien.GetGoldBonus(adWatched: true) >= 2 * Alien.GetGoldBonus(adWatched: false));
    }

    [Fact]
    public void A_gem_out_of_its_chest_is_named()
    {
        Scene.ShowBonusMessage(Bonuses.ConstructGemBonus(1)!);
        game.Play(.5);
        Assert.Contains("gem", Scene.alienBonusMessage.messageLabel.ShownText, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void Shot_down_it_waits_for_the_inventory_to_close()
    {
        Alien.InstantKill();
        Scene.ShowInventory(fromMenu: false);
        game.Play(5);
        Scene.HideInventory();
        game.PlayUntil(() => Scene.alienChest != null, atMostSeconds: 1);
    }

    [Fact]
    public void A_window_holds_the_chest()
    {
        Alien.InstantKill();
        game.PlayUntil(() => Scene.alienChest != null);
        Scene.confirmationWindow.ShowWithTitle("Title", "Text", infoOnly: true, _ => { });
        game.Play(5);
        Assert.NotNull(Scene.alienChest);
        game.Back();
        game.PlayUntil(() => Scene.alienChest == null, atMostSeconds: 2);
    }

    [Fact]
    public void Left_alone_it_escapes_and_comes_again()
    {
        var wait = Game.timeToNextBonusMonster;
        game.PlayUntil(() => !Alien.isAlive);
        Assert.Equal(wait, Game.timeToNextBonusMonster);
        game.PlayUntil(() => Alien.isAlive || Scene.alienChest != null, atMostSeconds: 90);
        Assert.Equal((true, 5), (Alien.isAlive, Alien.currentHealthPoints));
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void An_alien_that_nobody_shot_at_tells_once_what_it_carried(int shots, bool isTold)
    {
        Cheats.Instance.disableTutorials = false;
        Tutorials.CompleteAllTutorials();
        for (var time = 0; time < 2; time++)
        {
            game.PlayUntil(() => Alien.isAlive, atMostSeconds: 90);
            game.Play(seconds: 1);
            for (var shot = 0; shot < shots; shot++) Alien.Hit(Alien.ChestPosition);
            Assert.False(game.Sees("chest on board"));
            game.PlayUntil(() => !Alien.isAlive);
            game.Step(2);
            Assert.Equal(isTold && time == 0, game.Sees("chest on board"));
            game.Play(seconds: 10);
        }
    }

    [Fact]
    public void The_numbers_of_the_fight_stay_below_it()
    {
        game.PlayUntil(() => Alien.ChestPosition.X > 1);
        var highest = float.MinValue;
        for (var hit = 0; hit < 40; hit++, game.Step(4))
        {
            DamageText.Show(12_345, hit % 5 == 0 ? HitType.Critical : HitType.Normal);
            var texts = Scene.damageTextRoot.FindAll<DamageText>().Where(text => text.Lane != null);
            highest = Math.Max(highest, texts.Max(text => text.Object.Position.Y - Alien.ChestPosition.Y));
        }
        Assert.InRange(highest, -9, 0);
    }

    [Fact]
    public void Shot_down_at_the_end_of_its_way_it_still_drops_the_chest()
    {
        game.Play(6.4);
        Alien.InstantKill();
        game.PlayUntil(() => Scene.alienChest != null, atMostSeconds: 1);
    }

    [Fact]
    public void With_the_artefact_the_hero_shoots_it_down_himself()
    {
        var artefact = Inventory.artefactsDictionary["autoshoot_alien_artefact"];
        (artefact.currentLevel, artefact.initialValue) = (1, 101);
        game.PlayUntil(() => Scene.alienChest != null, atMostSeconds: 6);
    }

    [Theory]
    [InlineData("50,50,0,0,0,0,0,0,0,0,0", 50)]
    [InlineData("50,50", 40)]
    [InlineData("50,49,0,0,0,0,0,0,0,0,0", 40)]
    public void Only_a_sound_live_list_replaces_the_chances_of_the_table(string list, double movie)
    {
        game.SetLiveValue("Alien Drop Chances", "normalChance_v2", list);
        game.Step();
        Assert.Equal(movie, Alien.GetChances(BonusMonster.ChanceSet.SinglePlayer)["movie"]);
        Assert.DoesNotContain("movie", Alien.bonusValues.Keys);
    }
}
