namespace Vorniks.Tests;

/// <summary>A hero without bonuses or luck faces a monster that he cannot kill by accident. Time only passes when the test plays.</summary>
public abstract class HeroTest : FormulaTest
{
    protected HeroTest()
    {
        Game.initialCriticalChance = 0;
        game.PlayUntil(() => Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false });
        Foe.currentHealthPoints = 1e7;
        Inventory.ResetLife();
    }

    protected static Hero Hero => Game.hero;
    protected static Monster Foe => Game.currentLevel!.GetCurrentMonster()!;
    protected static Vector2 Aim => Foe.GraphicalObject!.GetHitPoint();
    protected static Ability Rage => Inventory.getExtraDPTAbility();
    protected static Ability Focus => Inventory.getExtraCCAbility();
    protected static Ability Shield => Inventory.getShieldAbility();

    protected static void SetLife(double percent) => Inventory.currentLife = Inventory.totalLife * percent / 100;

    /// <summary>Enters a hunt with the given rules and their values: "boss_kb nuke_stun=3".</summary>
    protected static void EnterHunt(string rules) => EnterHunt(new ChallengeModel
    {
        rules = rules.Split(' ').Select(rule => rule.Split('='))
            .ToDictionary(rule => rule[0], rule => rule is [_, var value] ? double.Parse(value) : 1),
    });

    /// <summary>Returns the life that the monster loses, measured in plain taps.</summary>
    protected static double TapsOf(Action strike)
    {
        var before = Foe.currentHealthPoints;
        strike();
        return Math.Round((before - Foe.currentHealthPoints) / Game.currentTapDamage, 5);
    }

    protected static double Shot(bool autoAttack = false) => TapsOf(() => Hero.HitMonster(Aim, autoAttack));

    protected static Ability Charging(Ability ability)
    {
        Grant($"{ability.ItemId}=0");
        ability.currentStackSize = 0;
        ability.CheckCharging();
        return ability;
    }
}
