namespace Vorniks.Tests;

public sealed class MonsterTests : FightTest
{
    [Theory]
    [InlineData(0, 0, "", 0, .5)]
    [InlineData(0, 1, "", 50, .5)]
    [InlineData(0, 3, "", 50 * 1.3 * 1.3, .5 * 1.2 * 1.2)]
    [InlineData(9, 1, "", 150, 1)]
    [InlineData(49, 1, "", 500, 2.5)]
    [InlineData(0, 1, "monster_life_artefact=120 dmg_reduce_artefact=50", 5, .25)]
    public void Life_and_damage_follow_level_rank_and_artefacts(int index, int level, string bonuses, double life, double dps)
    {
        Grant(bonuses);
        Meet(index, level: level);
        AssertAbout(life, Foe.healthPoints);
        AssertAbout(dps * 2, Foe.damagePerHit);
    }

    [Fact]
    public void A_kind_has_its_own_strength_as_the_boss_of_a_bounty_and_nowhere_else()
    {
        var kind = Game.MonsterRow("Sidewinder")!;
        var (life, damage) = (kind.DoubleValue("boss_life"), kind.DoubleValue("boss_damage"));
        Assert.NotEqual(life, damage);
        AssertOwnStrength(MonsterType.Boss, life, damage);
        AssertOwnStrength(MonsterType.Elite, 1, 1);
        EnterArena("");
        AssertOwnStrength(MonsterType.Boss, 1, 1);

        void AssertOwnStrength(MonsterType type, double life, double damage)
        {
            var (plain, own) = (new Monster { monsterLevel = 3, monsterType = type }, new Monster { monsterLevel = 3, monsterType = type });
            own.LoadMonster(kind);
            AssertAbout(life, own.healthPoints / plain.healthPoints);
            AssertAbout(damage, own.damagePerHit / plain.damagePerHit);
        }
    }

    [Fact]
    public void The_last_factor_of_the_curve_repeats()
    {
        Array.Fill(Game.monsterLifeLevelMultiplierArray, 1);
        Game.monsterLifeLevelMultiplierArray[^1] = 2;
        Assert.Equal(50 * 8, new Monster().HealthPointsForLevel(Game.monsterLifeLevelMultiplierArray.Length + 3));
    }

    [Fact]
    public void Gold_is_five_at_least_and_nothing_in_a_hunt()
    {
        Assert.Equal(5, Meet().RollGoldValue());
        var plain = Meet(9).RollGoldValue();
        Grant("chanceFor10xGold=101");
        AssertAbout(10 * plain, Foe.RollGoldValue());
        Assert.Equal(0, MeetGuildBoss().RollGoldValue());
    }

    [Theory]
    [InlineData(HitType.KillingBlow, 1000, 0, false)]
    [InlineData(HitType.Normal, 50, 0, false)]
    [InlineData(HitType.Normal, 51, 0, true)]
    [InlineData(HitType.Pet, 20, 30, false)]
    public void Only_more_than_the_full_life_is_a_kill_with_one_shot(HitType type, double damage, double left, bool oneShot)
    {
        Meet().Hit(damage, type);
        Assert.Equal((left, oneShot), (Foe.currentHealthPoints, Foe.oneShotKill));
    }

    [Fact]
    public void A_boss_that_revives_falls_only_to_the_nuke()
    {
        MeetGuildBoss(("boss_revives_unless_nuke", 1)).Hit(2000, HitType.Normal);
        Assert.Equal((1000, HitType.MonsterHeal), (Foe.currentHealthPoints, Foe.lastHit));
        Foe.Hit(2000, HitType.MegaHit);
        Assert.Equal(0, Foe.currentHealthPoints);
    }

    [Fact]
    public void A_boss_regenerates_from_nine_tenths_until_he_is_whole()
    {
        MeetGuildBoss(("boss_regen", 50)).Hit(100, HitType.Normal);
        Foe.Update(.11f);
        Assert.Equal(900, Foe.currentHealthPoints);
        Foe.Hit(50, HitType.Normal);
        for (var i = 0; i < 5; i++) Foe.Update(.11f);
        AssertAbout(1000, Foe.currentHealthPoints);
    }

    [Theory]
    [InlineData("monster_regen", false, 100.5)]
    [InlineData("monster_poisoned", false, 94.5)]
    [InlineData("monster_regen", true, 98.5)]
    public void Only_one_kind_of_change_of_life_over_time_works_at_once(string rule, bool poisoned, double percent)
    {
        EnterArena(rule);
        Meet().Hit(Foe.healthPoints / 200, HitType.Normal);
        if (poisoned) Foe.Poison();
        Foe.Update(1.01f);
        AssertAbout(percent, Foe.GetHealthRatio());
    }

    [Fact]
    public void A_stun_holds_the_attack_and_the_time_it_has_to_live()
    {
        EnterArena("monster_die_timer");
        Meet().Stun(3);
        Foe.Update(3);
        Assert.Equal((2, 10), (Foe.currentTime, Foe.dieTimer));
        Foe.Update(10);
        Assert.Equal(0, Foe.currentHealthPoints);
    }

    [Theory]
    [InlineData(.5, true)]
    [InlineData(.49, false)]
    public void In_the_tutorial_it_waits_five_seconds_and_spares_a_wounded_hero(double life, bool attacks)
    {
        Game.startGameTutorial = new();
        Assert.Equal((5, MonsterType.Minion), (Meet(monsters: 1).currentTime, Foe.monsterType));
        Inventory.currentLife = Inventory.totalLife * life;
        Foe.Update(5);
        Assert.Equal(attacks, Foe.GraphicalObject!.attackInProgress);
    }

    [Fact]
    public void The_boss_of_a_bounty_is_beaten_as_he_falls_and_drops_more_than_his_gold()
    {
        var boss = Meet(49);
        boss.Hit(0, HitType.KillingBlow);
        boss.Update(0);
        Assert.True(Run.levelObjectiveFulfilled);
        Assert.InRange(Bonuses.numberOfActiveBonusObjects, 2, 4);
    }

    [Theory]
    [InlineData(GameManager.DefaultGuildBoss)]
    [InlineData("dragon")]
    public void A_guild_boss_is_beaten_only_when_he_has_finished_dying(string id)
    {
        MeetGuildBoss();
        var boss = Meet(monsters: 1, boss: id);
        var run = Run;
        boss.Hit(1000, HitType.Normal);
        game.Step();
        Assert.Equal((true, false), (boss.IsInitializing, run.levelObjectiveFulfilled));
        game.PlayUntil(() => run.levelObjectiveFulfilled, atMostSeconds: 6);
    }

    [Fact]
    public void A_monster_that_loses_its_life_while_it_arrives_dies_when_it_has_arrived()
    {
        Meet().Spawn();
        Foe.Hit(1000, HitType.Normal);
        Foe.Update(.1f);
        Assert.Equal(0, Bonuses.numberOfActiveBonusObjects);
        Foe.SpawnAnimationFinished();
        Foe.Update(.1f);
        Assert.NotEqual(0, Bonuses.numberOfActiveBonusObjects);
    }

    [Fact]
    public void The_fight_goes_on_after_ten_seconds_when_animations_never_report()
    {
        var monster = Meet();
        monster.Spawn();
        monster.Hit(1000, HitType.Normal);
        monster.Update(10.1f);
        Assert.False(monster.IsInitializing);

        monster.Update(0);
        monster.Update(9.9f);
        Assert.Equal(0, Run.monsterCursor);
        monster.Update(.2f);
        monster.CompletedAnimation("die_animation");
        Assert.Equal((1, 1), (Run.monsterCursor, Game.MinionsKilled));
    }

    [Fact]
    public void Beyond_the_wall_nothing_hurts_a_monster()
    {
        SetLiveValue("Variables", "forcedInfinityWallLevel", 1);
        Meet().Hit(double.PositiveInfinity, HitType.MegaHit);
        Foe.Hit(0, HitType.KillingBlow);
        Foe.Poison();
        Foe.Update(1);
        Assert.Equal((double.PositiveInfinity, 100, false), (Foe.currentHealthPoints, Foe.GetHealthRatio(), Foe.IsInitializing));
    }

    [Fact]
    public void The_largest_finite_life_can_be_poisoned_and_shown()
    {
        Meet(level: 4000).Poison();
        Foe.Update(.11f);
        Assert.Equal(double.MaxValue, Foe.healthPoints);
        AssertAbout(99, Foe.GetHealthRatio());
    }
}
