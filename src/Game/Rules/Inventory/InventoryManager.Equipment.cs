using System.Diagnostics.CodeAnalysis;

namespace Vorniks;

// The items that the hero wears. Normal play and the boss hunt each remember their own items and gems.
partial class InventoryManager
{
    /// <summary>The ids of the items worn in each mode.</summary>
    public readonly Dictionary<ItemType, string?> currentItemNormalMode = [], currentItemChallengeMode = [];

    // Null only for a moment: from a reset or the start until the first items are put on.
    [AllowNull] public Weapon currentWeapon { get; set; }
    [AllowNull] public Armor currentArmor { get; set; }
    [AllowNull] public Robot currentRobot { get; set; }

    /// <summary>
    /// Incremented whenever an item's price or power may have changed. Values that were cached under a lower number are out of date.
    /// </summary>
    public long ItemValuesVersion { get; private set; }

    Dictionary<ItemType, string?> RememberedItems => Hunts.challengeModeOn ? currentItemChallengeMode : currentItemNormalMode;

    public void ForgetItemValues() => ItemValuesVersion++;

    public UpgradableObject? GetCurrentObjectOfType(ItemType type) => type switch
    {
        ItemType.Weapon => currentWeapon,
        ItemType.Armor => currentArmor,
        ItemType.Robot => currentRobot,
        _ => null,
    };

    /// <summary>Sends no notification. Use <see cref="UpgradableObject.Equip"/> when the player equips an item.</summary>
    public void SetCurrentObject(UpgradableObject item)
    {
        switch (item)
        {
            case Weapon weapon: currentWeapon = weapon; break;
            case Armor armor: currentArmor = armor; break;
            case Robot robot: currentRobot = robot; break;
        }
        RememberedItems[item.type] = item.ItemId;
        ForgetItemValues();
    }

    /// <summary>Equips the items remembered for the current mode. If none is remembered for a type, the current item stays.</summary>
    public void UpdateCurrentObjectsAccordingToGameMode(bool reloadEquipment, bool updateGems)
    {
        foreach (var type in EquipmentTypes)
            if (GetInventoryItemOfType(RememberedItems.GetValueOrDefault(type), type) is UpgradableObject item) SetCurrentObject(item);

        if (updateGems)
        {
            // All sockets are emptied first, because the new mode may need a gem on another item.
            foreach (var item in OwnedEquipment) item.UnequipAllGems(postNotification: false, updateBackupGems: false);
            foreach (var item in OwnedEquipment) item.EquipGemsAccordingToGameMode();
        }
        if (!reloadEquipment) return;

        NotificationCenter.PostNotification("challengeModeChanged");
        RecalculateCurrentLife();
        Game.hero?.UpdateCurrentEquipment();
        Game.LoadPet();
    }

    /// <summary>Whether the three worn items share an element; a polychrome item matches any.</summary>
    public bool IsSetEquipped()
    {
        ElementType? shared = null;
        foreach (var type in EquipmentTypes)
        {
            if (GetCurrentObjectOfType(type) is not { } item) return false;
            if (!item.IsPolychrome() && (shared ??= item.itemElement) != item.itemElement) return false;
        }
        return true;
    }

    public UpgradableObject? GetInventoryEquipment(string itemId) => allUpgradableObjectsArray.Find(item => item.ItemId == itemId);

    /// <summary>All items of this type, owned or not; empty for a type that is neither equipment nor artefact.</summary>
    public IReadOnlyList<InventoryObject> GetObjectsOfType(ItemType type) => type == ItemType.Artefact ? artefacts : EquipmentOfType(type);

    /// <summary>All weapons, armours or minions, owned or not; empty for other types.</summary>
    public IReadOnlyList<UpgradableObject> EquipmentOfType(ItemType type) => type switch
    {
        ItemType.Weapon => weapons,
        ItemType.Armor => armors,
        ItemType.Robot => robots,
        _ => [],
    };

    void WatchItemValues()
    {
        foreach (var change in (string[])
        [
            "objectUpgraded", "artefactUpgraded", "skillPointsChanged", "gemsChanged", "objectUnlocked", "newLevelStarted",
            "objectEquipped", "perkUnlocked", "gemFused", "damageBoostChanged", "lifeBoostChanged", "timedBoostChanged",
            "challengeModeChanged", "blessingChanged", "legendaryCollected", "remote_resource_refresh",
        ])
            Observe(change, ForgetItemValues);
    }
}
