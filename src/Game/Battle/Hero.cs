/*
 * Passes the game manager's current tap damage and automatic damage to its GetDPS for an estimate
 * at a given tapping rate; the other methods have empty bodies.
 */
namespace Vorniks;

/// <summary>He does not fight and has no view yet.</summary>
public sealed class Hero : VKGameEntity
{
    public int thunderboltCounter;
    public bool heroUpdateBlocked;

    public override void InitializeObject() { }
    public void LoadHeroGraphicalObject() { }
    public void UpdateCurrentEquipment() { }

    public double EstimateDPS(double tapsPerSecond)
    {
        var game = GameManager.Instance;
        return game.GetDPS(game.currentTapDamage, game.currentAutoAttackDamage, tapsPerSecond);
    }
}
