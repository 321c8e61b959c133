namespace Vorniks.Tests;

/// <summary>
/// A game in which nothing gives a bonus until the test says so, and live values are switched off. So the expected numbers stay right when
/// the tables change.
/// </summary>
public abstract class FormulaTest() : GameTest(A.Player(bounty: 2).With(TakeAwayAllBonuses))
{
    protected static Weapon Weapon => Inventory.currentWeapon;
    protected static Armor Armor => Inventory.currentArmor;
    protected static Robot Minion => Inventory.currentRobot;

    protected void SetLiveValue(string variable, string key, double value)
    {
        Cheats.Instance.disableRemoteResources = false;
        game.SetLiveValue(variable, key, value);
        game.Step();
    }

    static void TakeAwayAllBonuses()
    {
        Cheats.Instance.disableRemoteResources = true;
        foreach (var item in Inventory.allUpgradableObjectsArray)
        {
            item.perks.Clear();
            item.multiplier = 1;
        }
        foreach (var minion in Inventory.robots) minion.AttackInterval = 2;
        (Game.initialCriticalChance, Game.initialCriticalDamage) = (5, 2);
        (Game.nbMonstersInitial, Game.nbMonstersIncrement) = (10, 0.5);
    }
}
