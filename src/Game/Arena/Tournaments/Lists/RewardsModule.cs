namespace Vorniks;

/// <summary>The rewards for the best ranks and, with <see cref="showCurrentRank"/>, for the player's current rank.</summary>
public sealed class RewardsModule : Column
{
    /// <summary>The first tier that the first four rows do not show.</summary>
    const int FirstFarTier = 4;

    public readonly List<RewardsEntry> rewardEntries = [];
    public readonly GapMarker points = new();

    /// <summary>Must be set before <see cref="RefreshRewards"/>.</summary>
    public bool showCurrentRank;

    public RewardsModule(int nbRewardEntries, bool bigEntries = false)
    {
        Gap = bigEntries ? 14 : 6;
        InitRewardEntries(nbRewardEntries, bigEntries);
    }

    public void RefreshRewards()
    {
        var tiers = Arena.GetRewardTiersNumber();
        var own = showCurrentRank && Arena.currentTournament is { TournamentJoined: true } tournament
            ? Arena.GetRewardsTierForRank(tournament.currentRank)
            : -1;
        points.Active = own >= FirstFarTier;

        var second = own < FirstFarTier ? 1 : Math.Min(own, tiers - 1) - 2;
        foreach (var (i, row) in rewardEntries.Index())
        {
            var tier = i == 0 ? 0 : second + i - 1;
            row.Active = tier < tiers;
            row.isCurrentReward = tier == own;
            if (row.Active) row.SetRewardsTier(tier);
        }
    }

    void InitRewardEntries(int nbRewardEntries, bool bigEntries)
    {
        for (var i = 0; i < nbRewardEntries; i++) rewardEntries.Add(Add(new RewardsEntry(bigEntries)));
        Add(points).SiblingIndex = 1;
    }
}
