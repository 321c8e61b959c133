namespace Vorniks.Tests;

public sealed class BattlefieldTests : RewardTest
{
    static ObjectPool Coins => ObjectPoolManager.Instance.GetPool(PoolId.Coin)!;

    [Fact]
    public void Gold_lies_for_three_seconds_and_then_flies_to_its_counter()
    {
        Drop(100);
        Play(3 + Loot.FlightSeconds - .1);
        Assert.Equal(0, Inventory.totalGold);
        Play(.2);
        Assert.Equal((100, 0, Coins.Count), (Inventory.totalGold, Bonuses.numberOfActiveBonusObjects, Coins.Available));
    }

    [Fact]
    public void The_gold_of_a_boss_waits_for_his_fall_and_comes_no_later()
    {
        var boss = Game.currentLevel!.GetCurrentMonster()!;
        (boss.monsterType, boss.currentHealthPoints) = (MonsterType.Boss, 0);
        Drop(100);
        Play(.5);
        Assert.Equal(0, SeenCoins());
        Play(.2);
        Assert.Equal(BonusManager.BigSpray, SeenCoins());
        Play(3 + Loot.FlightSeconds - .6);
        Assert.Equal(100, Inventory.totalGold);

        static int SeenCoins() => Scenes.Root.FindAll<GoldBonus>().Count(coin => coin.Active && coin.Scale != Vector2.Zero);
    }

    [Fact]
    public void A_tap_on_one_coin_picks_up_all()
    {
        Drop(100);
        Play(Loot.FallSeconds + .1);
        var coin = Scenes.Root.FindAll<GoldBonus>().First(coin => coin.Active);
        game.Tap(coin.Position);
        game.Tap(coin.Position);
        Play(Loot.FlightSeconds + .1);
        Assert.Equal(100, Inventory.totalGold);
    }

    [Theory]
    [InlineData("level ends")]
    [InlineData("next level")]
    [InlineData("boss dies")]
    [InlineData("minimised")]
    [InlineData("view destroyed")]
    [InlineData("collected by hand")]
    [InlineData("spawned twice")]
    public void A_drop_is_granted_once_whatever_comes_between(string happening)
    {
        var expected = 0;
        foreach (var after in (double[])[0, .4, 1.5, 3.3, 3.84, 5])
        {
            BonusObject[] drops = [Drop(1), Bonuses.ConstructCreditBonus(1)];
            Bonuses.SpawnBonus(drops[1], Vector2.Zero, launchCollect: after == .4, putInCoinRoot: false);
            Play(after);
            Happen(happening, drops.Where(drop => !drop.isCollected).ToArray());
            Play(5);
            expected++;
            Assert.Equal((expected, expected), (Inventory.totalGold, (double)Inventory.totalCredits));
            Assert.Equal((0, Coins.Count), (Bonuses.numberOfActiveBonusObjects, Coins.Available));
        }
    }

    [Fact]
    public void A_listener_that_sweeps_the_field_does_not_double_the_reward()
    {
        NotificationCenter.AddObserver(_ => Bonuses.CollectAllBonusObjects(), "skillPointsChanged");
        Bonuses.SpawnBonus(Bonuses.ConstructSkillPointsBonusObject(2), Vector2.Zero, launchCollect: true, putInCoinRoot: false);
        Play(1);
        Assert.Equal(2, (int)Inventory.skillPoints);
    }

    [Fact]
    public void Cleaning_up_spent_gold_again_leaves_the_next_drop_alone()
    {
        var spent = Drop(1);
        Bonuses.CollectAllBonusObjects();
        Drop(10);
        Bonuses.CleanupBonus(spent);
        Play(4);
        Assert.Equal(11, Inventory.totalGold);
    }

    [Fact]
    public void Coins_stay_on_screen_and_make_no_garbage()
    {
        Drop(1, x: 6);
        Play(4);
        Drop(1, x: 6);
        var coins = Scenes.Root.FindAll<GoldBonus>().Where(coin => coin.Active).ToArray();
        Play(.1);
        var (farthest, before) = (0f, GC.GetAllocatedBytesForCurrentThread());
        for (var step = 0; step < 222; step++)
        {
            Play(.01);
            foreach (var coin in coins) farthest = Math.Max(farthest, Math.Abs(coin.Position.X));
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.InRange(farthest, 0, 6.1f);
    }

    [Fact]
    public void A_drop_of_gold_costs_no_more_than_its_reward()
    {
        var bytes = 0L;
        for (var drop = 0; drop < 3; drop++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Drop(.001);
            Play(4);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.InRange(bytes, 0, 100);
    }

    [Fact]
    public void The_alien_never_offers_two_ads_in_a_row_nor_what_is_locked()
    {
        Unlock("startAds");
        Cheats.Instance.testRun = Game.alienAdsEnabled = true;
        var offers = 0;
        for (var visit = 0; visit < 300; visit++)
        {
            var reward = Bonuses.GenerateBonusObjectFromMonster(out var isAd);
            Assert.False(isAd && Bonuses.adShownLastTime);
            Assert.Contains(reward?.bonusType, (BonusType?[])[null, BonusType.GoldBig, BonusType.Credits]);
            (Bonuses.adShownLastTime, offers) = (isAd, offers + (isAd ? 1 : 0));
        }
        Assert.InRange(offers, 50, 150);
    }

    [Fact]
    public void What_the_alien_drops_reaches_the_player()
    {
        Unlock("tournament", "blessings");
        for (var visit = 0; visit < 200; visit++) Bonuses.GiveBonusFromMonsterAtPosition(new(0, 5));
        Play(4);
        Assert.DoesNotContain(0, (double[])[Inventory.totalGold, Inventory.totalCredits, Inventory.TotalEnergy, Inventory.TotalShards]);
        Assert.Equal((double)Inventory.totalCredits, Game.CreditsDroppedSinglePlayer);
    }

    static BonusObject Drop(double gold, float x = 2)
    {
        var drop = Bonuses.ConstructGoldBonus(gold, bonusBig: true, staticBonus: false, constructGraphicalObject: true)!;
        Bonuses.SpawnBonus(drop, new(x, -2), launchCollect: false, putInCoinRoot: false);
        return drop;
    }

    void Happen(string happening, BonusObject[] waiting)
    {
        if (happening == "level ends") Bonuses.CollectAllBonusObjects();
        if (happening == "next level") Bonuses.InitBonusObjectsForCurrentLevel();
        if (happening == "boss dies") Bonuses.LaunchCollectForAllBonusObjects();
        if (happening == "minimised") game.Leave(TimeSpan.FromSeconds(5));
        foreach (var drop in waiting)
        {
            if (happening == "view destroyed") drop.GraphicalObject!.Object.Destroy();
            if (happening == "collected by hand") Bonuses.Collect(drop, onlyIfLocked: false, cleanupObject: false);
            if (happening == "spawned twice") Bonuses.SpawnBonus(drop, Vector2.Zero, launchCollect: true, putInCoinRoot: false);
        }
    }
}
