/*
 * Checks the reference damage and life by which the arena, fugitives and guild bosses are scaled
 * to the player. The player's best items and gems give a damage per second and a life, and the
 * generators multiply these by a number of seconds to get an enemy's life or divide by one to get
 * its damage. Expected figures are therefore written as reference × seconds or life / seconds.
 */
namespace Vorniks.Tests;

// With the first outfit and no gems: weapon 10, minion 50 every 2 seconds, life 100. Critical hits add 5 % to a tap.
public sealed class ReferencePowerTests : FormulaTest
{
    /// <summary>
    /// The minion brings 50 / 2 = 25 a second, and twelve taps bring 12 × 10 × 1.05 = 126.
    /// </summary>
    const double DamageAtTwelveTaps = 25 + 126;

    [Fact]
    public void Any_power_gem_goes_before_special_gems_and_socketed_ones_count()
    {
        Stack(8, 1, GemType.Special);
        Stack(1, 2);
        Weapon.EquipGemInSlot(Inventory.GetGem(GemType.Power, 3)!, 0, false, true);
        // Four gems exist and five are asked for, so the list is filled up with null. The special
        // gem comes last despite its level 8.
        Assert.Equal(["0:3", "0:1", "0:1", "1:8", null], Game.getBestGems(5).Select(gem => gem?.ItemId));
        Assert.Equal(2, Game.getBestGems(2).Count);
    }

    [Fact]
    public void The_arena_and_the_hunt_deal_the_best_gems_differently()
    {
        // These gems are worth 6.75, 2.25, 0.75 and six times 0.25.
        Stack(4, 1);
        Stack(3, 1);
        Stack(2, 1);
        Stack(1, 20);
        AssertAbout(DamageAtTwelveTaps * (1 + 10.5 / 2), Game.GetReferenceArenaDPS(12, false));
        AssertAbout(100 * (1 + 2.0 / 2), Game.GetReferenceArenaLife(false));

        Hunts.activeChallenge = new() { tier = 1 };
        Own("Fire Weapon 1").multiplier = 3;
        // The nine gems are shared out: 6.75 + 0.75 + 0.25 to the weapon, 2.25 + 0.25 + 0.25 to
        // the armour and three of 0.25 to the minion. The 20 is the mean of the two weapons, 10
        // and 3 × 10.
        AssertAbout(20 * 8.75, Game.GetReferenceBossChallengeValueForItem(ItemType.Weapon));
        AssertAbout(100 * 3.75, Game.GetReferenceBossChallengeValueForItem(ItemType.Armor));
        AssertAbout(50 * 1.75, Game.GetReferenceBossChallengeValueForItem(ItemType.Robot));
    }

    [Fact]
    public void The_best_item_counts_unworn_but_not_in_a_locked_tier()
    {
        Own("Fire Armor 1").multiplier = 3;
        Own("Fire Armor 5");
        Assert.Equal(300, Game.GetReferenceArenaLife(false));
    }

    /// <summary>
    /// Gold is measured in upgrades at 1000 each. The limits are 20 and 60, and a value exactly on
    /// a limit still belongs to the milder side.
    /// </summary>
    [Theory]
    [InlineData(20_000, 45, 0.2f)]
    [InlineData(20_001, 30, 0.5)]
    [InlineData(60_000, 30, 0.5)]
    [InlineData(60_001, 15, 1)]
    public void Hoarded_gold_makes_the_arena_harder(double gold, double heroSeconds, double monsterSeconds)
    {
        Inventory.totalGold = gold;
        Assert.Equal(gold / 1000, Game.GetGlobalUpgradeFactor());
        Assert.Equal((heroSeconds, monsterSeconds), (Game.arenaMaxHeroLife, Game.arenaMinMonsterLife));
    }

    /// <summary>
    /// The price shown at the cap is -1, which cannot measure anything. The sum uses 1000 × 2^11 =
    /// 2,048,000, so the gold is worth 2 upgrades.
    /// </summary>
    [Fact]
    public void An_item_at_its_last_level_still_has_a_price_to_measure_gold_by()
    {
        Own("Generic Weapon 1", 12);
        Inventory.totalGold = 4_096_000;
        Assert.Equal(2, Game.GetUpgradeFactor(ItemType.Weapon));
    }

    /// <summary>
    /// The fugitive's life stays at 15 seconds of damage in these rows; the hero's time alone
    /// shrinks, from 30 seconds to 7.
    /// </summary>
    [Theory]
    [InlineData(1, 19, 30)]
    [InlineData(1, 20, 25)]
    [InlineData(1, 30, 12)]
    [InlineData(1, 80, 10)]
    [InlineData(1, 100, 7)]
    [InlineData(2, 1, 7)]
    public void Early_fugitives_let_the_hero_live_longer(int stage, int bounty, double seconds)
    {
        Game.nbMonstersIncrement = 0;
        Game.evolutionStage = stage;
        Game.BountyLevel = bounty;
        Game.GenerateSpecialEventLocation();
        AssertAbout(DamageAtTwelveTaps * 15, Game.fugitiveLife);
        AssertAbout(100 / seconds, Game.fugitiveDPS);
        Assert.Equal(BonusType.GoldChest, Game.currentSpecialEventLocation?.locationReward?.bonusType);
    }

    [Fact]
    public void A_fugitive_keeps_its_strength_until_it_is_dead_and_is_never_infinite()
    {
        Game.GenerateSpecialEventLocation();
        // 2000 doublings overflow a double, yet the living fugitive keeps its values. After the
        // reset the new ones are held at double.MaxValue.
        Inventory.doublePowerCount = 2000;
        Game.GenerateSpecialEventLocation();
        AssertAbout(DamageAtTwelveTaps * 15, Game.fugitiveLife);

        Game.ResetFugitive();
        Game.GenerateSpecialEventLocation();
        Assert.Equal((double.MaxValue, double.MaxValue), (Game.fugitiveLife, Game.fugitiveDPS));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_guild_boss_lasts_the_seconds_of_its_stage(int tier)
    {
        Hunts.activeChallenge = new() { tier = tier, bossLife = 20, heroLife = 8 };
        Hunts.challengeCurrentTime = 5;
        Game.GenerateBossChallengeLocation();
        // 20 seconds of damage make the boss's life, and 100 life over 8 seconds make its 12.5
        // damage. The clock, set to 5 above, starts again at 0.
        AssertAbout(DamageAtTwelveTaps * 20, Game.bossChallengeLife);
        Assert.Equal((12.5, 0), (Game.bossChallengeDPS, Hunts.challengeCurrentTime));
        Assert.Equal("the_iron_king", Game.currentBossChallengeLocation?.bossIndex);
    }

    [Fact]
    public void Without_items_of_the_hunts_tier_there_is_no_fight_to_win_for_nothing()
    {
        Hunts.activeChallenge = new() { tier = 4, bossLife = 20, heroLife = 8 };
        var level = Game.currentLevel;
        Game.PlayBossChallenge();
        // With nothing of tier 4 owned, the call leaves mode and level alone. A single item of
        // that tier is enough to start.
        Assert.Equal((GameMode.SinglePlayer, level), (Game.currentGameMode, Game.currentLevel));

        Own("Fire Weapon 4");
        Game.PlayBossChallenge();
        Assert.Equal(GameMode.BossChallenge, Game.currentGameMode);
        Assert.True(Game.bossChallengeLife > 0);
    }
}
