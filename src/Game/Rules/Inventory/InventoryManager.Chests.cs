namespace Vorniks;

// Chests that the player has won but not opened yet.
partial class InventoryManager
{
    public ProtectedLong bountyChestNumber = 0, goldChestNumber = 0, mysteryChestNumber = 0, legendaryChestNumber = 0;
    public ProtectedLong arenaGoldChestNumber = 0, arenaSilverChestNumber = 0, arenaBronzeChestNumber = 0;

    /// <summary>By tier, from tier 1 on.</summary>
    public readonly ProtectedLong[] guildChestNumberPerTier = [0, 0, 0, 0, 0];

    public long guildChestNumber
    {
        get
        {
            long sum = 0;
            foreach (long count in guildChestNumberPerTier) sum += count;
            return sum;
        }
    }

    /// <summary>The index, from 0, of the next tier to open: guild chests are opened from the lowest tier up.</summary>
    public int NextGuildChestTier => Math.Max(0, Array.FindIndex(guildChestNumberPerTier, count => count > 0));

    /// <summary>The kinds of chest that are kept until the player opens them on the chest screen, the best first.</summary>
    static ReadOnlySpan<BonusType> SavedChestKinds =>
    [
        BonusType.LegendaryChest, BonusType.MysteryChest, BonusType.ArenaGoldChest, BonusType.ArenaSilverChest,
        BonusType.ArenaBronzeChest, BonusType.BountyChest, BonusType.GuildChest,
    ];

    public long ChestsInStock(BonusType kind) => kind switch
    {
        BonusType.LegendaryChest => legendaryChestNumber,
        BonusType.MysteryChest => mysteryChestNumber,
        BonusType.ArenaGoldChest => arenaGoldChestNumber,
        BonusType.ArenaSilverChest => arenaSilverChestNumber,
        BonusType.ArenaBronzeChest => arenaBronzeChestNumber,
        BonusType.BountyChest => bountyChestNumber,
        BonusType.GuildChest => guildChestNumber,
        _ => 0L,
    };

    /// <summary>Removes one chest of this kind from the stock, if there is one.</summary>
    public void TakeChest(BonusType kind, int guildTier)
    {
        if (ChestsInStock(kind) < 1) return;
        switch (kind)
        {
            case BonusType.LegendaryChest: legendaryChestNumber -= 1; break;
            case BonusType.MysteryChest: mysteryChestNumber -= 1; break;
            case BonusType.ArenaGoldChest: arenaGoldChestNumber -= 1; break;
            case BonusType.ArenaSilverChest: arenaSilverChestNumber -= 1; break;
            case BonusType.ArenaBronzeChest: arenaBronzeChestNumber -= 1; break;
            case BonusType.BountyChest: bountyChestNumber -= 1; break;
            case BonusType.GuildChest when guildChestNumberPerTier[guildTier] > 0: guildChestNumberPerTier[guildTier] -= 1; break;
        }
    }

    /// <summary>Opens the best kind of chest in stock. The chest screen calls it again when that kind is used up.</summary>
    /// <param name="location">Where the player is, for analytics.</param>
    public void OpenAvailableChests(string location)
    {
        foreach (var kind in SavedChestKinds)
        {
            if (ChestsInStock(kind) < 1) continue;
            Scene.OpenChests(kind, (int)ChestsInStock(kind), location, openRemainingChests: true);
            return;
        }
    }
}
