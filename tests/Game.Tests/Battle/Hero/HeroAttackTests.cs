/*
 * Checks what a single hit is worth and what else it sets off. Shot strikes the monster at once
 * and returns the loss in plain taps, so with critical hits turned off by the base class an
 * expected number is simply the product of the factors at work. Tap goes through Hero.Attack
 * instead and launches a bullet, which does no harm until the level is updated. Rules and bonuses
 * must be in place before the strike that is measured.
 */
namespace Vorniks.Tests;

public sealed class HeroAttackTests : HeroTest
{
    static int Bullets => Game.currentLevel!.bulletObjects.Count;

    static void Tap() => Hero.Attack(Aim, track: true, autoAttack: false);

    [Fact]
    public void A_shot_beside_the_monster_does_nothing() => Assert.Equal(0, TapsOf(() => Hero.HitMonster(new(-5, 8), false)));

    [Fact]
    public void A_fallen_hero_fires_nothing()
    {
        Learn("Thunderbolt");
        Hero.heroUpdateBlocked = true;
        Tap();
        Assert.Equal((0, 0), (Bullets, Hero.thunderboltCounter));
    }

    [Fact]
    public void Ammunition_runs_out()
    {
        EnterHunt("limited_ammo");
        Inventory.currentAmmo = 1;
        Tap();
        // Finds no ammunition left: it launches nothing and does not push the count below zero.
        Tap();
        Assert.Equal((1, 0), (Bullets, Inventory.currentAmmo));
    }

    /// <summary>
    /// Each hit after the first adds the bonus once: 1 + 4 * 0.03 = 1.12 at the fifth. A bonus of
    /// 10 would reach 1.4 but is held at 1.24, and the arena rule makes that gain four times as
    /// large, 0.96.
    /// </summary>
    [Theory]
    [InlineData("incrementalDamage=3", false, 1.12)]
    [InlineData("incrementalDamage=1 countWeapon=1 incremental_damage_artefact=50", false, 1.12)]
    [InlineData("incrementalDamage=10", false, 1.24)]
    [InlineData("incrementalDamage=10", true, 1.96)]
    public void A_streak_grows_from_its_second_hit(string bonuses, bool boosted, double fifthHit)
    {
        Grant(bonuses);
        if (boosted) EnterArena("incremental_boost");
        // The elements are evaluated from left to right, so the array holds the hits in the order
        // of the streak.
        double[] hits = [Shot(), Shot(), Shot(), Shot(), Shot()];
        Assert.Equal((1, fifthHit), (hits[0], hits[4]));
    }

    [Fact]
    public void Focus_raises_the_critical_chance_and_its_cap()
    {
        (Game.initialCriticalChance, Inventory.getExtraCCAbility().ExtraCCModifier) = (90, 20);
        // Expects 75 percent of the rolls, 1500 with 80 to either side as room for chance,
        // although the base chance is 90: without Focus the cap cuts it.
        Assert.InRange(Enumerable.Range(0, 2000).Count(_ => Hero.IsCriticalHit()), 1420, 1580);
        Focus.IsActive = true;
        Assert.Equal(95, Game.statCaps["crit"]);
        // With a chance of just 95 percent, a hundred critical shots in a row would come up in
        // about 0.6 percent of runs, so this line demands that critical hits are certain while
        // Focus runs.
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(2, Shot()));
    }

    [Fact]
    public void A_critical_hit_that_heals_the_boss_still_shortens_cooldowns()
    {
        (Game.initialCriticalChance, Game.bossChallengeLife) = (100, 500);
        // Needed because the base chance of 100 would otherwise be cut by the cap, and the single
        // shot below could fail to be critical.
        Focus.IsActive = true;
        EnterHunt("boss_heal_crit crit_shield_cooldown=3 crits_nuke_cooldown=4");
        var (shield, nuke) = (Charging(Shield), Charging(Inventory.getNukeAbility()));
        Foe.currentHealthPoints = 1;
        Shot();
        Assert.Equal(500, Foe.currentHealthPoints);
        Assert.Equal(shield.CooldownTime - 3, shield.GetRemainingCooldownTime());
        Assert.Equal(nuke.CooldownTime - 4, nuke.GetRemainingCooldownTime());
    }

    [Theory]
    [InlineData("critical_only")]
    [InlineData("no_hero_damage")]
    public void A_hit_without_damage_still_stuns(string rule)
    {
        // A chance of 101 percent leaves no roll that could fail, so one shot is enough. The hero
        // has no critical chance here, which is why critical_only takes all damage away.
        Grant("stunOnTap=101");
        EnterArena(rule);
        Assert.Equal((0, 5), (Shot(), Foe.stunTime));
    }

    [Fact]
    public void A_killing_blow_skips_everything_else()
    {
        Grant("stunOnTap=101 killingBlow=50");
        Assert.Equal(0.2, Hero.GetKillingBlowChance());
        EnterHunt("kb_chance_dodge boss_invulnerable");
        // The bonus of 50 yields a chance of only 0.2, so the certainty has to come from the hunt.
        // The stun, though certain by itself, must then be left out.
        Hunts.additionalKBChance = 100;
        Shot();
        Assert.Equal((0, HitType.KillingBlow, 0), (Foe.currentHealthPoints, Foe.lastHit, Foe.stunTime));
    }

    /// <summary>
    /// A tap costs one percent of life, 5.001 to 4.001, but at 4 percent it is free and still deals
    /// 1.5. Automatic shots get neither the bonus nor the cost.
    /// </summary>
    [Theory]
    [InlineData(4, false, 1.5, 4)]
    [InlineData(5.001, false, 1.5, 4.001)]
    [InlineData(50, true, 1, 50)]
    public void Berserk_taps_cost_life_down_to_a_floor(double life, bool autoAttack, double damage, double lifeAfter)
    {
        Learn("Berserk", 50);
        Inventory.getAutoFireAbility().IsActive = true;
        SetLife(life);
        Assert.Equal(damage, Shot(autoAttack));
        Assert.Equal(lifeAfter, Inventory.GetHeroHealthRatio(), 6);
    }

    [Theory, InlineData(MonsterType.Minion, 1), InlineData(MonsterType.Elite, 1), InlineData(MonsterType.Boss, 2)]
    public void Damage_against_bosses_hurts_only_bosses(MonsterType rank, double taps)
    {
        Grant("damageBosses=100");
        Foe.monsterType = rank;
        Assert.Equal(taps, Shot());
    }

    [Fact]
    public void Factors_multiply()
    {
        Learn("Razor's Edge");
        SetLife(40);
        // The missing 60 percent of life adds 0.6. Then 1.6 * 2 * 1.5 = 4.8 against a boss with
        // the shield up, and the hunt's shield rule makes it 48; its rage rule adds nothing, as
        // Rage is not running.
        Assert.Equal(1.6, Shot());
        Grant("damageBosses=100 shieldDamage=50");
        (Foe.monsterType, Shield.IsActive) = (MonsterType.Boss, true);
        Assert.Equal(4.8, Shot());
        EnterHunt("shield_dmg_increase=10 rage_dmg_increase=7");
        SetLife(40);
        Assert.Equal(48, Shot());
    }

    [Fact]
    public void Every_so_many_shots_bring_a_thunderbolt_and_what_follows_it()
    {
        Learn("Thunderbolt", 300);
        // Shortens the wait from 100 shots to 79.3, so 79 are too few and the 80th brings the
        // bolt.
        Learn("Lightning Storm", 20.7);
        foreach (var node in (string[])["On Steroids", "Jolt into Focus", "Concussive Bolt", "Preparation"]) Learn(node, 101);
        // Both cooldowns must be running before the shots, or the bolt would have nothing to
        // advance.
        var (focus, shield) = (Charging(Focus), Charging(Shield));
        for (var i = 0; i < 79; i++) Assert.Equal(0, TapsOf(Tap));
        Assert.Equal(6, TapsOf(Tap));
        Assert.Equal((0, 30, 1), (Hero.thunderboltCounter, Hero.onSteroidsTimer, Foe.stunTime));
        Assert.Equal((50, 100), (focus.GetChargeTimerRatio(), shield.GetChargeTimerRatio()));

        (Hero.consecutiveHitsWeapon, Hero.consecutiveHitsMinion) = (7, 7);
        // While onSteroidsTimer is running, the reset spares the weapon's streak and clears only
        // the minion's.
        Hero.ResetIncremental();
        Assert.Equal((7, 0), (Hero.consecutiveHitsWeapon, Hero.consecutiveHitsMinion));
    }

    [Fact]
    public void A_charged_thunderbolt_waits_for_a_monster()
    {
        Learn("Thunderbolt", 100);
        Hero.thunderboltCounter = 99;
        Foe.CleanupMonster();
        Hero.Attack(default, true, false);
        Assert.Equal(100, Hero.thunderboltCounter);
    }

    /// <summary>
    /// Only the hero is updated, not the level, so bullets pile up and their count is the number of
    /// shots. A rate of 50 is held at 3 a second, 30 in ten seconds. One shot fewer is allowed for
    /// rounding at the end.
    /// </summary>
    [Theory]
    [InlineData(2, false, 20)]
    [InlineData(2, true, 10)]
    [InlineData(50, false, 30)]
    public void Automatic_shots_are_capped_and_halved_while_idle(double rate, bool idle, int inTenSeconds)
    {
        Grant($"autoAttackHeroSkill={rate}");
        if (idle) GoIdle();
        Hero.currentTime = 0;
        for (var i = 0; i < 600; i++) Hero.Update(Time.Step);
        Assert.InRange(Bullets, inTenSeconds - 1, inTenSeconds);
    }

    [Fact]
    public void Without_taps_the_estimate_is_the_pet_alone() => AssertAbout(Game.currentAutoAttackDamage / 2, Hero.EstimateDPS(0));

    [Fact]
    public void Caps_follow_boosts_and_live_values()
    {
        var caps = Game.statCaps;
        Assert.Equal((double.MaxValue, double.MaxValue, 3), (caps["nothing"], caps["minionAutoAttack"], caps["heroAutoAttack"]));
        // Of the two names without a limit, only one is reported as an error.
        Assert.Single(game.TakeErrors());
        Inventory.autoTapBoostExpiryDate = Clock.Now.AddHours(1);
        Assert.Equal(9, caps["heroAutoAttack"]);
        // A live value of 0 means no cap at all, and the raise by Focus must not turn it into a
        // small one.
        SetLiveValue("Hero Stats Caps", "crit", 0);
        Focus.IsActive = true;
        Assert.Equal(double.MaxValue, caps["crit"]);
    }
}
