namespace Vorniks;

/// <summary>What one evolution gives.</summary>
/// <param name="Doublings">Of damage and of life.</param>
/// <param name="Points">For the trees; it is also the number of stages that the player rises.</param>
public readonly record struct EvolutionRewards(int Doublings, int Chests, int Points)
{
    /// <summary>For evolving at the level where the player stands. Ask only once he has reached a tier.</summary>
    public static EvolutionRewards Now =>
        OfTier(GameManager.Instance.GetEvolutionRewardsTierForCurrentLevel(), GameManager.Instance.DisplayLevel);

    public int Multiplier => 1 << Doublings;

    /// <param name="displayLevel">0 is the first level of the tier.</param>
    public static EvolutionRewards OfTier(int tier, int displayLevel = 0) => new(
        GameManager.Instance.GetDoubleDamageEvolutionBonusForEvolutionTier(tier),
        GameManager.Instance.GetGoldChestEvolutionBonusForEvolutionTier(tier, displayLevel), tier);
}
