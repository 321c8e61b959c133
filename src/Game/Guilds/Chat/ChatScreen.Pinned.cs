namespace Vorniks;

// The boxes below the last message: gifts, rewards of hunts, and requests to join the guild.
partial class ChatScreen
{
    Column pinnedEntries = null!;
    (bool Gifts, int Rewards, bool Requests) pinned;

    void WatchWhatWaits()
    {
        guild.onGiftsChanged += RefreshPinned;
        guild.onBossHuntRewardsChanged += RefreshPinned;
        guild.onPendingRequestChanged += RefreshPinned;
        RefreshPinned();
    }

    void StopWatchingWhatWaits()
    {
        guild.onGiftsChanged -= RefreshPinned;
        guild.onBossHuntRewardsChanged -= RefreshPinned;
        guild.onPendingRequestChanged -= RefreshPinned;
    }

    // Called after every refresh of the guild. The boxes are only created again if something has changed: otherwise a button could vanish
    // while the player is tapping it.
    void RefreshPinned()
    {
        var waiting = (guild.pendingGifts.Count > 0, guild.pendingRewards.Count, guild.pendingRequests.Count > 0);
        if (waiting == pinned) return;
        pinned = waiting;
        KeepingTheEndInView(PinBoxes);
    }

    void PinBoxes()
    {
        pinnedEntries.DestroyChildren();
        if (pinned.Gifts) Pin("Gift", "hud/gift", Locale.GetString("GUILD_GIFTS_PENDING"), () => GuildPendingGifts.Spawn(guild));
        foreach (var reward in guild.pendingRewards)
        {
            var text = Locale.GetString("GUILD_MESSAGE_BH_PINNED", reward.GetRewardTier(), Locale.NumberText(reward.shards));
            var chest = $"chests/chest_guild_{Math.Clamp(reward.GetRewardTier(), 1, 5)}_icon";
            Pin("BHReward", chest, text, () => guild.ConsumePendingReward(reward));
        }
        if (pinned.Requests)
            Pin("PendingInvites", "hud/mail", Locale.GetString("GUILD_CHAT_PENDING_REQUESTS"), () => GuildPendingJoinRequests.Spawn(guild));
    }

    void Pin(string name, string icon, string text, Action callback) => pinnedEntries.Add(CreateActionBox(icon, text, () =>
    {
        Sound.PlayInterfaceTapSound();
        callback();
    })).Name = name;
}
