namespace Vorniks;

// What waits for the player in his guild: the rewards of boss hunts, and gifts.
partial class Guild
{
    /// <summary>Paid already, but not shown to the player yet.</summary>
    public readonly List<BossHuntReward> pendingRewards = [];
    public readonly List<GuildGift> pendingGifts = [];

    public event Action? onBossHuntRewardsChanged, onGiftsChanged;

    public void ParsePendingReward(JsonData reply)
    {
        var (reward, id) = (new BossHuntReward(reply), reply["id"].Text);
        if (reward.IsValid() && (id == null || id != Guilds.lastRewardId))
        {
            Guilds.lastRewardId = id;
            pendingRewards.Add(reward);
            reward.Award();
            // Before the next claim tells the back end that it may forget it.
            Saves.SaveAndWait();
        }
        onBossHuntRewardsChanged?.Invoke();
        Hunts.isWaitingForRewards = false;
    }

    public void ConsumePendingReward(BossHuntReward reward)
    {
        pendingRewards.Remove(reward);
        onBossHuntRewardsChanged?.Invoke();
    }

    /// <summary>One gift that cannot be read leaves the whole list as it was.</summary>
    public void ParsePendingGifts(JsonData reply)
    {
        var gifts = reply.NeedItems("gifts").Select(data => new GuildGift(data)).ToList();
        pendingGifts.Clear();
        pendingGifts.AddRange(gifts);
        onGiftsChanged?.Invoke();
    }

    // By its id: the list may have been read anew while the claim was on its way.
    public void ConsumeGift(GuildGift gift)
    {
        pendingGifts.RemoveAll(pending => pending.id == gift.id);
        onGiftsChanged?.Invoke();
    }
}
