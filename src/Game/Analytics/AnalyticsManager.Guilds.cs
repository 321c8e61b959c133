namespace Vorniks;

// Guilds and their boss hunts.
partial class AnalyticsManager
{
    /// <summary>The last boss hunt that was reported.</summary>
    public string? bossHuntIdSent;

    public void SendGuildUpdateEvent(string action)
    {
        if (!IsSilent) Send("guild.update", null, PlayerStats, GuildStats, ("action", action));
    }

    public void SendGuildFightResultEvent(bool win) { }

    public void SendGuildHuntResultEvent(BossHunt hunt) { }

    public void SendHuntRewardClaimedEvent(BossHuntReward reward)
    {
        if (IsSilent) return;
        var chests = reward.guildChests.Select((count, index) => IfAny($"guild_chest_tier{index + 1}", count.Get()));
        Send("hunt.reward.claimed", Items([("shards", reward.shards.Get()), .. chests]),
            PlayerStats, GemWallet, ("total_successful_guild_hunts", GuildManager.Instance.totalSuccesfulGuildHunts));
    }

    public void SendGuildGiftOpenEvent(BonusObject bonusObject)
    {
        if (!IsSilent) Send("guild.gift_opened", Items(Reward(bonusObject)), PlayerStats, GemWallet, GuildStats);
    }

    public void SendGuildChatSentEvent(string chatMessage)
    {
        if (!IsSilent) Send("guild.chat_sent", null, PlayerStats, GemWallet, GuildStats, ("chat_message", chatMessage));
    }

    /// <summary>Empty without a guild.</summary>
    public string GetGuildStatsJSON() => "";
}
