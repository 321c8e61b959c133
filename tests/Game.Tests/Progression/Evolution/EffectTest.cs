namespace Vorniks.Tests;

/// <summary>Measures what a bonus does in the real rules, in the unit that its text uses.</summary>
public abstract class EffectTest : FightTest
{
    protected static Hero Hero => Game.hero;

    /// <summary>Gives the player the bonus, between the two measurements.</summary>
    protected Action Give { get; set; } = null!;

    /// <summary>The number in the bonus's text.</summary>
    protected double Promised { get; set; }

    bool isByChance;

    protected void AssertKeepsPromise(double measured) => Assert.Equal(Promised, measured, Promised * (isByChance ? .2 : 1e-4));

    /// <summary>Returns the value with the bonus, and checks that the value without it is different.</summary>
    protected double Becomes(Func<double> read)
    {
        var (before, after) = Measure(read);
        Assert.NotEqual(before, after);
        return after;
    }

    protected double Adds(Func<double> read) => Measure(read) is var (before, after) ? after - before : 0;

    protected double PercentMore(Func<double> read) => Measure(read) is var (before, after) ? (after / before - 1) * 100 : 0;

    /// <summary>Returns 1 if something only happens with the bonus.</summary>
    protected double Enables(Func<bool> happens) => Adds(() => happens() ? 1 : 0);

    /// <summary>Returns the chance that the bonus adds, in percent. The rarer the event, the more often it is tried.</summary>
    protected double AddsChance(Func<bool> happens)
    {
        // Without the damage numbers that fly up, thousands of tries take no time.
        game.World.IsUnseen = isByChance = true;
        var tries = (int)(100_000 / Promised);
        return Adds(() => Enumerable.Range(0, tries).Count(_ => happens()) * 100.0 / tries);
    }

    /// <summary>Returns the damage that an action does to the monster.</summary>
    protected static double Damage(Action deed)
    {
        Foe.currentHealthPoints = 1e9;
        deed();
        return 1e9 - Foe.currentHealthPoints;
    }

    protected static bool Stuns(Action deed)
    {
        (Foe.stunTime, Foe.currentHealthPoints) = (0, 1e30);
        deed();
        return Foe.IsMonsterStunned();
    }

    protected static bool Poisons(Action deed)
    {
        (Foe.isPoisoned, Foe.currentHealthPoints) = (false, 1e30);
        deed();
        return Foe.isPoisoned;
    }

    /// <summary>Returns how many seconds an action takes off the ability's cooldown.</summary>
    protected static double Shortens(Ability ability, Action deed)
    {
        (ability.currentStackSize, ability.chargeStartTime) = (0, Clock.Now);
        deed();
        return (Clock.Now - ability.chargeStartTime).TotalSeconds;
    }

    protected static bool Halves(Ability ability, Action deed) => Math.Abs(Shortens(ability, deed) - ability.CooldownTime / 2) < .01;

    /// <summary>Returns how many monsters are skipped after the third one of a level has fallen.</summary>
    protected static int Skipped(bool wasOneShotKill)
    {
        Run.monsterCursor = 2;
        Run.AdvanceToNextMonster(wasOneShotKill);
        return Run.monsterCursor - 3;
    }

    protected static void Shoot() => Hero.HitMonster(Foe.GraphicalObject?.GetHitPoint() ?? default, autoAttack: false);

    protected static void Kill(HitType by, int index = 0)
    {
        Meet(index).Hit(1e30, by);
        Foe.Update(.01f);
    }

    protected static double GoldFrom(Action deed)
    {
        Inventory.totalGold = 0;
        deed();
        Bonuses.CollectAllBonusObjects();
        return Inventory.totalGold;
    }

    (double Before, double After) Measure(Func<double> read)
    {
        Inventory.ForgetItemValues();
        var before = read();
        Give();
        Inventory.ForgetItemValues();
        return (before, read());
    }
}
