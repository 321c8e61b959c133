/*
 * Reports guild activity, boss fights and hunt results, and sends nothing when IsSilent is set.
 * Most of the data is read from Guilds and Hunts at the moment of the call, so callers must report
 * before that state is cleared or replaced. Two methods also change state: a fight result resets
 * Hunts.fightTime, and a hunt result records its id in bossHuntIdSent to hold back repeats.
 * GetGuildStatsJSON describes the active guild as JSON text.
 */
using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Vorniks;

// Guilds and their boss hunts.
partial class AnalyticsManager
{
    /// <summary>The id of the last boss hunt whose result was sent.</summary>
    public string? bossHuntIdSent;

    public void SendGuildUpdateEvent(string action)
    {
        if (!IsSilent) Send("guild.update", null, PlayerStats, GuildStats, ("action", action));
    }

    /// <summary>Also resets the fight's time to 0.</summary>
    public void SendGuildFightResultEvent(bool win)
    {
        // A silent call returns before the reset at the end, so the fight's time then keeps its
        // value.
        if (IsSilent) return;
        var guild = Guilds.activeGuild;
        var hunt = Hunts.currentBossHunt;
        // Without a current hunt or challenge, the fields taken from it are null, but the event is
        // still sent.
        var condition = new Fields
        {
            ["boss_name"] = "The Iron King",
            ["tier"] = hunt?.tier,
            ["challenge_name"] = Hunts.currentChallenge?.challengeID,
            ["lives_remaining"] = hunt?.livesLeft,
        };
        // Guild 12, hunt 34 and fight 5 give "G12_H34_F5". If either the guild or the hunt is
        // missing, the id is empty.
        var fightId = guild != null && hunt != null ? $"G{guild.id}_H{hunt.bossHuntID}_F{Hunts.nbFights}" : "";
        Send("guild.fight_result", null, PlayerStats, GuildStats, ("action", win ? "win" : "loss"), ("guild_fight_id", fightId),
            Equipment, ("condition", Json.Serialize(condition)), ("time_spent", $"{(float)Hunts.fightTime}"));
        // The reset has to come after the event, which reads the time.
        Hunts.fightTime = 0;
    }

    /// <summary>Sent only once for each hunt.</summary>
    public void SendGuildHuntResultEvent(BossHunt hunt)
    {
        // Only the latest id is remembered, so a repeat is recognised as long as no other hunt was
        // sent in between. A silent call does not record the id, and the hunt can still be sent
        // later.
        if (IsSilent || hunt.bossHuntID == bossHuntIdSent) return;
        bossHuntIdSent = hunt.bossHuntID;
        // Any status but Won is reported as "failed", so the hunt must be over when this is
        // called.
        var isWon = hunt.status == BossHuntStatus.Won;
        // The guild is taken from lastGuildId, so the report does not depend on an active guild.
        var info = new Fields
        {
            ["hunt_id"] = "H" + hunt.bossHuntID,
            ["guild_id"] = "G" + Guilds.lastGuildId,
            ["status"] = isWon ? "success" : "failed",
            ["start_time"] = $"{hunt.startTime}",
            ["end_time"] = $"{hunt.endTime}",
            ["difficulty"] = hunt.tier,
            ["lives_left"] = hunt.livesLeft,
            ["total_life"] = hunt.totalLives,
            ["kills"] = hunt.GetCurrentPlayerWins(),
        };
        // Reward types outside these three have no bonus name, and the event then carries a null
        // bonus even for a won hunt.
        var bonus = hunt.rewardType switch
        {
            ItemType.Weapon => "tap_damage",
            ItemType.Armor => "life",
            ItemType.Robot => "minion_damage",
            _ => null,
        };
        // A won hunt with a Weapon reward of 5 sends "tap_damage_5_percent"; a lost one sends
        // null.
        Send("hunt.hunt_result", null, PlayerStats, GemWallet, GuildStats, ("hunt_info", info),
            ("hunt_guild_bonus", isWon && bonus != null ? $"{bonus}_{hunt.rewardPercentage}_percent" : null));
    }

    public void SendHuntRewardClaimedEvent(BossHuntReward reward)
    {
        if (IsSilent) return;
        // The tier comes from the position in guildChests, so the order of that list matters: the
        // third count is reported as "guild_chest_tier3".
        var chests = reward.guildChests.Select((count, index) => IfAny($"guild_chest_tier{index + 1}", count.Get()));
        Send("hunt.reward.claimed", Items([("shards", reward.shards.Get()), .. chests]),
            PlayerStats, GemWallet, ("total_successful_guild_hunts", Guilds.totalSuccesfulGuildHunts));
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
    public string GetGuildStatsJSON() => Guilds.activeGuild is not { } guild ? "" : Json.Serialize(new Fields
    {
        ["guild_id"] = "G" + guild.id,
        ["leader"] = guild.GetLeader()?.userID ?? "",
        ["mem_count"] = guild.memberCount,
        ["entry_pwr"] = guild.levelRequirement,
        ["privacy"] = guild.privacy == Guild.Privacy.Open ? "Open" : "Closed",
        ["guild_pwr"] = guild.totalPower,
        ["local rank"] = guild.localRank,
        ["world rank"] = guild.globalRank,
        ["hunts_won"] = guild.bossHuntsWon,
        ["dmg_x"] = guild.GetGuildBonusForType(ItemType.Weapon),
        ["life_x"] = guild.GetGuildBonusForType(ItemType.Armor),
        ["minion_x"] = guild.GetGuildBonusForType(ItemType.Robot),
    });
}
