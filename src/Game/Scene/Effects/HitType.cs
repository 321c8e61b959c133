namespace Vorniks;

/// <summary>The outcome of a hit. It decides which text floats up.</summary>
public enum HitType
{
    Normal, Critical, MegaHit, Pet, KillingBlow, Dodge, Revive, Miss, Hero, DoubleKill, MonsterDodge, Heal, MonsterHeal, Stun,
    Thunderbolt, Thorns, Poisoned, PoisonedDeath, Nemesis, Gold5X, Gold10X,
}
