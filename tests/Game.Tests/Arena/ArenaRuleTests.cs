/*
 * Grant first gives the hero what makes a quantity measurable, then Measure enters the arena with
 * the given rules, meets a monster and picks the reading by its name. The small helpers at the end
 * provoke an event, such as a shot or a blow, and return what it changed. Further tests cover gear
 * by element and the time during which a rule holds. Hero, monster and inventory are reached
 * through static members, so a reading depends on the state that Measure and the helpers set just
 * before it.
 */
namespace Vorniks.Tests;

/// <summary>Checks that each rule does what its text says, by comparing a measurement under the rule with one without it.</summary>
public sealed class ArenaRuleTests : FightTest
{
    /// <summary>
    /// The rarest event measured is the killing blow at 0.2%, which comes up about 800 times in
    /// this many rolls. Its random spread is some 28, well below the tenth that the test tolerates.
    /// </summary>
    const int Rolls = 400_000;

    static readonly string[] Elements = ["common", "fire", "water", "bio", "tech", "light", "dark"];

    /// <summary>
    /// Read anew at each use, so it follows the hero that the game currently has.
    /// </summary>
    static Hero Hero => Game.hero;
    static Vector2 Aim => Foe.GraphicalObject!.GetHitPoint();

    /// <summary>
    /// A row names the rule, the quantity to measure and the factor expected between the two
    /// readings. A factor of 0 means that the effect must vanish altogether, as with criticals_off.
    /// For death_rank, .75 means that 15 of 20 points are left after a fall.
    /// </summary>
    [Theory]
    [InlineData("abilities_off", "buttons", 0)]
    [InlineData("ability_boost", "rage", 2), InlineData("ability_boost", "focus", 2), InlineData("ability_boost", "nuke", 2)]
    [InlineData("ability_cooldown_boost", "cooldown", .25)]
    [InlineData("alien_boost", "alien", .5)]
    [InlineData("critical_boost", "critical damage", 3)]
    [InlineData("critical_chance_boost", "criticals", 2), InlineData("criticals_off", "criticals", 0)]
    [InlineData("critical_only", "plain shot", 0), InlineData("no_hero_damage", "plain shot", 0)]
    [InlineData("death_rank", "score of 20 after a fall", .75)]
    [InlineData("dodge_off", "dodges", 0)]
    [InlineData("heal_on_dodge", "half life after a dodge", 2)]
    [InlineData("hero_invulnerable", "wound", 0)]
    [InlineData("hero_regen", "regeneration of 4", 3), InlineData("poison", "regeneration of 4", .5)]
    [InlineData("regeneration_off", "regeneration of 4", 0)]
    [InlineData("incremental_boost", "growth of a streak", 4)]
    [InlineData("killing_blow", "killing blows at 0.2%", 6)]
    [InlineData("minion_boost", "minion", 3), InlineData("no_minion", "minion", 0), InlineData("overdrive_dmg", "minion in overdrive", 5)]
    [InlineData("monster_die_timer", "half monster after 10 s", 0)]
    [InlineData("monster_poisoned", "half monster after 5 s", .5), InlineData("monster_regen", "half monster after 5 s", 1.1)]
    [InlineData("monster_dodge", "hits", .8)]
    [InlineData("monster_gold_2x", "gold", 2)]
    [InlineData("monster_life_boost", "monster life", 2), InlineData("monster_life_boost_5", "monster life", 5)]
    [InlineData("monster_power_boost", "wound", 3)]
    [InlineData("no_auto_attacks", "automatic shots", 0)]
    [InlineData("nuke_kills", "monster after a nuke", 0)]
    [InlineData("rage_boost", "rage", 3)]
    [InlineData("special_gem_boost", "special gem", 3)]
    public void A_rule_does_what_its_text_says(string rule, string what, double factor)
    {
        // Given before the first measurement and kept for the second, so the rule is the one
        // difference between them. Without these skills some readings, such as dodges, would be 0
        // even without a rule.
        Grant(what switch
        {
            "dodges" or "half life after a dodge" => "dodgeChance=20",
            "regeneration of 4" => "regenerateLife=4",
            "growth of a streak" => "incrementalDamage=1",
            "killing blows at 0.2%" => "killingBlow=0.2",
            "minion in overdrive" => "Overdrive=0",
            "automatic shots" => "autoAttackHeroSkill=5 incrementalDamage=1",
            "buttons" => "Rage=0",
            "gold" => "monster_gold_artefact=100000",
            _ => "",
        });
        var plain = Measure(what, []);
        // These readings count random events and may be off by a tenth of the factor. With a
        // factor of 0 that leaves no tolerance at all: a single critical hit under criticals_off
        // fails.
        var isChance = what is "criticals" or "hits" or "killing blows at 0.2%";
        // A plain reading of 0 would make the division meaningless, and a factor of 0 would prove
        // nothing.
        Assert.True(plain > 0);
        Assert.Equal(factor, Measure(what, [rule]) / plain, tolerance: isChance ? factor * .1 : 1e-6);
    }

    [Theory]
    [InlineData("Generic"), InlineData("Fire"), InlineData("Water"), InlineData("Bio"), InlineData("Tech"), InlineData("Light")]
    [InlineData("Dark")]
    public void Gear_of_the_favoured_element_counts_three_times(string family)
    {
        // Weapon, armour and minion come from one family, so the three numbers that Gear reads
        // should all rise together.
        foreach (var kind in (string[])["Weapon", "Armor", "Minion"]) Inventory.SetCurrentObject(Own($"{family} {kind} 1"));
        EnterArena();
        var plain = Gear();
        foreach (var element in Elements)
        {
            EnterArena(element + "_items");
            // The gear calls its element Generic where the rules say common. The factor is 3 for
            // one of the seven elements and 1 for the other six, so a rule for another element
            // must change nothing.
            var factor = element == family.Replace("Generic", "common").ToLowerInvariant() ? 3 : 1;
            // Zip pairs the reading under the rule, First, with the plain one, Second.
            Assert.All(Gear().Zip(plain), power => AssertAbout(power.Second * factor, power.First));
        }

        static double[] Gear() => [Game.currentTapDamage, Game.currentTotalLife, Game.currentAutoAttackDamage];
    }

    [Fact]
    public void Rules_hold_only_in_the_arena_after_joining_and_until_the_end()
    {
        EnterArena("poison");
        var tournament = Arena.currentTournament!;
        Assert.True(Modifiers.RuleActive("poison"));
        // A bucket index of -1 stands for a round that has not been joined.
        tournament.bucketIndex = -1;
        Assert.False(Modifiers.RuleActive("poison"));
        (tournament.bucketIndex, tournament.endDate) = (1, Clock.Now);
        // The bucket is valid again, so the end of the round alone must switch the rule off.
        // UpdateTournament has to run for the new end date to take effect.
        tournament.UpdateTournament();
        Assert.False(Modifiers.RuleActive("poison"));
    }

    /// <summary>
    /// Returns one reading under the given rules; an empty list gives the plain value. The names
    /// must match those in the test data exactly, because an unknown one ends in the last case and
    /// silently measures the special gem.
    /// </summary>
    double Measure(string what, string[] rules)
    {
        EnterArena(rules);
        var tournament = Arena.currentTournament!;
        (tournament.baseMonsterLife, tournament.baseMonsterDPS) = (1e9, .01);
        // Chance criticals would distort the readings of single shots, so they are ruled out
        // unless criticals are what is being counted.
        Game.initialCriticalChance = what == "criticals" ? 10 : 0;
        Meet();
        // The wound is read as total life less current life, so the hero has to start unhurt.
        Inventory.ResetLife();
        // The growth of a streak is the second shot less the first: operands are evaluated from
        // left to right, so -Shot() fires first. The hits use 2000 strikes, of which about 1600
        // land when the monster dodges a fifth, with a spread of some 18 against a tolerance of
        // 160.
        return what switch
        {
            "buttons" => After(() => Scene.abilityBar.ManualUpdate(),
                () => Scene.abilityBar.buttons.Count(place => place.button.Active)),
            "rage" => Inventory.getExtraDPTAbility().ExtraDPTModifier,
            "focus" => Inventory.getExtraCCAbility().ExtraCCModifier,
            "nuke" => Inventory.getNukeAbility().NukeModifier,
            "cooldown" => Inventory.getNukeAbility().CooldownTime,
            "alien" => Game.bonusMonsterFrequency,
            "critical damage" => Hero.CalculateCriticalDamage(autoAttack: true),
            "criticals" => Often(Hero.IsCriticalHit),
            "plain shot" => Shot(),
            "score of 20 after a fall" => After(() =>
            {
                tournament.currentScore = 20;
                Run.FailLevel();
            }, () => tournament.currentScore),
            "dodges" => Often(Hero.IsDodge),
            "half life after a dodge" => LifeAfterDodge(),
            "wound" => After(Hero.Hit, () => Inventory.totalLife - Inventory.currentLife),
            "regeneration of 4" => Game.currentRegenPercentIncrease,
            "growth of a streak" => -Shot() + Shot(),
            "killing blows at 0.2%" => Often(Hero.IsKillingBlow),
            "minion" => Loss(() => Game.pet.HitMonster(Aim)),
            "minion in overdrive" => After(StartOverdrive, () => Loss(() => Game.pet.HitMonster(Aim))),
            "half monster after 5 s" => HalfMonsterAfter(5.1f),
            "half monster after 10 s" => HalfMonsterAfter(10.1f),
            "hits" => Often(() => Loss(() => Foe.Hit(1, HitType.Normal)) > 0, times: 2000),
            "gold" => Foe.RollGoldValue(),
            "monster life" => Foe.healthPoints,
            "automatic shots" => AutomaticShots(),
            "monster after a nuke" => After(Hero.HitWithNuke, () => Math.Max(0, Foe.currentHealthPoints)),
            _ => After(() => Inventory.currentWeapon.gems[0] = GemOf("1:1"), Inventory.currentWeapon.GetSpecialGemIncrease),
        };
    }

    /// <summary>
    /// Lets an action and the reading that follows it fit into one arm of the switch, in that
    /// order.
    /// </summary>
    static double After(Action act, Func<double> read)
    {
        act();
        return read();
    }

    static double Often(Func<bool> happens, int times = Rolls) => Enumerable.Range(0, times).Count(_ => happens());

    static double Shot() => Loss(() => Hero.HitMonster(Aim, autoAttack: true));

    static double Loss(Action strike)
    {
        // Life is set afresh before every strike, so losses do not add up and the result is the
        // damage of this strike alone. A strike that is dodged gives 0.
        Foe.currentHealthPoints = 1e6;
        strike();
        return 1e6 - Foe.currentHealthPoints;
    }

    static void StartOverdrive()
    {
        // The ability gets a charge before it is switched on.
        Inventory.getAutoFireAbility().currentStackSize = 1;
        Inventory.getAutoFireAbility().IsActive = true;
    }

    /// <summary>
    /// A blow that lands takes life and a dodged one leaves at least half, so the best of 50 blows
    /// shows a dodge. At a chance of 20% all 50 land about once in 70,000 runs. The plain result is
    /// half the life, and under heal_on_dodge it is the whole, hence the factor 2.
    /// </summary>
    static double LifeAfterDodge()
    {
        var best = 0.0;
        for (var blow = 0; blow < 50; blow++)
        {
            Inventory.currentLife = Inventory.totalLife / 2;
            Hero.Hit();
            best = Math.Max(best, Inventory.currentLife);
        }
        return best;
    }

    /// <summary>
    /// Callers pass a little more than 5 or 10 seconds, so that an effect due exactly then has
    /// happened. From half of 1e9, poison leaves 2.5e8 after 5 seconds and regeneration gives
    /// 5.5e8, which are the factors .5 and 1.1.
    /// </summary>
    static double HalfMonsterAfter(float seconds)
    {
        // Holds on to this monster, so the result is still its own life if Foe changes once it has
        // died.
        var foe = Foe;
        foe.currentHealthPoints = foe.healthPoints / 2;
        for (var step = 0; step < seconds * Time.StepsPerSecond; step++) foe.Update(Time.Step);
        return foe.currentHealthPoints;
    }

    double AutomaticShots()
    {
        // The streak counter serves as a count of shots: the hero fires by itself for three
        // seconds and nothing else strikes.
        Hero.consecutiveHitsWeapon = 0;
        game.Play(seconds: 3);
        return Hero.consecutiveHitsWeapon;
    }
}
