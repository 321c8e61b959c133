namespace Vorniks;

partial class GameplayScene
{
    /// <summary>Opens chests of the stock in front of all other windows. Does nothing for a reward that has no chest screen.</summary>
    /// <param name="location">Where the player is, for analytics.</param>
    public void OpenChests(BonusType type, int count, string location, bool openRemainingChests = false)
    {
        if (count <= 0 || ChestScreenFor(type) is not { } screen) return;
        screen.chestsToOpen = count;
        screen.OpenChest(type, location, openRemainingChests);
    }

    /// <summary>Opens all that wait, the free one first.</summary>
    public void OnChestsButton()
    {
        SoundManager.Instance.PlayInterfaceTapSound();
        if (BonusManager.Instance.freeChestAvailable)
            openFreeChestScreen.OpenChest(BonusType.FreeChest, "store", openRemainingChests: true);
        else InventoryManager.Instance.OpenAvailableChests("saved_chests");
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

    // The store is where chests wait. While it is locked, they wait at the edge of the battle.
    void UpdateChestsButton()
    {
        var waiting = InventoryManager.Instance.SavedChests + (BonusManager.Instance.freeChestAvailable ? 1 : 0);
        var wasShown = chestsButton.Active;
        chestsButton.Active = waiting > 0 && IsInOwnRun && inventoryScreen.storeScreen.IsLocked;
        chestsButton.SetNotifications((int)waiting);
        if (!wasShown) chestsButton.PopIn();
    }
}
