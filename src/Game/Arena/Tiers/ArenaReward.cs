using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// The reward for a range of ranks. All amounts are calculated when they are read, from the current live values and the player's bonuses.
/// </summary>
public sealed class ArenaReward(CSVData row)
{
    public readonly int rewardTier = row.IntValue("rewardsTier");

    /// <summary>The worst rank that still earns this reward.</summary>
    public readonly int maxRank = row.IntValue("level");

    public readonly BonusType chestType = row.Cell("chestType") switch
    {
        "gold_chest" => BonusType.ArenaGoldChest,
        "silver_chest" => BonusType.ArenaSilverChest,
        "bronze_chest" => BonusType.ArenaBronzeChest,
        _ => BonusType.Invalid,
    };

    readonly int tableCredits = row.IntValue("credits"), tableShards = row.IntValue("shards"), tableChests = row.IntValue("chestNumber");
    readonly ProtectedInt tableCups = row.IntValue("arenaPoints");

    public int credits => Remote.GetCreditsRewardForArenaTier(rewardTier, tableCredits);

    public int chestNumber => Remote.GetChestCountForArenaTier(rewardTier, tableChests);

    public int shards => (int)(Remote.GetShardsRewardForArenaTier(rewardTier, tableShards) * (100 + NodeValue("Shard hunter")) / 100);

    /// <summary>How many cups the player gets.</summary>
    public int arenaPoints =>
        Remote.GetCupsCountForArenaTier(rewardTier, tableCups) + (int)(ArtefactValue("arena_cups_artefact") * tableCups.Get() / 100);

}
