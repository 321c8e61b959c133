namespace Vorniks;

// This device's record of the player's guild; the guild itself is stored on the server. Until the server has answered, the loaded values
// are saved again, so that nothing is forgotten if the game starts offline.
partial class GameStateManager
{
    static void KeepGuildData(SaveFields save)
    {
        // The live values can raise the level that unlocks guilds, but players who have unlocked them before keep their guild.
        if (save.IsLoading || Guilds.unlocked || Game.IsFeatureUnlocked("guilds"))
        {
            KeepMembership(save);
            KeepGuildBonuses(save);
            KeepGuildJoins(save, Guilds.lastJoinDates);
            var rewards = save.IsSaving && Guilds.activeGuild is { } guild ? guild.pendingRewards : Guilds.pendingRewards;
            if (save.IsLoading || Guilds.activeGuild != null || rewards.Count > 0)
                save.KeepList("guild_unseen_rewards", rewards, KeepHuntReward);
        }

        // Saved even while guilds are locked: after every login, the game settles all gifts and purchases that are missing from these
        // lists, and must not settle any of them twice.
        save.KeepList("guild_issued_gifts", Guilds.issuedGifts, KeepGift);
        KeepReceipts(save, Guilds.settledReceipts);
        var readUpTo = Guilds.activeGuild?.chat?.lastSeenStamp ?? Guilds.lastMessageStamp;
        save.KeepIfSet("guild_last_msg", ref readUpTo);
        if (save.IsLoading) Guilds.lastMessageStamp = readUpTo;
        save.Keep("totalSuccesfulGuildHunts", ref Guilds.totalSuccesfulGuildHunts);
        save.KeepIfSet("guild_last_reward", ref Guilds.lastRewardId);
    }

    static void KeepMembership(SaveFields save)
    {
        save.Keep("guilds_unlocked", ref Guilds.unlocked);
        save.Keep("guild_cachedStatus", ref Guilds.cachedStatus, "");
        save.Keep("guild_lastActive", ref Guilds.lastGuildName, "");
        save.Keep("guild_lastGuildId", ref Guilds.lastGuildId, "");

        // Early saves do not have the flag, but a player with a guild status must have unlocked guilds.
        if (save.IsLoading && Guilds.cachedStatus != "") Guilds.unlocked = true;
    }

    static void KeepGuildBonuses(SaveFields save)
    {
        if (save.IsLoading) Guilds.cachedGuildBonuses = [];
        if (Guilds.cachedGuildBonuses is not { } bonuses) return;
        Keep("cachedTapDamageBonus", ItemType.Weapon);
        Keep("cachedLifeBonus", ItemType.Armor);
        Keep("cachedMinionBonus", ItemType.Robot);

        void Keep(string key, ItemType type) => save.Keep(key, bonuses.GetValueOrDefault(type), percent => bonuses[type] = percent);
    }

    // Loads only the joins that still count towards the daily limit.
    static void KeepGuildJoins(SaveFields save, List<DateTime> joins)
    {
        var count = joins.Count;
        save.Keep("nbGuildJoins", ref count);
        if (save.IsLoading) joins.Clear();
        for (var i = 0; i < count; i++)
        {
            var key = $"guildJoin_{i}";
            if (save.IsSaving) save.Write(key, joins[i]);
            else if (!save.Has(key)) break;
            else if (save[key].AsDate() is var date && (Clock.Now - date).TotalSeconds < GuildManager.intervalForMaxJoin) joins.Add(date);
        }
    }

    static void KeepReceipts(SaveFields save, List<string> receipts)
    {
        const string Key = "guild_settled_receipts";
        if (save.IsLoading) receipts.Clear();
        if (receipts.Count > 0) save.WriteAll(Key, receipts);
        else if (save.IsLoading && save.Has(Key))
            receipts.AddRange(save[Key].AsList().Select(receipt => receipt.AsString()).OfType<string>());
    }

    static void KeepHuntReward(SaveFields record, BossHuntReward reward)
    {
        const string Chests = "chests";
        record.Need("shards", ref reward.shards);
        record.KeepAll(Chests, reward.guildChests);

        // Early saves have no list of chests. They only have a tier, which means one chest of that tier.
        record.Need("tier", reward, reward.GetRewardTier(), (reward, tier) =>
        {
            if (record.Has(Chests) || tier == -1) return;
            if (tier < 1 || tier > reward.guildChests.Count) throw new InvalidDataException($"There is no guild chest of tier {tier}.");
            reward.guildChests[tier - 1] = 1;
        });
    }

    static void KeepGift(SaveFields record, GuildManager.GiftEntry gift)
    {
        const string Id = "giftId";
        record.Need("date", ref gift.issued);
        record.Need("price", ref gift.price);
        if (record.IsSaving || record.Find(Id).IsInteger) record.KeepIfSet(Id, ref gift.giftId);
    }

    static void KeepChallengeStatus(SaveFields save)
    {
        save.KeepIfSet("bossHuntInProgress", ref Hunts.bossHuntInProgress);
        if (Hunts.bossHuntInProgress != null) save.Keep("nbFights", ref Hunts.nbFights);
        save.KeepIfSet("priceOfOpenPurchase", ref Hunts.priceOfOpenPurchase);
        save.KeepIfSet("boughtBeforeOpenPurchase", ref Hunts.boughtBeforeOpenPurchase);
        save.KeepIfSet("idOfOpenPurchase", ref Hunts.idOfOpenPurchase);
        save.KeepIfSet("unconfirmedWin", ref Hunts.unconfirmedWin);
        save.KeepIfSet("bossHuntIdSent", ref Analytics.bossHuntIdSent);
    }
}
