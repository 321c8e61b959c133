namespace Vorniks;

/// <summary>The rewards of one evolution.</summary>
/// <param name="Doublings">How many times damage and life are doubled.</param>
/// <param name="Points">Evolution points to spend in the trees. The player also rises by this many stages.</param>
public readonly record struct EvolutionRewards(int Doublings, int Chests, int Points)
{
    /// <summary>The rewards for evolving now. Only valid once the player has reached a tier.</summary>
    public static EvolutionRewards Now => OfTier(Game.GetEvolutionRewardsTierForCurrentLevel(), Game.DisplayLevel);

    public int Multiplier => 1 << Doublings;

    /// <param name="displayLevel">The level at which the player evolves; 0 means the first level of the tier.</param>
    public static EvolutionRewards OfTier(int tier, int displayLevel = 0) => new(
        Game.GetDoubleDamageEvolutionBonusForEvolutionTier(tier),
        Game.GetGoldChestEvolutionBonusForEvolutionTier(tier, displayLevel), tier);
}
