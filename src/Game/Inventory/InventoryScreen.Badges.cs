namespace Vorniks;

// What waits behind each tab. Announcements only raise a flag; the counting is done once in the next frame.
partial class InventoryScreen
{
    public bool updateTabNotificationsPending = true;

    /// <summary>By <see cref="ItemType"/>: what has happened since that tab was last opened.</summary>
    readonly int[] newObjects = new int[4];
    readonly bool[] newUpgrades = new bool[4];

    /// <summary>Those of the <see cref="newObjects"/> that are new pieces, and not levels for old ones.</summary>
    readonly List<InventoryObject> newItems = [];

    /// <summary>In the order of the tabs.</summary>
    TabBadge[] badges = [];

    /// <summary>Chests come from everywhere, and nobody announces them.</summary>
    Watched<int> shownInStore;

    void InitNotifications()
    {
        Observe("skillUnlocked", SkillUnlockedHandler);
        Observe("objectUpgraded", ObjectChangedHandler);
        Observe("objectEquipped", ObjectChangedHandler);
        Observe("artefactUpgraded", ObjectChangedHandler);
        Observe("objectUnlocked", ObjectChangedHandler);
        Observe("blessingChanged", ObjectChangedHandler);
        Observe("objectUnlocked", CheckNewObjectNotification);
        Observe("duplicateCollected", CheckNewObjectNotification);
        Observe("newUpgradesAvailable", NewUpgradesAvailableHandler);
        Observe("skillPointsChanged", TabNotificationsChanged);
        Observe("shopItemsChanged", TabNotificationsChanged);
        Observe("challengeModeChanged", TabNotificationsChanged);
        Observe("evolved", TabNotificationsChanged);
        Observe("gemFused", GemFused);
    }

    void SkillUnlockedHandler(Notification note)
    {
        updateTabNotificationsPending = true;
        if (Simulation.IsOn || note.sender is not SkillTreeEntry { WasUnlockedBefore: false } entry) return;
        skillUnlockWindow ??= Scene.LoadUITemplate<SkillUnlockWindow>(active: false, modal: false);
        skillUnlockWindow.ShowForSkillEntry(entry);
    }

    void ObjectChangedHandler() => updateTabNotificationsPending = rearrangeItemsPending = true;

    void TabNotificationsChanged() => updateTabNotificationsPending = true;

    void CheckNewObjectNotification(Notification note)
    {
        if (note.sender is InventoryObject { type: >= ItemType.Weapon and <= ItemType.Artefact } item)
        {
            newObjects[(int)item.type]++;
            if (note.name == "objectUnlocked") newItems.Add(item);
        }
        updateTabNotificationsPending = true;
    }

    void NewUpgradesAvailableHandler(Notification note)
    {
        if (note.data == null) return;
        foreach (var (type, number) in note.data)
            if (!Shows((InventoryView)(int)type)) newUpgrades[(int)type] = number is not 0;
        updateTabNotificationsPending = true;
    }

    void UpdateTabNotifications()
    {
        var isHunting = Hunts.challengeModeOn;
        for (var tab = 0; tab < newObjects.Length; tab++)
        {
            // No gear rises in a hunt.
            badges[tab].Count = isHunting ? 0 : Inventory.GetNumberOfPossibleUpgradesOfType((ItemType)tab) + newObjects[tab];
            badges[tab].ShowNews(items: HasNewItem((ItemType)tab), levels: newUpgrades[tab] || newObjects[tab] > 0);
        }
        badges[Array.IndexOf(tabs, skillsButton)].Count = Math.Max(0, Inventory.skillPoints);
        badges[Array.IndexOf(tabs, storeButton)].Count = WaitingInStore();
        updateTabNotificationsPending = false;
    }

    bool HasNewItem(ItemType type)
    {
        foreach (var item in newItems)
            if (item.type == type) return true;
        return false;
    }

    static int WaitingInStore() =>
        (StoreChests.IsTutorialChestDue ? 1 : 0)
        + (Bonuses.freeChestAvailable ? 1 : 0) + (Store.FreeCreditsAvailable ? 1 : 0)
        + (int)Inventory.bountyChestNumber + (int)Inventory.mysteryChestNumber + (int)Inventory.legendaryChestNumber
        + (int)Inventory.arenaGoldChestNumber + (int)Inventory.arenaSilverChestNumber + (int)Inventory.arenaBronzeChestNumber;
}
