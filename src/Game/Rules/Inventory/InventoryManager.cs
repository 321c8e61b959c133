namespace Vorniks;

/// <summary>Everything that the player owns. <see cref="Load"/> fills the catalogue, and then the saved game is loaded into it.</summary>
public sealed partial class InventoryManager : Manager<InventoryManager>
{
    public InventoryScrollViewSorter.SortMode weaponSort, armorSort, robotSort;

    /// <summary>Shots left under the boss hunt's rule "limited_ammo".</summary>
    public int currentAmmo;

    /// <summary>How often each badge was won in live events.</summary>
    public Dictionary<EventBadge, int> medals = [];

    public InventoryManager() => InitNotifications();

    public static ReadOnlySpan<ItemType> EquipmentTypes => [ItemType.Weapon, ItemType.Armor, ItemType.Robot];

    /// <summary>Called every frame while a level runs.</summary>
    public void Update(float delta)
    {
        if (Cheats.Instance.testRun || !Game.IsAnnouncingLevel)
        {
            foreach (var ability in abilities) ability.Update(delta);
            Game.UpdateReturnPush(delta);
        }
        Regenerate(delta);
    }

    void InitNotifications()
    {
        // This comes first, so that the observers registered after it read fresh values.
        WatchItemValues();
        Observe("objectUpgraded", CheckTierUnlock);
        Observe("perkUnlocked", RecalculateCurrentLife);
        Observe("gemsChanged", RecalculateEquippedGemsNumber);
    }
}
