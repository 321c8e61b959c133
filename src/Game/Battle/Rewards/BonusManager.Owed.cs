namespace Vorniks;

// What is the player's already and is only being shown to him: a chest that is rolled, and the alien's gift after its video.
partial class BonusManager
{
    /// <summary>Saved with the game, so that the next start hands over what this one could not. A gift is a chest without a kind.</summary>
    public readonly List<Chest> owed = [];

    /// <summary>After a start. The player is told, because he has not seen all of it.</summary>
    public void HandOverOwed()
    {
        if (owed.Count == 0) return;
        List<string> names = [];
        foreach (var chest in owed)
        {
            Inventory.TakeChest(chest.kind, chest.guildTier);
            foreach (var reward in chest.chestItems.Where(reward => !reward.isCollected))
            {
                names.Add(CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true));
                Collect(reward, onlyIfLocked: false, cleanupObject: true);
            }
        }
        owed.Clear();
        GameplayScene.Instance.confirmationWindow.ShowWithTitle(
            Locale.GetString("OWED_TITLE"), Locale.GetString("OWED_TEXT", string.Join(", ", names)), infoOnly: true);
    }
}
