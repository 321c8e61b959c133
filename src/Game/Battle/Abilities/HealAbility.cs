namespace Vorniks;

/// <summary>Gives all life back, whatever its points.</summary>
public sealed class HealAbility() : Ability("Heal")
{
    public double HealPoints { get; set; }

    public override void Update(float delta)
    {
        if (IsActive)
        {
            Game.hero.Heal();
            IsActive = false;
        }
        base.Update(delta);
    }
}
