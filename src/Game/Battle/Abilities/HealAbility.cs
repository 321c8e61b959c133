namespace Vorniks;

/// <summary>Restores the hero's full life, whatever <see cref="HealPoints"/> says.</summary>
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
