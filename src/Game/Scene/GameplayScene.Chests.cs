namespace Vorniks;

partial class GameplayScene
{
    /// <summary>Opens chests from the player's stock in front of all other windows. Does nothing if the type has no chest screen.</summary>
    /// <param name="location">Where the player is, for analytics.</param>
    public void OpenChests(BonusType type, int count, string location, bool openRemainingChests = false)
    {
        if (count <= 0 || ChestScreenFor(type) is not { } screen) return;
        screen.chestsToOpen = count;
        screen.OpenChest(type, location, openRemainingChests);
    }

    public OpenChestScreen? ChestScreenFor(BonusType type) => type switch
    {
        BonusType.BountyChest or BonusType.GuildChest => openBountyChestScreen,
        BonusType.FreeChest => openFreeChestScreen,
        BonusType.MysteryChest => openMysteryChestScreen,
        BonusType.LegendaryChest => openLegendaryChestScreen,
        BonusType.ArenaBronzeChest => openArenaBronzeChestScreen,
        BonusType.ArenaSilverChest => openArenaSilverChestScreen,
        BonusType.ArenaGoldChest => openArenaGoldChestScreen,
        _ => null,
    };
}
