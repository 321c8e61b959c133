namespace Vorniks;

partial class InventoryManager
{
    /// <summary>The items found in the current level, each listed once, in the order in which they were first found.</summary>
    readonly List<InventoryObject> collectedObjects = new(8);

    public List<InventoryObject> GetCollectedObjects() => collectedObjects;

    public void ResetCollectedObjects() => collectedObjects.Clear();

    /// <returns>False if the id does not exist, or the item is owned and <paramref name="onlyIfLocked"/> is set.</returns>
    public bool collectInventoryObject(string? itemId, bool onlyIfLocked = false)
    {
        if (FindReward(itemId) is not { } item || (onlyIfLocked && item.IsUnlocked)) return false;
        item.Collect();
        if (!collectedObjects.Contains(item)) collectedObjects.Add(item);
        return true;
    }

    /// <returns>False if the item is already legendary, or the id does not exist.</returns>
    public bool collectLegendaryObject(string? itemId)
    {
        if (FindReward(itemId) is not { } item) return false;
        if (!item.IsUnlocked) item.Collect();
        if (item.isLegendary) return false;
        item.isLegendary = true;
        NotificationCenter.PostNotification("legendaryCollected", item);
        return true;
    }

    InventoryObject? FindReward(string? itemId)
    {
        var item = GetInventoryItem(itemId);
        if (item == null) Log.Error($"A reward names the item \"{itemId}\", which does not exist.");
        return item;
    }
}
