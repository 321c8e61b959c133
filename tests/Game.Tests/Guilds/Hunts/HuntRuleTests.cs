namespace Vorniks.Tests;

/// <summary>Checks that every rule in the table of stages does what its text says.</summary>
public sealed class HuntRuleTests : HeroTest
{
    /// <summary>For each rule: what is measured, and the result that the rule's value must give.</summary>
    static readonly Dictionary<string, (Func<HuntRuleTests, double> Measure, Func<double, double> Expected)> Effects = new()
    {
        ["rage_dmg_increase"] = (test => test.Gain(ShotWith("Rage")), factor => factor),
        ["focus_dmg_increase"] = (test => test.Gain(ShotWith("Focus")), factor => factor),
        ["shield_dmg_increase"] = (test => test.Gain(ShotWith("Shield")), factor => factor),
        ["overdrive_dmg_increase"] = (test => test.Gain(ShotWith("Overdrive")), factor => factor),
        ["nuke_dmg_increase"] = (test => test.Gain(() => Loss(Hero.HitWithNuke)), factor => factor),
        ["fire_weapon"] = Element(ElementType.Fire, ElementType.Common, () => Game.currentTapDamage),
        ["water_weapon"] = Element(ElementType.Water, ElementType.Common, () => Game.currentTapDamage),
        ["bio_weapon"] = Element(ElementType.Bio, ElementType.Common, () => Game.currentTapDamage),
        ["tech_weapon"] = Element(ElementType.Mech, ElementType.Common, () => Game.currentTapDamage),
        ["dark_weapon"] = Element(ElementType.Dark, ElementType.Common, () => Game.currentTapDamage),
        ["fire_weapon_opposing_armor"] = Element(ElementType.Fire, ElementType.Water, () => Game.currentTapDamage),
        ["light_weapon_opposing_armor"] = Element(ElementType.Light, ElementType.Dark, () => Game.currentTapDamage),
        ["bio_weapon_opposing_armor"] = Element(ElementType.Bio, ElementType.Mech, () => Game.currentTapDamage),
        ["light_armor"] = Element(ElementType.Common, ElementType.Light, () => Game.currentTotalLife),
        ["dark_armor"] = Element(ElementType.Common, ElementType.Dark, () => Game.currentTotalLife),
        ["crit_only"] = (_ => Shot(), _ => 0),
        ["no_tap_dmg"] = (_ => With("critChance=101", () => Shot()), _ => 0),
        ["no_dodge"] = (_ => With("dodgeChance=30", Hero.GetDodgeChance), _ => 0),
        ["no_killing_blow"] = (_ => With("killingBlow=50", () => Enumerable.Range(0, 50_000).Count(_ => Hero.IsKillingBlow())), _ => 0),
        ["no_minion_dmg"] = (_ => Bite(), _ => 0),
        ["boss_invulnerable"] = (_ => Shot() + Bite() + Loss(Hero.HitWithNuke), _ => 0),
        ["hero_invulnerable"] = (_ => After(Hero.Hit, Inventory.GetHeroHealthRatio), _ => 100),
        ["boss_heal_crit"] = (_ => With("critChance=101", () => Enumerable.Range(0, 50).Max(_ => BossLifeAfterShot())), _ => 100),
        ["hit_rate"] = (test => test.SecondsBetweenBlowsBeyondThoseOf("hit_rate=1"), seconds => seconds - 1),
        ["boss_kb"] = (_ => After(Hero.Hit, () => Hero.heroUpdateBlocked ? 1 : 0), _ => 1),
        ["incremental_boss"] = (_ => ThirdBlow(Hero.Hit), percent => 1 + 2 * percent / 100),
        ["incremental_boss_on_dodge"] = (test => ThirdBlow(test.Dodge), percent => 1 + 2 * percent / 100),
        ["heal_on_dodge"] = (test => After(() => SetLife(10), () => After(test.Dodge, Inventory.GetHeroHealthRatio)), _ => 100),
        ["kb_chance_dodge"] = (test => test.KillingChanceAfterDodge(), percent => percent),
        ["minion_attack_dodge"] = (_ => After(() => Game.pet.EventTriggered(""), () => Hunts.additionalDodgeChance), percent => percent),
        ["minion_incremental"] = (_ => With("countCompanion=10", SecondBiteOverFirst), percent => 1.1 + percent / 100),
        ["tap_reset_incremental"] = (_ => With("countCompanion=10", BiteAfterTapOverFirst), _ => 1),
        ["shield_breaker"] = (_ => After(() => Shield.IsActive = true, () => After(Hero.Hit, () => Shield.IsActive ? 1 : 0)), _ => 0),
        ["crits_nuke_cooldown"] = (_ => SecondsSavedByCrit(Inventory.getNukeAbility()), seconds => seconds),
        ["crit_shield_cooldown"] = (_ => SecondsSavedByCrit(Shield), seconds => seconds),
        ["nuke_stun"] = (test => test.SecondsOfStun(), seconds => seconds),
        ["life_gain"] = (test => With("regenerateLife=2", () => test.Gain(test.LifeRegained)), factor => factor),
        ["boss_regen"] = (test => test.BossRegainsInASecond(), percent => percent),
        ["boss_revives_unless_nuke"] = (_ => After(() => Foe.Hit(2e7, HitType.Normal), () => Foe.currentHealthPoints > 0 ? 1 : 0), _ => 1),
        ["boss_run"] = (test => test.SecondsUntilLost(), seconds => seconds),
        ["limited_ammo"] = (test => test.ShotsThatLeave(), shots => shots),
    };

    public static TheoryData<string> RuleIds => [.. Effects.Keys];

    [Fact]
    public void No_rule_of_the_table_is_left_out() =>
        Assert.Empty(Hunts.challengeModels.Values.SelectMany(stage => stage.rules.Keys).Except(Effects.Keys));

    [Theory]
    [MemberData(nameof(RuleIds))]
    public void A_rule_does_what_it_says(string rule)
    {
        // A rule that no stage uses at the moment needs no value.
        var value = Hunts.challengeModels.Values.FirstOrDefault(stage => stage.rules.ContainsKey(rule))?.rules[rule] ?? 0;
        Game.bossChallengeDPS = 1e-6;
        Game.bossChallengeLife = 1e7;
        EnterHunt(new ChallengeModel { rules = { [rule] = value } });
        Inventory.ResetLife();

        var (measure, expected) = Effects[rule];
        Assert.Equal(expected(value), measure(this), expected(value) * .02);
        Assert.Equal(value != 0, ChallengeManager.GetRuleDescription(rule, shortDescription: false).Contains("{0}"));
    }

    static (Func<HuntRuleTests, double>, Func<double, double>) Element(ElementType weapon, ElementType armour, Func<double> power) =>
        (test => After(() => (Weapon.itemElement, Armor.itemElement) = (weapon, armour), () => test.Gain(power)), factor => factor);

    static double After(Action deed, Func<double> measure)
    {
        deed();
        return measure();
    }

    static double With(string bonuses, Func<double> measure) => After(() => Grant(bonuses), measure);

    static double Loss(Action strike)
    {
        Foe.currentHealthPoints = 1e9;
        strike();
        return 1e9 - Foe.currentHealthPoints;
    }

    // Measures the weakest of many shots, because that is not a critical hit.
    static Func<double> ShotWith(string ability) => () => After(
        () => Inventory.abilities.Single(one => one.ItemId == ability).IsInstantActive = true,
        () => Enumerable.Range(0, 50).Min(_ => Loss(() => Hero.HitMonster(Aim, false))));

    static double BossLifeAfterShot() => After(
        () => Foe.currentHealthPoints = Foe.healthPoints / 2, () => After(() => Hero.HitMonster(Aim, false), Foe.GetHealthRatio));

    static double Bite() => Loss(() => Game.pet.HitMonster(Aim));

    static double SecondBiteOverFirst() => 1 / Bite() * Bite();

    static double BiteAfterTapOverFirst() => 1 / Bite() * After(Simulation.Tap, Bite);

    static double ThirdBlow(Action twice)
    {
        twice();
        twice();
        Inventory.ResetLife();
        Hero.Hit();
        return (Inventory.totalLife - Inventory.currentLife) / Foe.damagePerHit;
    }

    static double SecondsSavedByCrit(Ability ability)
    {
        var before = Charging(ability).GetRemainingCooldownTime();
        Grant("critChance=50");
        for (var i = 0; i < 99 && Shot() < 1.5; i++) { }
        return before - ability.GetRemainingCooldownTime();
    }

    /// <summary>Returns the measurement with the rule, divided by the one without it.</summary>
    double Gain(Func<double> measure)
    {
        Inventory.ForgetItemValues();
        var with = measure();
        EnterHunt(new ChallengeModel());
        return with / measure();
    }

    void Dodge()
    {
        Hunts.activeChallenge!.rules["minion_attack_dodge"] = 0;
        Hunts.additionalDodgeChance = 101;
        Hero.Hit();
    }

    double KillingChanceAfterDodge()
    {
        Dodge();
        Weapon.itemElement = ElementType.Dark;
        Dodge();
        return Hunts.additionalKBChance;
    }

    double SecondsUntil(Func<bool> condition)
    {
        var start = Time.Now;
        game.PlayUntil(condition, atMostSeconds: 100);
        return Time.Now - start;
    }

    double SecondsToBlow()
    {
        Inventory.ResetLife();
        return SecondsUntil(() => Inventory.currentLife < Inventory.totalLife);
    }

    double SecondsBetweenBlows() => Enumerable.Range(0, 20).Select(_ => SecondsToBlow()).ToList().Skip(1).Average();

    // The time that a blow takes to land depends on the monster, and is the same under both rules.
    double SecondsBetweenBlowsBeyondThoseOf(string rule) =>
        SecondsBetweenBlows() - After(() => EnterHunt(rule), SecondsBetweenBlows);

    double SecondsOfStun() => After(Hero.HitWithNuke, () => SecondsUntil(() => !Foe.IsMonsterStunned()));

    double SecondsUntilLost() => Game.currentLevel is { } level ? SecondsUntil(() => level.levelFailed) : 0;

    double LifeRegained()
    {
        SetLife(10);
        SecondsUntil(() => Inventory.GetHeroHealthRatio() > 10.001);
        return Inventory.GetHeroHealthRatio() - 10;
    }

    double BossRegainsInASecond()
    {
        Game.bossChallengeLife = 1e15;
        var half = Foe.currentHealthPoints = Foe.healthPoints / 2;
        game.Play(seconds: 10);
        return (Foe.currentHealthPoints - half) / Foe.healthPoints * 100 / 10;
    }

    double ShotsThatLeave()
    {
        Game.currentLevel!.Start();
        var before = Inventory.currentAmmo;
        var shots = 0;
        for (; Inventory.currentAmmo > 0; shots++, game.Step(3)) Simulation.Tap();
        return Math.Min(before, shots);
    }
}
