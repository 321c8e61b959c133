namespace Vorniks;

// What is the player's already and is only being shown to him: a chest that is rolled, and the alien's gift after its video.
partial class BonusManager
{
    /// <summary>Saved with the game, so that the next start hands over what this one could not. A gift is a chest without a kind.</summary>
    public readonly List<Chest> owed = [];

    public void Owe(BonusObject gift)
    {
        if (!owed.Exists(chest => chest.chestItems.Contains(gift))) owed.Add(new() { chestItems = { gift } });
    }

    /// <summary>After a start. The player is told, because he has not seen all of it.</summary>
    public void HandOverOwed()
    {
        if (owed.Count == 0) return;
        var names = CommonUtils.ListRewards(owed.SelectMany(chest => chest.chestItems).Where(reward => !reward.isCollected));
        while (owed.Count > 0) HandOver(owed[0]);
        Scene.confirmationWindow.ShowWithTitle(
            Locale.GetString("OWED_TITLE"), Locale.GetString("OWED_TEXT", names), infoOnly: true, isNews: true);
    }

    /// <summary>Takes the chest out of the stock. After a failure half-way, the next call grants only the rest.</summary>
    public void HandOver(Chest chest)
    {
        foreach (var reward in chest.chestItems.Where(reward => !reward.isCollected))
            Collect(reward, onlyIfLocked: false, cleanupObject: true);
        Inventory.TakeChest(chest.kind, chest.guildTier);
        owed.Remove(chest);
    }
}
