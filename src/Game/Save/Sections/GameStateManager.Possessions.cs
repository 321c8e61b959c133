namespace Vorniks;

// What is counted: currencies, chests and VIP points, and what the rewards remember.
partial class GameStateManager
{
    static InventoryManager Inventory => InventoryManager.Instance;

    static void KeepTotalGold(SaveFields save) =>
        save.Keep("totalGold", Inventory.totalGold, gold => Inventory.totalGold = gold, Game.GoldStartGame);

    static void KeepTotalCredits(SaveFields save) => save.Keep<double>("totalCredits", Inventory.totalCredits + Inventory.CreditsSetAside,
        credits => Inventory.totalCredits = credits, Game.creditsStartGame);

    static void KeepArenaCurrencies(SaveFields save)
    {
        save.Keep("totalEnergy", Inventory.TotalEnergy, energy => Inventory.TotalEnergy = energy, 100);
        save.Keep("totalShards", Inventory.TotalShards, shards => Inventory.TotalShards = shards, 20);
        save.KeepAll("catalysts", Inventory.totalCatalysts);
    }

    static void KeepChests(SaveFields save)
    {
        var inventory = Inventory;
        save.Keep("bountyChests", ref inventory.bountyChestNumber);
        if (save.IsLoading && LeanplumManager.Instance.GetVariable<bool>("disableSavingOfBountyChests")) inventory.bountyChestNumber = 0;
        save.Keep("goldChests", ref inventory.goldChestNumber);
        save.Keep("arenaGoldChestNumber", ref inventory.arenaGoldChestNumber);
        save.Keep("arenaSilverChestNumber", ref inventory.arenaSilverChestNumber);
        save.Keep("arenaBronzeChestNumber", ref inventory.arenaBronzeChestNumber);
        save.Keep("mysteryChestNumber", ref inventory.mysteryChestNumber);
        save.Keep("legendaryChestNumber", ref inventory.legendaryChestNumber);
        save.KeepNumbered("guildChestNumberTier_", inventory.guildChestNumberPerTier);
    }

    static void KeepVipStatus(SaveFields save) =>
        save.Keep("vipPoints", VipManager.Instance.currentVipPoints, points => VipManager.Instance.currentVipPoints = points);

    static void KeepBonusManagerStatus(SaveFields save)
    {
        const int MinutesToFirstFreeChest = 20;
        var (bonuses, ads) = (BonusManager.Instance, DailyAdsManager.Instance);
        save.Keep("freeChestDate", bonuses.freeChestDate, date =>
        {
            bonuses.freeChestAvailable = false;
            bonuses.freeChestDate = date == default ? Clock.Now.AddMinutes(MinutesToFirstFreeChest) : date;
        });
        save.Keep("bountyChestIndex", ref Game.bountyChestIndex);
        save.Keep("arenaChestIndex", ref Game.arenaChestIndex);
        KeepDropHistories(save, "chestsReceived", bonuses.chestItemChances);
        save.KeepList("owedChests", bonuses.owed, KeepOwed);
        KeepTimedBonuses(save, "timedBonusExpiryDates", bonuses.timedBonusExpiryDates);
        KeepTimedBonuses(save, "timedBonusMinutes", bonuses.timedBonusMinutes);
        save.Keep("currentDailyBonus", bonuses.BonusStringFromBonusType(ads.currentDailyBonus),
            kind => ads.currentDailyBonus = bonuses.BonusTypeFromBonusString(kind), "");
        save.Keep("bonusRefreshDate", ref ads.bonusChangeDate);
        save.Keep("bonusAvailableDate", ref ads.bonusActivateDate);
        save.Keep("adsWatched", ref ads.adsWatched);
    }

    static void KeepOwed(SaveFields record, Chest chest)
    {
        record.Need("kind", ref chest.kind);
        record.Keep("guildTier", ref chest.guildTier);
        record.KeepList("rewards", chest.chestItems, static (reward, saved) =>
        {
            reward.Need("kind", ref saved.bonusType);
            reward.Keep("amount", ref saved.bonusNumber);
            reward.Keep("minutes", ref saved.bonusDuration);
            reward.Keep("item", ref saved.inventoryItemId, "");
            reward.KeepIfSet("isCollected", ref saved.isCollected);
        });
    }

    // Tables and kinds that the game no longer has are passed over.
    static void KeepDropHistories(SaveFields save, string key, Dictionary<string, DropItem> tables)
    {
        if (save.IsSaving)
        {
            var histories = save.BeginMap();
            foreach (var (name, table) in tables) histories.Add(name, DropHistory(histories.BeginMap(), table));
            save.Write(key, histories);
            return;
        }
        foreach (var (name, history) in save.Find(key).AsMap())
        {
            if (!tables.TryGetValue(name.AsString() ?? "", out var table)) continue;
            foreach (var (kind, counters) in history.AsMap())
                if (table.dropHistory.TryGetValue((BonusType)kind.AsInt(), out var cycle) && counters.AsList() is [var drops, var rolls])
                    (cycle[0], cycle[1]) = (drops.AsInt(), rolls.AsInt());
        }
    }

    static SaveWriter DropHistory(SaveWriter history, DropItem table)
    {
        foreach (var (kind, cycle) in table.dropHistory)
        {
            var counters = history.BeginList();
            foreach (var counter in cycle) counters.Add(counter);
            history.Add(kind, counters);
        }
        return history;
    }

    static void KeepTimedBonuses<T>(SaveFields save, string key, Dictionary<BonusType, T> running)
    {
        var bonuses = BonusManager.Instance;
        var byName = running.ToDictionary(bonus => bonuses.BonusStringFromBonusType(bonus.Key), bonus => bonus.Value);
        save.KeepDictionary(key, byName);
        if (save.IsSaving) return;
        running.Clear();
        foreach (var (name, value) in byName)
            if (bonuses.BonusTypeFromBonusString(name) is not BonusType.Invalid and var kind) running[kind] = value;
    }
}
