namespace Vorniks;

/// <summary>Everything the player owns. Empty until <see cref="Load"/>; the saved game then writes into the catalogue.</summary>
public sealed partial class InventoryManager : Manager<InventoryManager>
{
    public InventoryScrollViewSorter.SortMode weaponSort, armorSort, robotSort;

    /// <summary>Shots left under the boss hunt's rule "limited_ammo".</summary>
    public int currentAmmo;

    /// <summary>How often each badge was won in live events.</summary>
    public Dictionary<EventBadge, int> medals = [];

    public InventoryManager() => InitNotifications();

    public static ReadOnlySpan<ItemType> EquipmentTypes => [ItemType.Weapon, ItemType.Armor, ItemType.Robot];

    /// <summary>One frame of a running level.</summary>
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
        // First, so that the observers after it read fresh values.
        WatchItemValues();
        Observe("objectUpgraded", CheckTierUnlock);
        Observe("perkUnlocked", RecalculateCurrentLife);
        Observe("gemsChanged", RecalculateEquippedGemsNumber);
    }
}
