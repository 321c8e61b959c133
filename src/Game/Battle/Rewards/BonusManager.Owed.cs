namespace Vorniks;

// Rewards that already belong to the player, but are still being shown: the content of an open chest, and the alien's gift after its video.
partial class BonusManager
{
    /// <summary>
    /// Chests and gifts that have not been handed over yet. They are saved, so that the next start of the game can hand them over. A gift
    /// is stored as a chest without a kind.
    /// </summary>
    public readonly List<Chest> owed = [];

    public void Owe(BonusObject gift)
    {
        if (!owed.Exists(chest => chest.chestItems.Contains(gift))) owed.Add(new() { chestItems = { gift } });
    }

    /// <summary>Called after the game has started. A window lists the rewards, because the player has not seen all of them yet.</summary>
    public void HandOverOwed()
    {
        if (owed.Count == 0) return;
        var names = CommonUtils.ListRewards(owed.SelectMany(chest => chest.chestItems).Where(reward => !reward.isCollected));
        while (owed.Count > 0) HandOver(owed[0]);
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("OWED_TITLE"), Locale.GetString("OWED_TEXT", names), infoOnly: true, isNews: true);
    }

    /// <summary>Grants the chest's rewards and takes it out of the stock. If this fails halfway, the next call grants the rest.</summary>
    public void HandOver(Chest chest)
    {
        foreach (var reward in chest.chestItems.Where(reward => !reward.isCollected))
            Collect(reward, onlyIfLocked: false, cleanupObject: true);
        Inventory.TakeChest(chest.kind, chest.guildTier);
        owed.Remove(chest);
    }
}
