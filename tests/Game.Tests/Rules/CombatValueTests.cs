namespace Vorniks.Tests;

public sealed class CombatValueTests : FormulaTest
{
    [Theory]
    [InlineData(1, 1, 20)]
    [InlineData(1, 2, 50)]
    [InlineData(2, 1, 50)]
    public void In_the_very_first_bounty_the_minion_hits_like_two_taps(int stage, int bounty, double damage)
    {
        (Game.evolutionStage, Game.BountyLevel) = (stage, bounty);
        Assert.Equal(damage, Game.currentAutoAttackDamage);
    }

    [Fact]
    public void A_timed_speed_bonus_multiplies_the_others()
    {
        Grant("autoAttackSpeedPercentile=25 autoAttackSpeedPercentileEquipped=35 minion_speed_artefact=40 arenaAutoAttackSpeedMinion=9");
        AssertAbout(1, Game.currentAutoAttackInterval);
        GrantTimed(BonusType.MinionSpeedTimed, 100);
        AssertAbout(0.5, Game.currentAutoAttackInterval);
        AssertAbout(1.25, Game.baseAutoAttackInterval);
        Minion.AttackInterval = 0;
        Assert.Equal(0.1, Game.currentAutoAttackInterval);
    }

    [Fact]
    public void The_estimate_uses_only_the_base_of_critical_hits()
    {
        Grant("critChance=5 cc_artefact=3 arenaCritCh=7 critDmg=50 critDmgEquipped=20 crit_dmg_artefact=30");
        Assert.Equal((13, 4), (Game.currentCriticalChance, Game.currentCriticalDamageMultiplier));
        EnterArena("critical_boost");
        Assert.Equal((20, 12), (Game.currentCriticalChance, Game.currentCriticalDamageMultiplier));
        AssertAbout(25 + 100 + 20, Game.GetDPS(weaponDamage: 10, minionDamage: 50, tapsPerSecond: 10));
    }

    [Theory]
    [InlineData(null, 3)]
    [InlineData("", 15)]
    [InlineData("hero_regen poison", 43)]
    [InlineData("regeneration_off hero_regen", 0)]
    [InlineData("regeneration_off poison", -2)]
    public void Regeneration_follows_the_rules_of_the_arena(string? rules, double percent)
    {
        Grant("regenerateLife=1 regen_artefact=2 regen_arena_artefact=4 arenaRegen=8");
        if (rules != null) EnterArena(rules.Split(' '));
        Assert.Equal(percent, Game.currentRegenPercentIncrease);
    }

    [Fact]
    public void Percent_bonuses_raise_only_the_shots_of_the_skill()
    {
        Grant("autoAttackHeroPercentage=30 auto_attack_artefact=20");
        Assert.Equal(0, Game.currentHeroAutoAttackPerSecond);
        Inventory.ActivateAutoTapBoost(10);
        Assert.Equal(6, Game.currentHeroAutoAttackPerSecond);
        Grant("autoAttackHeroSkill=2");
        Assert.Equal(9, Game.currentHeroAutoAttackPerSecond);
    }

    [Theory]
    [InlineData("", 21)]
    [InlineData("dodgeChance=30 dodge_artefact=20", 41)]
    [InlineData("dodgeChance=95", 201)]
    public void Dodging_lengthens_the_heros_life_up_to_ten_times(string bonuses, double seconds)
    {
        Grant(bonuses);
        AssertAbout(seconds, Game.CalculateHeroLifeTimeAtBountyLevel(heroLife: 100, monsterDamage: 10, monsterAttackFrequency: 2));
    }

    [Fact]
    public void The_bonus_monster_comes_sooner_but_never_within_ten_seconds()
    {
        Game.bonusMonsterFrequency = 40;
        Grant("alien_artefact=25");
        Assert.Equal(30, Game.bonusMonsterFrequency);
        EnterArena("alien_boost");
        Assert.Equal(15, Game.bonusMonsterFrequency);
        Grant("alien_artefact=90");
        Assert.Equal(10, Game.bonusMonsterFrequency);
    }

    [Fact]
    public void Combat_values_make_no_garbage_even_when_power_is_recalculated()
    {
        Cheats.Instance.disableRemoteResources = false;
        Grant("critChance=5 cc_artefact=3 fire_artefact=10");
        for (var i = 0; i < 200; i++) ReadAll();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 200; i++) ReadAll();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static double ReadAll()
        {
            Inventory.ForgetItemValues();
            return Game.currentTotalLife + Game.currentTapDamage + Game.currentAutoAttackDamage + Game.currentAutoAttackInterval
                + Game.currentCriticalChance + Game.currentCriticalDamageMultiplier + Game.currentRegenPercentIncrease
                + Game.currentHeroAutoAttackPerSecond + Game.CurrentGoldMultiplier + Game.MonsterGoldBonus + Game.GetDPS(1, 1, 1)
                + Game.bonusMonsterFrequency + (Game.IsFeatureUnlocked("tournament") ? Game.DisplayLevel : 0);
        }
    }
}
