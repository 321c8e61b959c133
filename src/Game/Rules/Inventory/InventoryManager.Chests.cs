namespace Vorniks;

// The chests that were won and not opened yet.
partial class InventoryManager
{
    public ProtectedLong bountyChestNumber = 0, goldChestNumber = 0, mysteryChestNumber = 0, legendaryChestNumber = 0;
    public ProtectedLong arenaGoldChestNumber = 0, arenaSilverChestNumber = 0, arenaBronzeChestNumber = 0;

    /// <summary>From tier 1.</summary>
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

    /// <summary>Opens the best kind of chest in stock. The chest screen calls it again when that kind is used up.</summary>
    /// <param name="location">Where the player is, for analytics.</param>
    public void OpenAvailableChests(string location)
    {
        var scene = GameplayScene.Instance;
        ReadOnlySpan<(long Count, BonusType Kind, OpenChestScreen? Screen)> stock =
        [
            (legendaryChestNumber, BonusType.LegendaryChest, scene.openLegendaryChestScreen),
            (mysteryChestNumber, BonusType.MysteryChest, scene.openMysteryChestScreen),
            (arenaGoldChestNumber, BonusType.ArenaGoldChest, scene.openArenaGoldChestScreen),
            (arenaSilverChestNumber, BonusType.ArenaSilverChest, scene.openArenaSilverChestScreen),
            (arenaBronzeChestNumber, BonusType.ArenaBronzeChest, scene.openArenaBronzeChestScreen),
            (bountyChestNumber, BonusType.BountyChest, scene.openBountyChestScreen),
            (guildChestNumber, BonusType.GuildChest, scene.openBountyChestScreen),
        ];
        foreach (var (count, kind, screen) in stock)
        {
            if (count <= 0) continue;
            screen?.chestsToOpen = (int)count;
            screen?.OpenChest(kind, location, openRemainingChests: true);
            return;
        }
    }
}
