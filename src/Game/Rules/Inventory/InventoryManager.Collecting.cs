namespace Vorniks;

partial class InventoryManager
{
    /// <summary>What the current level has brought, each item once, in the order of the first finds.</summary>
    readonly List<InventoryObject> collectedObjects = new(8);

    public List<InventoryObject> GetCollectedObjects() => collectedObjects;

    public void ResetCollectedObjects() => collectedObjects.Clear();

    /// <returns>False when the player got nothing: he owns the item already, or there is none of that id.</returns>
    public bool collectInventoryObject(string? itemId, bool onlyIfLocked = false)
    {
        if (FindReward(itemId) is not { } item || (onlyIfLocked && item.IsUnlocked)) return false;
        item.Collect();
        if (!collectedObjects.Contains(item)) collectedObjects.Add(item);
        return true;
    }

    /// <returns>False when the item is legendary already, or there is none of that id.</returns>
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
