namespace Vorniks;

/// <summary>One tier of evolution and its rewards; framed in gold if the player has reached this tier.</summary>
sealed class EvolutionRewardsPanel : ListRow
{
    public EvolutionRewardsPanel(int tier)
    {
        var stageNumberLabel = new Label(Theme.Heading) { Upper = true, Grow = 1, Align = TextAlign.Left, Colour = Theme.Highlight };
        var unlockLabel = new Label(Theme.SmallLabel) { Upper = true, Colour = Theme.Muted };
        var rewards = new RewardGrid(isCompact: true);
        stageNumberLabel.Bind(tier == 1 ? "EVOLVE_1_STAGE" : "EVOLVE_STAGES", tier);
        unlockLabel.Bind("REQUIRES_LEVEL", Game.GetUnlockLevelForEvolutionTier(tier) + 1);
        rewards.Show(EvolutionRewards.OfTier(tier));

        (Selected, Padding) = (tier == Game.GetEvolutionRewardsTierForCurrentLevel(), (Theme.Padding, 28));
        Add(new Column { Grow = 1, Gap = Theme.Gap, Children = [new Row { Children = [stageNumberLabel, unlockLabel] }, rewards] });
    }
}
