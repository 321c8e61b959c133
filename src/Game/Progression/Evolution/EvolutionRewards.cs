namespace Vorniks;

/// <summary>What one evolution gives.</summary>
/// <param name="Doublings">Of damage and of life.</param>
/// <param name="Points">For the trees; it is also the number of stages that the player rises.</param>
public readonly record struct EvolutionRewards(int Doublings, int Chests, int Points)
{
    /// <summary>For evolving at the level where the player stands. Ask only once he has reached a tier.</summary>
    public static EvolutionRewards Now => OfTier(Game.GetEvolutionRewardsTierForCurrentLevel(), Game.DisplayLevel);

    public int Multiplier => 1 << Doublings;

    /// <param name="displayLevel">0 is the first level of the tier.</param>
    public static EvolutionRewards OfTier(int tier, int displayLevel = 0) => new(
        Game.GetDoubleDamageEvolutionBonusForEvolutionTier(tier),
        Game.GetGoldChestEvolutionBonusForEvolutionTier(tier, displayLevel), tier);
}
