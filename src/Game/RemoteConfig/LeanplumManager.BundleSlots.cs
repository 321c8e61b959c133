/*
 * Registers the live variables "Bundle Slot 1" to "Bundle Slot 15" and holds the one method that
 * reads a parameter of any bundle, from the store or automatic. DefineBundleSlots fills the array
 * through Slot, which gives each row the same keys. GetBundleParameter picks one of the two
 * arrays, limits it by the count in Bundle Config and falls back to the caller's default for a
 * slot outside that limit. Both arrays must have been defined before their bundles can be read.
 */
namespace Vorniks;

// Defaults: the slots that the store's bundles come from. All are switched off until the service enables them.
partial class LeanplumManager
{
    /// <summary>
    /// Position decides which slot is read: index 0 holds slot 1, and index 14 holds slot 15.
    /// </summary>
    LiveVariable[] bundleSlots = [];

    /// <param name="bundleSlot">From 0: slot 0 is "Bundle Slot 1".</param>
    public T GetBundleParameter<T>(int bundleSlot, bool isAutoBundle, string paramName, T defaultValue)
    {
        // Each kind of bundle has its own count, so the service can shorten one list without
        // touching the other.
        var (slots, countKey) = isAutoBundle ? (autoBundleSlots, "numberOfAutoBundleSlots") : (bundleSlots, "numberOfBundleSlots");
        // The configured count can only reduce the number of slots. With 19 automatic slots and a
        // count of 20, as in OwnValues, 19 are in use; with a count of 5, only the first five are.
        // Without Min, a count above the length would let the index below run past the array.
        var inUse = Math.Min(slots.Length, GetBundleConfigParameter(countKey, slots.Length));
        // A negative index, or one at or above the count, is answered with the default instead of
        // an exception: with 15 slots in use, 14 reads "Bundle Slot 15" and 15 gives the default.
        // A count of zero or less turns off the whole list in the same way.
        return bundleSlot >= 0 && bundleSlot < inUse ? Read(slots[bundleSlot], paramName, defaultValue) : defaultValue;
    }

    /// <summary>
    /// Keep the rows in the order of their numbers, since the lookup goes by position. The number
    /// of items may differ: slot 9 has four and so gets itemType_1 to itemType_4, while slot 1
    /// stops at itemType_3. The rows with the sku "none" have a price in credits.
    /// </summary>
    void DefineBundleSlots() => bundleSlots =
    [
        Slot(1, "bundle_1", "starter", hours: 5, purchases: 2, multiplier: 20, credits: 10, priority: 10,
            "eventbundle_t1", vipPoints: 600, maxLevel: 0, [("gold_chest", 100), ("legendary_chest", 100), ("auto_tap", 100)]),
        Slot(2, "featuring_2019_05_legendary", "legendary", hours: 48, purchases: 1, multiplier: 2, credits: 0, priority: 2,
            "eventbundle_t20", vipPoints: 3000, maxLevel: 10000,
            [("legendary", "Easter Weapon 2019"), ("legendary", "Easter Armor 2019"), ("legendary", "Easter Minion 2019")]),
        Slot(3, "bundle_3", "deluxe", hours: 3, purchases: 3, multiplier: 1, credits: 1000, priority: 3,
            "none", vipPoints: 0, maxLevel: 0, [("auto_tap", 1), ("special_gem", 1), ("legendary_chest", 1)]),
        Slot(4, "bundle_4", "deluxe", hours: 4, purchases: 4, multiplier: 2, credits: 200, priority: 4,
            "none", vipPoints: 0, maxLevel: 0, [("power_gem", 20), ("legendary_chest", 40), ("auto_tap", 10)]),
        Slot(5, "bundle_5", "starter", hours: 5, purchases: 5, multiplier: 5, credits: 2000, priority: 5,
            "none", vipPoints: 0, maxLevel: 0, [("gold_chest", 30), ("power_gem", 10), ("gold_arena_chest", 5)]),
        Slot(6, "bundle_6", "starter", hours: 2, purchases: 6, multiplier: 2, credits: 2000, priority: 6,
            "none", vipPoints: 0, maxLevel: 0, [("gold_chest", 10), ("power_gem", 5), ("gold_arena_chest", 2)]),
        Slot(7, "bundle_7", "starter", hours: 3, purchases: 7, multiplier: 2, credits: 3000, priority: 7,
            "none", vipPoints: 0, maxLevel: 0, [("gold_chest", 20), ("power_gem", 10), ("gold_arena_chest", 5)]),
        Slot(8, "bundle_8", "deluxe", hours: 1, purchases: 8, multiplier: 7, credits: 4000, priority: 8,
            "none", vipPoints: 0, maxLevel: 0, [("gold_chest", 10), ("power_gem", 20), ("gold_arena_chest", 5)]),
        Slot(9, "bundle_9", "deluxe", hours: 1, purchases: 8, multiplier: 3, credits: 4000, priority: 9,
            "none", vipPoints: 0, maxLevel: 0, [("credits", 5), ("shards", 10), ("energy", 3), ("power_gem", 10)]),
        Slot(10, "valentine_weapon_2019", "legendary", hours: 48, purchases: 1, multiplier: 3, credits: 0, priority: 1,
            "eventbundle_t20", vipPoints: 3000, maxLevel: 0,
            [("legendary", "Extra Weapon 8"), ("mutagen", 1), ("credits", 2700), ("legendary_chest", 8)]),
        Slot(11, "bundle_11", "starter", hours: 2, purchases: 2, multiplier: 11, credits: 1000, priority: 11,
            "none", vipPoints: 100, maxLevel: 0, [("power_gem", 100), ("special_gem", 100), ("auto_tap", 100)]),
        Slot(12, "featuring_2019_05_legendary", "legendary", hours: 48, purchases: 1, multiplier: 3, credits: 0, priority: 12,
            "eventbundle_t20", vipPoints: 3000, maxLevel: 10000,
            [("legendary", "Easter Weapon 2019"), ("legendary", "Easter Armor 2019"), ("legendary", "Easter Minion 2019")]),
        Slot(13, "bundle_13", "starter", hours: 2, purchases: 2, multiplier: 2, credits: 4000, priority: 13,
            "none", vipPoints: 0, maxLevel: 0, [("gold_chest", 5), ("legendary_chest", 5), ("credits", 5)]),
        Slot(14, "bundle_14", "starter", hours: 2, purchases: 2, multiplier: 2, credits: 1000, priority: 14,
            "none", vipPoints: 0, maxLevel: 0, [("power_gem", 100), ("special_gem", 100), ("auto_tap", 100)]),
        Slot(15, "bundle_15", "starter", hours: 2, purchases: 2, multiplier: 2, credits: 1000, priority: 15,
            "none", vipPoints: 0, maxLevel: 0, [("power_gem", 10), ("special_gem", 10), ("credits", 10)]),
    ];

    /// <summary>
    /// The limits on stage, minimum level and tier are 0 in each slot, and only maxLevel comes from
    /// the row. A quantity is an object because it may be a number or, for a legendary item, a
    /// text: slot 10 stores itemQuantity_1 "Extra Weapon 8" beside itemQuantity_2 1.
    /// </summary>
    static LiveVariable Slot(int number, string id, string localePrefix, int hours, int purchases, int multiplier, int credits,
        int priority, string sku, int vipPoints, int maxLevel, (string, object)[] items) => Define($"Bundle Slot {number}",
    [
        ("bundleId", id), ("durationHours", hours), ("isEnabled", false), .. ItemEntries(items), ("localePrefix", localePrefix),
        ("maxLevel", maxLevel), ("maxPurchases", purchases), ("maxStage", 0), ("minLevel", 0), ("minStage", 0), ("minTierUnlocked", 0),
        ("multiplier", multiplier), ("priceCredits", credits), ("priority", priority), ("sku", sku), ("vipPoints", vipPoints),
    ]);

    /// <summary>For a legendary item, the quantity is the item's id.</summary>
    static (string, object)[] ItemEntries((string Type, object Quantity)[] items) =>
    [
        .. Numbered("itemQuantity_", 1, [.. items.Select(item => item.Quantity)]),
        .. Numbered("itemType_", 1, [.. items.Select(item => item.Type)]),
    ];
}
