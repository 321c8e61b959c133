namespace Vorniks;

/// <summary>What the best ranks earn and, if wished, what the player's present rank does.</summary>
public sealed class RewardsModule : Column
{
    /// <summary>From this tier on the player's own would not be among the first four rows.</summary>
    const int FirstFarTier = 4;

    public readonly List<RewardsEntry> rewardEntries = [];
    public readonly GapMarker points = new();

    /// <summary>Set it before <see cref="RefreshRewards"/>.</summary>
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
