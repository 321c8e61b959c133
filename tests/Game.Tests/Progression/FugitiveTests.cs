namespace Vorniks.Tests;

public sealed class FugitiveTests : SaveFolderTest
{
    static Monster? Opponent => Game.currentLevel?.GetCurrentMonster();

    static DescribedPlayer Hunter(int day = 1) => A.Player(level: 22).With(() => Fugitives.currentDay = day);

    [Fact]
    public void A_caught_fugitive_pays_and_the_next_comes_at_midnight()
    {
        using var game = Start(Hunter());
        var today = Fugitives.entries.First(day => day!.rewardType == BonusType.Credits)!;
        Fugitives.currentDay = today.day;
        Fight(game);
        Assert.Equal(today.monsterID, Opponent!.monsterID);
        Catch(game);
        game.PlayUntil(() => RetentionScreen.Instance is { IsMoving: false });

        Assert.Equal((GameMode.SinglePlayer, today.day + 1, 0), (Game.currentGameMode, Fugitives.currentDay, Game.fugitiveLife));
        Assert.Equal(today.rewardCount, (double)Inventory.totalCredits);
        Assert.False(Fugitives.CanPlay() || game.CanTap("FIGHT"));

        game.Leave(Clock.Today.AddDays(1) - Clock.Now);
        game.Play(seconds: 1);
        Assert.True(Fugitives.CanPlay() && game.Sees("FIGHT") && RetentionScreen.Instance!.activeFugitive!.actionBtn.Interactable);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_laptop_that_slept_in_the_fight_goes_on_with_it_and_pays(bool isCaughtBefore)
    {
        using var game = Start(Hunter(day: 3));
        Fight(game);
        if (isCaughtBefore) Catch(game);
        clock.UtcNow += TimeSpan.FromMinutes(4);
        game.Step();
        Assert.False(Shows("TIME_ERROR"));
        if (!isCaughtBefore) Catch(game);
        game.PlayUntil(() => Fugitives.currentDay == 4);
    }

    [Fact]
    public void A_lost_fight_leads_back_to_the_same_fugitive()
    {
        using var game = Start(Hunter(day: 5));
        Fight(game);
        var life = Game.fugitiveLife;
        game.PlayUntil(() => RetentionScreen.Instance is { IsMoving: false });
        Assert.Equal((GameMode.SinglePlayer, 5), (Game.currentGameMode, Fugitives.currentDay));
        Assert.False(game.CanTap("FIGHT"), "A shot at him begins the next fight.");

        game.Play(seconds: 1);
        game.Tap("FIGHT");
        game.PlayUntil(() => Opponent is { IsDead: false, IsInitializing: false });
        Assert.Equal((GameMode.SpecialEvent, life), (Game.currentGameMode, Game.fugitiveLife));
    }

    [Fact]
    public void A_defeat_is_told_before_the_list_opens()
    {
        using var game = Start(Hunter(day: 5));
        Fight(game);
        game.PlayUntil(() => Game.hero.heroUpdateBlocked);
        game.Play(seconds: .8);
        Assert.True(game.Sees("Knocked out") && game.Sees("Level up, then try again"));
        game.PlayUntil(() => RetentionScreen.Instance is { IsMoving: false }, atMostSeconds: 3);
    }

    [Fact]
    public void A_fugitive_who_is_beaten_while_the_hero_falls_is_caught()
    {
        using var game = Start(Hunter(day: 3));
        Fight(game);
        Inventory.currentLife = 1e-9;
        game.PlayUntil(() => Game.hero.heroUpdateBlocked);
        Opponent!.Hit(0, HitType.KillingBlow);
        game.PlayUntil(() => Game.currentGameMode == GameMode.SinglePlayer);
        Assert.Equal(4, Fugitives.currentDay);
    }

    [Fact]
    public void Leaving_a_fight_that_is_won_still_pays()
    {
        using var game = Start(Hunter(day: 3));
        Fight(game);
        Catch(game);
        game.PlayUntil(() => Game.currentLevel!.levelObjectiveFulfilled);
        game.Tap(Scene.leaveFightButton);
        Assert.Equal((GameMode.SinglePlayer, 4, false), (Game.currentGameMode, Fugitives.currentDay, Scene.blockBLupdate));
    }

    [Fact]
    public void Closing_the_game_before_the_loot_has_landed_still_counts_the_fugitive_as_caught()
    {
        using (var before = Start(Hunter(day: 3)))
        {
            Fight(before);
            Catch(before);
        }
        using var game = Start();
        Assert.Equal((4, GameMode.SinglePlayer), (Fugitives.currentDay, Game.currentGameMode));
    }

    [Fact]
    public void A_fugitive_can_be_fought_again_if_the_game_is_killed_before_the_reward()
    {
        var before = Start(Hunter(day: 3));
        Fight(before);
        Catch(before);
        Saves.SaveToFile(false);
        before.World.Abandon();

        using var game = Start();
        Assert.Equal(3, Fugitives.currentDay);
        Fight(game);
        Catch(game);
        game.PlayUntil(() => Fugitives.currentDay == 4);
    }

    [Fact]
    public void Every_day_pays_its_chests_once_and_the_calendar_begins_again()
    {
        using var game = Start(Hunter());
        var month = Fugitives.entries.Select(day => (day!.monsterID, day.rewardType, day.rewardCount)).ToList();
        foreach (var (_, type, count) in month)
        {
            var before = Chests();
            Fugitives.OnTodaysFugitiveKilled();
            var isChest = type is BonusType.BountyChest or BonusType.MysteryChest or BonusType.ArenaSilverChest;
            Assert.Equal(isChest ? count : 0, Chests() - before);
        }
        Assert.Equal(1, Fugitives.currentDay);
        Assert.Equal(month, Fugitives.entries.Select(day => (day!.monsterID, day.rewardType, day.rewardCount)));

        long Chests() => (long)Inventory.bountyChestNumber + (long)Inventory.mysteryChestNumber + (long)Inventory.arenaSilverChestNumber;
    }

    [Fact]
    public void A_poster_promises_no_gold_that_ends_with_a_boost()
    {
        using var game = Start(Hunter());
        var day = Fugitives.entries.First(day => day!.rewardType == BonusType.GoldChest)!;
        Fugitives.currentDay = day.day;
        var lasting = Gold();
        Inventory.AddGoldBoost(30);
        RetentionScreen.Spawn(fugitiveOn: true);
        game.Play(seconds: 1);
        Assert.Equal((true, false), (game.Sees(lasting), game.Sees(Gold())));

        string Gold() => CommonUtils.FormatNumber(
            Bonuses.GetGoldValueForChestType(BonusType.GoldChest) * day.GetReward().bonusNumber, true);
    }

    [Fact]
    public void A_poster_says_how_much_life_the_fight_will_take()
    {
        using var game = Start(Hunter().With(() => Inventory.artefactsDictionary["monster_life_artefact"].currentLevel = 3));
        RetentionScreen.Spawn(fugitiveOn: true);
        game.Play(seconds: 1);
        var promised = Assert.Single(game.Labels, label => label.ShownText.EndsWith(" life")).ShownText;
        game.Tap("FIGHT");
        game.PlayUntil(() => Opponent is { IsDead: false, IsInitializing: false });
        Assert.Equal(CommonUtils.FormatNumber(Opponent!.healthPoints, true) + " life", promised);
    }

    [Fact]
    public void A_day_without_a_fugitive_offers_no_fight()
    {
        using var game = Start(Hunter(day: 2));
        Fugitives.entries[1] = null;
        Assert.False(Fugitives.CanPlay());
        RetentionScreen.Spawn(fugitiveOn: true);
        game.Play(seconds: 1);
        Assert.False(game.Sees("FIGHT"));

        Game.PlaySpecialEvent();
        Assert.Equal(GameMode.SinglePlayer, Game.currentGameMode);
        Fugitives.OnTodaysFugitiveKilled();
        Assert.Equal(3, Fugitives.currentDay);
    }

    [Fact]
    public void A_kill_without_a_connection_does_not_count()
    {
        using var game = Start(Hunter());
        Game.fugitiveLife = 500;
        Network.SetInternetState(false);
        Fugitives.OnTodaysFugitiveKilled();
        Assert.Equal((1, 500), (Fugitives.currentDay, Game.fugitiveLife));
    }

    static void Fight(Headless game)
    {
        Scene.OnRetentionButton();
        game.Play(seconds: 1);
        game.Tap("FUGITIVES");
        game.Tap("FIGHT");
        Assert.Equal(GameMode.SpecialEvent, Game.currentGameMode);
        game.PlayUntil(() => Opponent is { IsDead: false, IsInitializing: false });
    }

    static void Catch(Headless game)
    {
        Opponent!.Hit(Game.fugitiveLife * 100, HitType.Hero);
        game.PlayUntil(() => Game.currentLevel!.levelObjectiveFulfilled);
    }
}
