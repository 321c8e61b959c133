namespace Vorniks;

// The prize comes in two steps, first the chests and then the rest. The saved game knows of each, so neither is given twice.
partial class Tournament
{
    public bool chestRewardsGiven;

    /// <summary>Also set for a tournament that closed without the player.</summary>
    public bool rewardCollected;

    /// <summary>What the present rank earns; null for nothing.</summary>
    public ArenaReward? Reward => Arena.GetArenaRewardAtTier(Arena.GetRewardsTierForRank(currentRank));

    /// <summary>The item that only the sole winner gets.</summary>
    public InventoryObject? ExclusivePrize =>
        currentRank == 0 ? Inventory.GetInventoryItem(Arena.CurrentTier.currentExclusiveItem) : null;

    public int ChestsDue => !chestRewardsGiven && Reward is { chestType: not BonusType.Invalid } reward ? reward.chestNumber : 0;

    /// <summary>Puts them into the player's stock.</summary>
    public void GiveChests()
    {
        if (ChestsDue > 0) Bonuses.Collect(BonusObject.Spawn(Reward!.chestType, ChestsDue), false, false);
        chestRewardsGiven = true;
    }

    /// <summary>All but the chests.</summary>
    public void CollectReward()
    {
        if (Reward is { } reward)
        {
            Inventory.totalCredits += reward.credits;
            Inventory.TotalShards += reward.shards;
            Arena.arenaPoints += reward.arenaPoints;
        }
        if (currentRank == 0)
        {
            ExclusivePrize?.Collect();
            Arena.CurrentTier.nbWins++;
        }
        Analytics.SendTournamentFinishedEvent();
        if (!HasFixedRank) Arena.lastestTournamentCloseDate = endDate.AddSeconds(-60);
        rewardCollected = true;
        Events.forceRefresh = true;
        Cheats.Instance.arenaEndRank = -1;
    }
}
