/*
 * Sets up example scenes of the item details window, one for each method marked as a sample. Open
 * creates a player, prepares an item and shows the window; Settled then plays a second of the
 * game, so that a sample acts on a window that has finished opening. Samples that take the
 * headless game use it to tap something or to play on.
 */
namespace Vorniks;

partial class ObjectDetails
{
    [Sample("Item details: what an element is for", 12)]
    [Sample("Item details: an element in the arena", 120)]
    static void ElementExplained(Headless game, int level)
    {
        Settled(Open("Dark Weapon 1", level: 3, gold: 0, playerLevel: level));
        // Describe writes element names in capitals, so this is the text on the chip.
        game.Tap("DARK");
    }

    [Sample("Item details: first weapon")]
    static void FirstWeapon() => Open("Fire Weapon 1", level: 4, gold: 5_000);

    [Sample("Item details: perk unlocked")]
    static void PerkUnlocked() => Settled(Open("Fire Weapon 1", level: 5, gold: 1e6)).OnUpgradeButton();

    /// <summary>
    /// Index 2 is the third row. OnTouch does nothing if the item has fewer than three perks.
    /// </summary>
    [Sample("Item details: perk explained")]
    static void PerkExplained() => Settled(Open(Last(ItemType.Robot, tier: 2), level: 7, gold: 0)).perkDetails[2].OnTouch();

    [Sample("Item details: what gold is for")]
    static void GoldExplained(Headless game)
    {
        Settled(Open("Fire Weapon 1", level: 4, gold: 5_000));
        game.Tap(Scene.objectDetailsWindow.purse);
    }

    [Sample("Item details: top level, with its story")]
    static void TopLevel() => Settled(Open(Last(ItemType.Armor, tier: 3), level: 0, gold: 0)).OnItemTap();

    [Sample("Item details: legendary, huge numbers")]
    static void Legendary() => Open(Last(ItemType.Weapon, tier: 5), level: 400, gold: 9.99e200).OnLegendaryButton();

    [Sample("Item details: gold is short")]
    static void GoldIsShort() => Settled(Open("Fire Weapon 1", level: 4, gold: 1)).OnUpgradeButton();

    [Sample("Item details: what a level has opened")]
    static void TierOpens(Headless game)
    {
        var screen = Open("Water Weapon 1", level: 8, gold: 1e9);
        Inventory.GetInventoryEquipment("Fire Weapon 2")!.Collect();
        Settled(screen).OnUpgradeButton();
        // Settling again lets the level-up play out before the window closes.
        Settled(screen).OnTap();
        game.Play(seconds: .5);
    }

    [Sample("Item details: tier locked")]
    static void TierLocked() => Open("Fire Weapon 4", level: 20, gold: 0);

    [Sample("Item details: in the arena")]
    static void InArena()
    {
        var screen = Open("Fire Weapon 1", level: 7, gold: 0);
        Inventory.skillPointsAssigned[(int)SkillType.Attack] = 30;
        Game.currentGameMode = GameMode.Tournament;
        // OnFrame redraws only when a figure changes, and the game mode is not one of them.
        // Showing the window again redraws it unconditionally.
        screen.Show(showUpgradeButton: true);
    }

    /// <summary>
    /// Last throws if no item has this type and tier.
    /// </summary>
    static Func<UpgradableObject> Last(ItemType type, int tier) =>
        () => Inventory.allUpgradableObjectsArray.Last(item => item.type == type && item.tier == tier);

    static ObjectDetails Open(string id, int level, double gold, int playerLevel = 12) =>
        Open(() => (UpgradableObject)Inventory.GetInventoryItem(id)!, level, gold, playerLevel);

    /// <param name="level">0 means the item's highest level.</param>
    static ObjectDetails Open(Func<UpgradableObject> choose, int level, double gold, int playerLevel = 12)
    {
        // The player comes first and the item is looked up afterwards, which is why callers pass a
        // function instead of an item.
        A.Player(gold, credits: 500, level: playerLevel).Plays();
        var item = choose();
        (item.isUnlocked, item.currentLevel) = (true, level == 0 ? item.maxLevel : level);
        InventoryScreen.Instance.OnShowWeapons();
        // The item's level must be set by now, because the rows read it here, and Show returns at
        // once without a target.
        Scene.objectDetailsWindow.SetTargetObject(item);
        Scene.objectDetailsWindow.Show(showUpgradeButton: true);
        return Scene.objectDetailsWindow;
    }

    static ObjectDetails Settled(ObjectDetails screen)
    {
        // The last row starts at .34 s and its clip takes up to .3 s, so the opening is over after
        // about .64 s.
        Sample.Game.Play(seconds: 1);
        return screen;
    }
}
