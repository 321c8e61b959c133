namespace Vorniks;

// The four item lists. Each builds its rows when it is first shown.
partial class InventoryScreen
{
    bool rearrangeItemsPending;

    /// <summary>The item lists by <see cref="ItemType"/>.</summary>
    InventoryScrollView[] Lists => field ??= [weaponScrollView, armorScrollView, robotScrollView, artefactsScrollView];

    InventoryScrollView? CurrentList => currentViewType <= InventoryView.Artefact ? Lists[(int)currentViewType] : null;

    /// <summary>Call once the scene has set the panels.</summary>
    public void Initialize()
    {
        for (var i = 0; i < Lists.Length; i++) Lists[i].Type = (ItemType)i;
        foreach (var type in InventoryManager.EquipmentTypes) TakeFreeLevels(type);
    }

    /// <summary>The row of an item; null if the item's list has never been shown.</summary>
    public InventoryEntryEquipment? GetInventoryEntryForObject(UpgradableObject obj)
    {
        foreach (var entry in Lists[(int)obj.type].GetInventoryEntries())
        {
            if (entry.Item != obj) continue;
            entry.Fill();
            return (InventoryEntryEquipment)entry;
        }
        return null;
    }

    /// <summary>Limits the lists to the items that are allowed in the boss hunt.</summary>
    public void UpdateChallengeUI()
    {
        if ((Hunts.currentChallenge ?? Hunts.activeChallenge) is not { } challenge) return;
        foreach (var type in InventoryManager.EquipmentTypes) Lists[(int)type].RestrictToItemList(challenge.GetChallengeItems(type));
    }

    public void OnCycleSortingMode()
    {
        if (!IsEquipmentView) return;
        Sound.PlayInterfaceTapSound();
        CurrentList!.CycleSorting();
        ShowSortMode();
    }

    static void TakeFreeLevels(ItemType type)
    {
        foreach (var item in Inventory.EquipmentOfType(type)) item.TakeFreeLevels();
    }

    void OnListShown(InventoryScrollView list)
    {
        if (IsEquipmentView) TakeFreeLevels(list.Type);
        list.Show();
        foreach (var entry in list.GetInventoryEntries()) entry.IsNew = newItems.Contains(entry.Item);
        newItems.RemoveAll(item => item.type == list.Type);
        var tab = (int)list.Type;
        newUpgrades[tab] = false;
        newObjects[tab] = 0;
        updateTabNotificationsPending = true;
    }

    void RearrangeItems()
    {
        CurrentList?.CheckItemPositioningForItems();
        rearrangeItemsPending = false;
    }

    void ShowSortMode()
    {
        var sorter = CurrentList!.sorter;
        sortingButton.Label.Compose(sorter.GetSorterLabel);
        (sortingButton.Label.Active, sortingButton.Icon) = (true, sorter.GetSprite());
    }
}
