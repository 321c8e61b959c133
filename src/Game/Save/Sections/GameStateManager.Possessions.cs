/*
 * Saves and loads what the player owns: currencies, chests, VIP points, and the progress of free,
 * timed and daily rewards. Simple amounts go through one Keep call that works in both directions.
 * Drop counters and timed bonuses need a conversion between the game's dictionaries and the saved
 * form, so their helpers branch on the direction. Loading overwrites the live objects of
 * Inventory, Bonuses and DailyAds, and a missing key gives the fallback named on its line, or the
 * type's default.
 */
namespace Vorniks;

// Currencies, chests and VIP points, and the state of the rewards.
partial class GameStateManager
{
    static void KeepTotalGold(SaveFields save) =>
        save.Keep("totalGold", Inventory.totalGold, gold => Inventory.totalGold = gold, Game.GoldStartGame);

    /// <summary>
    /// The credits set aside are saved as part of the total, so that they are not lost: 500 with 30
    /// set aside is written as 530, and loading puts the whole 530 into totalCredits.
    /// </summary>
    static void KeepTotalCredits(SaveFields save) => save.Keep<double>("totalCredits", Inventory.totalCredits + Inventory.CreditsSetAside,
        credits => Inventory.totalCredits = credits, Game.creditsStartGame);

    static void KeepArenaCurrencies(SaveFields save)
    {
        save.Keep("totalEnergy", Inventory.TotalEnergy, energy => Inventory.TotalEnergy = energy, 100);
        save.Keep("totalShards", Inventory.TotalShards, shards => Inventory.TotalShards = shards, 20);
        // The list keeps its length. A shorter saved list leaves the remaining catalysts as they
        // are, and a longer one throws InvalidDataException.
        save.KeepAll("catalysts", Inventory.totalCatalysts);
    }

    static void KeepChests(SaveFields save)
    {
        save.Keep("bountyChests", ref Inventory.bountyChestNumber);
        // Has to come after the line above, which would otherwise bring the saved number back.
        // With the remote switch on, a saved 3 loads as 0; saving still writes the real number.
        if (save.IsLoading && Remote.GetVariable<bool>("disableSavingOfBountyChests")) Inventory.bountyChestNumber = 0;
        save.Keep("goldChests", ref Inventory.goldChestNumber);
        save.Keep("arenaGoldChestNumber", ref Inventory.arenaGoldChestNumber);
        save.Keep("arenaSilverChestNumber", ref Inventory.arenaSilverChestNumber);
        save.Keep("arenaBronzeChestNumber", ref Inventory.arenaBronzeChestNumber);
        save.Keep("mysteryChestNumber", ref Inventory.mysteryChestNumber);
        save.Keep("legendaryChestNumber", ref Inventory.legendaryChestNumber);
        save.KeepNumbered("guildChestNumberTier_", Inventory.guildChestNumberPerTier);
    }

    static void KeepVipStatus(SaveFields save) =>
        save.Keep("vipPoints", Vip.currentVipPoints, points => Vip.currentVipPoints = points);

    static void KeepBonusManagerStatus(SaveFields save)
    {
        const int MinutesToFirstFreeChest = 20;
        save.Keep("freeChestDate", Bonuses.freeChestDate, date =>
        {
            Bonuses.freeChestAvailable = false;
            // A default date means that the save has none yet. The wait then starts at loading: at
            // 12:00 the first free chest is set for 12:20.
            Bonuses.freeChestDate = date == default ? Clock.Now.AddMinutes(MinutesToFirstFreeChest) : date;
        });
        save.Keep("bountyChestIndex", ref Game.bountyChestIndex);
        save.Keep("arenaChestIndex", ref Game.arenaChestIndex);
        KeepDropHistories(save, "chestsReceived", Bonuses.chestItemChances);
        // Loading replaces the owed chests with new Chest objects, which KeepOwed fills, so
        // references to the earlier ones go stale.
        save.KeepList("owedChests", Bonuses.owed, KeepOwed);
        KeepTimedBonuses(save, "timedBonusExpiryDates", Bonuses.timedBonusExpiryDates);
        KeepTimedBonuses(save, "timedBonusMinutes", Bonuses.timedBonusMinutes);
        save.Keep("currentDailyBonus", Bonuses.BonusStringFromBonusType(DailyAds.currentDailyBonus),
            kind => DailyAds.currentDailyBonus = Bonuses.BonusTypeFromBonusString(kind), "");
        save.Keep("bonusRefreshDate", ref DailyAds.bonusChangeDate);
        save.Keep("bonusAvailableDate", ref DailyAds.bonusActivateDate);
        save.Keep("adsWatched", ref DailyAds.adsWatched);
    }

    static void KeepOwed(SaveFields record, Chest chest)
    {
        // The kind is required: a record without it throws while loading. The fields read with
        // Keep may be missing and then get their default.
        record.Need("kind", ref chest.kind);
        record.Keep("guildTier", ref chest.guildTier);
        // Rewards are packed by the record's own nested record, so writing them does not overwrite
        // the chest that is still being packed.
        record.KeepList("rewards", chest.chestItems, static (reward, saved) =>
        {
            reward.Need("kind", ref saved.bonusType);
            reward.Keep("amount", ref saved.bonusNumber);
            reward.Keep("minutes", ref saved.bonusDuration);
            reward.Keep("item", ref saved.inventoryItemId, "");
            // Written only when true, and a missing key loads as false.
            reward.KeepIfSet("isCollected", ref saved.isCollected);
        });
    }

    // Loading skips drop tables and kinds of reward that the game no longer has.
    static void KeepDropHistories(SaveFields save, string key, Dictionary<string, DropItem> tables)
    {
        if (save.IsSaving)
        {
            // Builds a map of table name to reward kind to counters, such as { "someTable": { 3:
            // [2, 9] } } for 2 drops in 9 rolls.
            var histories = save.BeginMap();
            foreach (var (name, table) in tables) histories.Add(name, DropHistory(histories.BeginMap(), table));
            save.Write(key, histories);
            return;
        }
        foreach (var (name, history) in save.Find(key).AsMap())
        {
            if (!tables.TryGetValue(name.AsString() ?? "", out var table)) continue;
            // The kinds are read as numbers, so renumbering BonusType would attach old counters to
            // other rewards. An entry without exactly two counters is skipped, and that kind keeps
            // its present counts.
            foreach (var (kind, counters) in history.AsMap())
                if (table.dropHistory.TryGetValue((BonusType)kind.AsInt(), out var cycle) && counters.AsList() is [var drops, var rolls])
                    (cycle[0], cycle[1]) = (drops.AsInt(), rolls.AsInt());
        }
    }

    /// <summary>
    /// Fills the nested map writer that the caller has begun and returns it, so that it can be
    /// added to the outer map straight away.
    /// </summary>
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
        // Bonuses are stored by name, not by number. Two kinds with the same name would make
        // ToDictionary throw. While loading, this copy is only a buffer: KeepDictionary empties it
        // and fills it from the save.
        var byName = running.ToDictionary(bonus => Bonuses.BonusStringFromBonusType(bonus.Key), bonus => bonus.Value);
        save.KeepDictionary(key, byName);
        if (save.IsSaving) return;
        running.Clear();
        // A name that maps to Invalid is dropped, so a bonus that the game cannot identify does
        // not come back.
        foreach (var (name, value) in byName)
            if (Bonuses.BonusTypeFromBonusString(name) is not BonusType.Invalid and var kind) running[kind] = value;
    }
}
