namespace Vorniks;

// The prize is paid in two steps, first the chests and then the rest. The saved game records each step, so neither is paid twice.
partial class Tournament
{
    public bool chestRewardsGiven;

    /// <summary>Also true for a tournament that ended without the player.</summary>
    public bool rewardCollected;

    /// <summary>The reward for the current rank; null if it earns nothing.</summary>
    public ArenaReward? Reward => Arena.GetArenaRewardAtTier(Arena.GetRewardsTierForRank(currentRank));

    /// <summary>The item that only the sole winner gets.</summary>
    public InventoryObject? ExclusivePrize =>
        currentRank == 0 ? Inventory.GetInventoryItem(Arena.CurrentTier.currentExclusiveItem) : null;

    public int ChestsDue => !chestRewardsGiven && Reward is { chestType: not BonusType.Invalid } reward ? reward.chestNumber : 0;

    /// <summary>Adds the chests of the prize to the player's stock, once.</summary>
    public void GiveChests()
    {
        if (ChestsDue > 0) Bonuses.Collect(BonusObject.Spawn(Reward!.chestType, ChestsDue), false, false);
        chestRewardsGiven = true;
    }

    /// <summary>Pays everything except the chests.</summary>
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
