using Fields = System.Collections.Generic.Dictionary<string, object?>;

namespace Vorniks;

// The player's current state, as the JSON strings that most events contain.
partial class AnalyticsManager
{
    (string, object?) PlayerStats => ("player_stats", GetPlayerStatsJSON());
    (string, object?) GemWallet => ("player_gem_wallet", GetGemWalletJSON());
    (string, object?) GuildStats => ("guild_stats", GetGuildStatsJSON());
    (string, object?) Equipment => ("equipment", GetEquipmentJSON());

    static int MaxLevel => Game.GetDisplayLevelForBountyLevel(Game.maxBountyLevelReached);
    static int ArenaWorld => Arena.GetMaxUnlockedArenaTierIndex() + 1;

    public string GetPlayerStatsJSON()
    {
        var stats = new Fields(19)
        {
            ["hc_balance"] = (long)Inventory.totalCredits.Get(),
            ["max_level"] = MaxLevel,
            ["level"] = Game.DisplayLevel,
            ["stage"] = Game.evolutionStage,
            ["arena_world"] = ArenaWorld,
            ["skill_points"] = Inventory.skillPointsAssigned.Append(Inventory.skillPoints).Select(points => points.Get()),
            ["evolution_points"] = PointsInTrees().Append(Inventory.evolutionPoints.Get()),
            ["trophy"] = $"{Arena.arenaPoints}",
            ["energy"] = (long)Inventory.TotalEnergy,
            ["mutagens"] = $"{Inventory.evolutionMutagenPoints}",
            ["red_pills"] = $"{Inventory.evolutionRedPills}",
            ["vip"] = Vip.currentVipPoints,
            ["shards"] = (long)Inventory.TotalShards,
            ["boosts"] = Inventory.GetActiveBoosts(),
        };
        PutLiveEvent(stats);
        stats["guild_id"] = Guilds.lastGuildId is { Length: > 0 } guildId ? "G" + guildId : "";
        return Json.Serialize(stats);
    }

    public string GetGemWalletJSON()
    {
        Fields wallet = [];
        foreach (var gem in Inventory.gems)
            wallet[NameOf(gem)] = new Fields(2) { ["unequipped"] = $"{gem.stackSize}", ["equipped"] = gem.equippedGemsNumber };
        return Json.Serialize(wallet);
    }

    public string GetEquipmentJSON()
    {
        Fields equipment = [];
        PutItem(equipment, "weapon", ItemType.Weapon);
        PutItem(equipment, "armor", ItemType.Armor);
        PutItem(equipment, "minion", ItemType.Robot);
        return Json.Serialize(equipment);
    }

    static IEnumerable<int> PointsInTrees() =>
        from tree in (ESTree[])[ESTree.Gunslinger, ESTree.AutoFire, ESTree.Support]
        select Trees.GetTree(tree).ComputeAllocatedPoints();

    static void PutLiveEvent(Fields stats)
    {
        foreach (var key in (ReadOnlySpan<string>)["lte_id", "lte_name", "cup_balance", "lte_status"]) stats[key] = "";
        if (Events.currentEvent is not { status: GameEvent.Status.Active } live) return;
        stats["lte_id"] = live.id;
        stats["lte_name"] = live.GetEventName();
        stats["cup_balance"] = live.GetPlayerScore();
        stats["lte_status"] = new[] { new Fields { ["lte_id"] = live.id, ["lte_name"] = live.GetEventName() } };
    }

    static void PutItem(Fields equipment, string slot, ItemType type)
    {
        if (Inventory.GetCurrentObjectOfType(type) is not { } item) return;
        equipment[slot] = item.ItemId;
        equipment[slot + "_rarity"] = item.isLegendary ? "legendary" : "common";
        (string Key, object? Value)[] buff = item.blessing is { } blessing
            ? [("", blessing.data?.id), ("_rarity", RarityOf(blessing)), ("_scope", ScopeOf(blessing)), ("_value", blessing.Value)]
            : [("", ""), ("_rarity", ""), ("_value", ""), ("_scope", "")];
        foreach (var (key, value) in buff) equipment[$"{slot}_buff{key}"] = value;
        equipment[slot + "_gems"] = item.gems.Index().ToDictionary(socket => $"gem{socket.Index}", socket => NameOf(socket.Item));
    }

    static string NameOf(Gem? gem) => gem == null ? "" : $"{(gem.gemType == GemType.Power ? "red" : "blue")}_{gem.level}";
    static string ScopeOf(Blessing blessing) => blessing.data?.permanent == true ? "global" : "equipped";

    static string RarityOf(Blessing blessing) => blessing.type switch
    {
        BlessingData.Type.Legendary => "legendary",
        BlessingData.Type.Epic => "epic",
        _ => "common",
    };
}
