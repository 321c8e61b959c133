namespace Vorniks;

// The rewards of boss hunts and the gifts that are waiting for the player in the guild.
partial class Guild
{
    /// <summary>Rewards that have already been paid, but not shown to the player yet.</summary>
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
            // The reward must be on the disk before the next claim, which tells the back end that it may forget this reward.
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

    /// <summary>If one of the gifts cannot be read, the whole list stays as it was.</summary>
    public void ParsePendingGifts(JsonData reply)
    {
        var gifts = reply.NeedItems("gifts").Select(data => new GuildGift(data)).ToList();
        pendingGifts.Clear();
        pendingGifts.AddRange(gifts);
        onGiftsChanged?.Invoke();
    }

    // Compares the ids, because the list may have been read again while the claim was under way.
    public void ConsumeGift(GuildGift gift)
    {
        pendingGifts.RemoveAll(pending => pending.id == gift.id);
        onGiftsChanged?.Invoke();
    }
}
