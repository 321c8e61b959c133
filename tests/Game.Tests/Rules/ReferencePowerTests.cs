namespace Vorniks.Tests;

// With the first outfit and no gems: weapon 10, minion 50 every 2 seconds, life 100. Critical hits add 5 % to a tap.
public sealed class ReferencePowerTests : FormulaTest
{
    const double DamageAtTwelveTaps = 25 + 126;

    [Fact]
    public void Any_power_gem_goes_before_special_gems_and_socketed_ones_count()
    {
        Stack(8, 1, GemType.Special);
        Stack(1, 2);
        Weapon.EquipGemInSlot(Inventory.GetGem(GemType.Power, 3)!, 0, false, true);
        Assert.Equal(["0:3", "0:1", "0:1", "1:8", null], Rules.getBestGems(5).Select(gem => gem?.ItemId));
        Assert.Equal(2, Rules.getBestGems(2).Count);
    }

    [Fact]
    public void The_arena_and_the_hunt_deal_the_best_gems_differently()
    {
        // Worth 6.75, 2.25, 0.75 and six times 0.25.
        Stack(4, 1);
        Stack(3, 1);
        Stack(2, 1);
        Stack(1, 20);
        AssertAbout(DamageAtTwelveTaps * (1 + 10.5 / 2), Rules.GetReferenceArenaDPS(12, false));
        AssertAbout(100 * (1 + 2.0 / 2), Rules.GetReferenceArenaLife(false));

        ChallengeManager.Instance.activeChallenge = new() { tier = 1 };
        Own("Fire Weapon 1").multiplier = 3;
        AssertAbout(20 * 8.75, Rules.GetReferenceBossChallengeValueForItem(ItemType.Weapon));
        AssertAbout(100 * 3.75, Rules.GetReferenceBossChallengeValueForItem(ItemType.Armor));
        AssertAbout(50 * 1.75, Rules.GetReferenceBossChallengeValueForItem(ItemType.Robot));
    }

    [Fact]
    public void The_best_item_counts_unworn_but_not_in_a_locked_tier()
    {
        Own("Fire Armor 1").multiplier = 3;
        Own("Fire Armor 5");
        Assert.Equal(300, Rules.GetReferenceArenaLife(false));
    }

    [Theory]
    [InlineData(20_000, 45, 0.2f)]
    [InlineData(20_001, 30, 0.5)]
    [InlineData(60_000, 30, 0.5)]
    [InlineData(60_001, 15, 1)]
    public void Hoarded_gold_makes_the_arena_harder(double gold, double heroSeconds, double monsterSeconds)
    {
        Inventory.totalGold = gold;
        Assert.Equal(gold / 1000, Rules.GetGlobalUpgradeFactor());
        Assert.Equal((heroSeconds, monsterSeconds), (Rules.arenaMaxHeroLife, Rules.arenaMinMonsterLife));
    }

    [Fact]
    public void An_item_at_its_last_level_still_has_a_price_to_measure_gold_by()
    {
        Own("Generic Weapon 1", 12);
        Inventory.totalGold = 4_096_000;
        Assert.Equal(2, Rules.GetUpgradeFactor(ItemType.Weapon));
    }

    [Theory]
    [InlineData(1, 19, 30)]
    [InlineData(1, 20, 25)]
    [InlineData(1, 30, 12)]
    [InlineData(1, 80, 10)]
    [InlineData(1, 100, 7)]
    [InlineData(2, 1, 7)]
    public void Early_fugitives_let_the_hero_live_longer(int stage, int bounty, double seconds)
    {
        (Rules.nbMonstersIncrement, Rules.evolutionStage, Rules.BountyLevel) = (0, stage, bounty);
        Rules.GenerateSpecialEventLocation();
        AssertAbout(DamageAtTwelveTaps * 15, Rules.fugitiveLife);
        AssertAbout(100 / seconds, Rules.fugitiveDPS);
        Assert.Equal(BonusType.GoldChest, Rules.currentSpecialEventLocation?.locationReward?.bonusType);
    }

    [Fact]
    public void A_fugitive_keeps_its_strength_until_it_is_dead_and_is_never_infinite()
    {
        Rules.GenerateSpecialEventLocation();
        Inventory.doublePowerCount = 2000;
        Rules.GenerateSpecialEventLocation();
        AssertAbout(DamageAtTwelveTaps * 15, Rules.fugitiveLife);

        Rules.ResetFugitive();
        Rules.GenerateSpecialEventLocation();
        Assert.Equal((double.MaxValue, double.MaxValue), (Rules.fugitiveLife, Rules.fugitiveDPS));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_guild_boss_lasts_the_seconds_of_its_stage(int tier)
    {
        ChallengeManager.Instance.activeChallenge = new() { tier = tier, bossLife = 20, heroLife = 8 };
        ChallengeManager.Instance.challengeCurrentTime = 5;
        Rules.GenerateBossChallengeLocation();
        AssertAbout(DamageAtTwelveTaps * 20, Rules.bossChallengeLife);
        Assert.Equal((12.5, 0), (Rules.bossChallengeDPS, ChallengeManager.Instance.challengeCurrentTime));
        Assert.Equal("the_iron_king", Rules.currentBossChallengeLocation?.bossIndex);
    }

    [Fact]
    public void Without_items_of_the_hunts_tier_there_is_no_fight_to_win_for_nothing()
    {
        ChallengeManager.Instance.activeChallenge = new() { tier = 4, bossLife = 20, heroLife = 8 };
        var level = Rules.currentLevel;
        Rules.PlayBossChallenge();
        Assert.Equal((GameMode.SinglePlayer, level), (Rules.currentGameMode, Rules.currentLevel));

        Own("Fire Weapon 4");
        Rules.PlayBossChallenge();
        Assert.Equal(GameMode.BossChallenge, Rules.currentGameMode);
        Assert.True(Rules.bossChallengeLife > 0);
    }
}
