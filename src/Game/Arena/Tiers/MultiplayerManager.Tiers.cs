namespace Vorniks;

// The arena's worlds, the cups that unlock them, and the rewards for each rank.
partial class MultiplayerManager
{
    const int MostExclusiveItems = 4, MostArtefacts = 6;

    /// <summary>The player's cups.</summary>
    public ProtectedLong arenaPoints = 0;

    /// <summary>In ascending order of the cups that unlock them.</summary>
    public List<ArenaTier> arenaTiers = [];

    /// <summary>Best rank first, beginning with the reward for a sole winner.</summary>
    List<ArenaReward> arenaRewards = [];

    /// <summary>The index of the world that the player is in.</summary>
    public int currentArenaIndex { get; set; }

    public ArenaTier CurrentTier => arenaTiers[Math.Clamp(currentArenaIndex, 0, arenaTiers.Count - 1)];

    public void LoadArenaRewards() =>
        arenaRewards = [.. CSVLoader.LoadMultiple("GameDesign/Multiplayer/arenaRewards").Select(row => new ArenaReward(row))];

    public void LoadArenaTiers() => arenaTiers = [.. CSVLoader.LoadMultiple("GameDesign/Multiplayer/arenaTiers").Select(ReadTier)];

    public int GetRewardTiersNumber() => arenaRewards.Count;

    /// <returns>The index of the reward. If the rank earns nothing, this is the number of rewards.</returns>
    public int GetRewardsTierForRank(int rank)
    {
        if (rank == 0) return 0;
        var tier = 1;
        while (tier < arenaRewards.Count && arenaRewards[tier].maxRank < rank) tier++;
        return tier;
    }

    public ArenaReward? GetArenaRewardAtTier(int rewardTier) => arenaRewards.ElementAtOrDefault(rewardTier);

    public int GetMaxUnlockedArenaTierIndex()
    {
        var index = 0;
        while (index + 1 < arenaTiers.Count && arenaTiers[index + 1].unlockRequirement <= arenaPoints.Get()) index++;
        return index;
    }

    public double GetCurrentEnergyMultiplier() => arenaTiers.Count == 0 ? 1 : CurrentTier.energyMultiplier;

    public int GetTotalWins() => arenaTiers.Sum(tier => tier.nbWins);

    static ArenaTier ReadTier(CSVData row)
    {
        var prizes = FilledCells(row, "exclusiveItem_", MostExclusiveItems).ToList();
        return new()
        {
            name = row.StringValue("tierName"),
            description = row.StringValue("tierDescription"),
            unlockRequirement = row.IntValue("unlockRequirement"),
            energyMultiplier = row.DoubleValue("energyMultiplier"),
            exclusiveItems = [.. prizes.Select(prize => prize.Text)],
            exclusiveItemsWins = [.. prizes.Select(prize => $"exclusiveItemWins_{prize.Number}")
                .Select(column => row.ContainsKey(column) ? row.IntValue(column) : 1)],
            artefacts = [.. FilledCells(row, "artefact_", MostArtefacts).Select(cell => cell.Text)],
            nbWins = 0,
        };
    }
}
