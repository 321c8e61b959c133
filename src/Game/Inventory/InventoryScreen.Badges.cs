namespace Vorniks;

// The badges on the tabs, which show what is waiting there. Notifications only set a flag; the badges are updated once, in the next frame.
partial class InventoryScreen
{
    public bool updateTabNotificationsPending = true;

    /// <summary>How many new items and levels have come in since each tab was last opened, by <see cref="ItemType"/>.</summary>
    readonly int[] newObjects = new int[4];
    readonly bool[] newUpgrades = new bool[4];

    /// <summary>The <see cref="newObjects"/> that are new items, not levels for items that the player already had.</summary>
    readonly List<InventoryObject> newItems = [];

    /// <summary>In the order of the tabs.</summary>
    TabBadge[] badges = [];

    /// <summary>Checked in every frame: chests come from many places, and no notification announces them.</summary>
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
            // Items cannot be levelled up during a hunt.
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
