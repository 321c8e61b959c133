/*
 * Registers the live variables "Auto Bundle Slot 1" to "Auto Bundle Slot 19" and keeps them in an
 * array, from which GetBundleParameter reads when it is asked for an automatic bundle.
 * DefineAutoBundleSlots has to run before such a read can find anything. AutoSlot turns each row
 * of the table into one set of keys, and ItemEntries, which the store's slots use too, spreads the
 * row's items over numbered keys. The rows are written with isEnabled false, so adding one does
 * not by itself switch a bundle on.
 */
namespace Vorniks;

// Defaults: bundles that are offered automatically, to players within a range of levels, stages and VIP points.
partial class LeanplumManager
{
    /// <summary>
    /// Index 0 holds slot 1. GetBundleParameter never goes beyond the length of this array, so
    /// while it is still empty each request gets the caller's default.
    /// </summary>
    LiveVariable[] autoBundleSlots = [];

    /// <summary>
    /// A slot is found by its position here, not by its number, so the rows must stay in the order
    /// of their numbers, without gaps. Within groups 2 to 5 the rows share levels and stages and
    /// differ in VIP points, where each range starts one above the end of the last: group 4 runs
    /// 0..499, 500..1999, 2000..3499, 3500..4999 and 5000..99999. Keep this when changing a limit,
    /// or a player could match two rows of a group or none. A new last row also needs a higher
    /// numberOfAutoBundleSlots in Bundle Config, or it is not reached.
    /// </summary>
    void DefineAutoBundleSlots() => autoBundleSlots =
    [
        AutoSlot(1, "starter", group: 1, "starter", hours: 12, levels: 26..100, stages: 1..2, vip: 0..99999,
            multiplier: 4, "eventbundle_t5", vipPoints: 500, [("legendary_chest", 1), ("gold_chest", 5), ("credits", 1500)]),
        AutoSlot(2, "group2_2_np", group: 2, "deluxe", hours: 24, levels: 100..200, stages: 2..3, vip: 0..499,
            multiplier: 5, "eventbundle_t2", vipPoints: 500, [("gold_chest", 3), ("power_gem", 12), ("credits", 500)]),
        AutoSlot(3, "group2_10", group: 2, "legendary", hours: 24, levels: 100..200, stages: 2..3, vip: 500..99999,
            multiplier: 3, "eventbundle_t10", vipPoints: 1500, [("legendary_chest", 2), ("energy", 800), ("credits", 2500)]),
        AutoSlot(4, "group3_1_np", group: 3, "exclusive", hours: 24, levels: 200..300, stages: 3..4, vip: 0..499,
            multiplier: 8, "eventbundle_t1", vipPoints: 500, [("mystery_chest", 1), ("power_gem", 12), ("credits", 500)]),
        AutoSlot(5, "group3_5", group: 3, "exclusive", hours: 24, levels: 200..300, stages: 3..4, vip: 500..999,
            multiplier: 3, "eventbundle_t5", vipPoints: 500, [("mystery_chest", 3), ("power_gem", 30), ("credits", 1000)]),
        AutoSlot(6, "group3_10", group: 3, "exclusive", hours: 24, levels: 200..300, stages: 3..4, vip: 1000..1999,
            multiplier: 3, "eventbundle_t10", vipPoints: 1500, [("legendary_chest", 2), ("energy", 1500), ("credits", 2000)]),
        AutoSlot(7, "group3_20", group: 3, "exclusive", hours: 24, levels: 200..300, stages: 3..4, vip: 2000..99999,
            multiplier: 3, "eventbundle_t20", vipPoints: 3000, [("legendary_chest", 2), ("mutagen", 1), ("credits", 4000)]),
        AutoSlot(8, "group4_1_np", group: 4, "exclusive", hours: 24, levels: 300..350, stages: 4..5, vip: 0..499,
            multiplier: 11, "eventbundle_t1", vipPoints: 500, [("legendary_chest", 1), ("auto_tap", 1440), ("credits", 500)]),
        AutoSlot(9, "group4_5", group: 4, "deluxe", hours: 24, levels: 300..350, stages: 4..5, vip: 500..1999,
            multiplier: 4, "eventbundle_t5", vipPoints: 500, [("mystery_chest", 4), ("special_gem", 40), ("credits", 1000)]),
        AutoSlot(10, "group4_10", group: 4, "deluxe", hours: 24, levels: 300..350, stages: 4..5, vip: 2000..3499,
            multiplier: 3, "eventbundle_t10", vipPoints: 1500, [("legendary_chest", 2), ("shards", 800), ("credits", 2000)]),
        AutoSlot(11, "group4_20", group: 4, "deluxe", hours: 24, levels: 300..350, stages: 4..5, vip: 3500..4999,
            multiplier: 3, "eventbundle_t20", vipPoints: 3000, [("legendary_chest", 10), ("shards", 800), ("credits", 3000)]),
        AutoSlot(12, "group4_50", group: 4, "deluxe", hours: 24, levels: 300..350, stages: 4..5, vip: 5000..99999,
            multiplier: 3, "eventbundle_t50", vipPoints: 8000, [("legendary_chest", 15), ("shards", 2000), ("credits", 10000)]),
        AutoSlot(13, "group5_1_np", group: 5, "deluxe", hours: 24, levels: 350..400, stages: 5..6, vip: 0..499,
            multiplier: 17, "eventbundle_t1", vipPoints: 500, [("legendary_chest", 2), ("gold_chest", 3), ("credits", 1000)]),
        AutoSlot(14, "group5_5", group: 5, "deluxe", hours: 24, levels: 350..400, stages: 5..6, vip: 500..1999,
            multiplier: 4, "eventbundle_t5", vipPoints: 500, [("mystery_chest", 3), ("power_gem", 50), ("credits", 750)]),
        AutoSlot(15, "group5_10", group: 5, "deluxe", hours: 24, levels: 350..400, stages: 5..6, vip: 2000..4999,
            multiplier: 3, "eventbundle_t10", vipPoints: 1500, [("mystery_chest", 3), ("power_gem", 100), ("credits", 1500)]),
        AutoSlot(16, "group5_20", group: 5, "deluxe", hours: 24, levels: 350..400, stages: 5..6, vip: 5000..7999,
            multiplier: 4, "eventbundle_t20", vipPoints: 3000, [("mutagen", 2), ("power_gem", 30), ("credits", 3000)]),
        AutoSlot(17, "group5_50", group: 5, "deluxe", hours: 24, levels: 350..400, stages: 5..6, vip: 8000..12999,
            multiplier: 4, "eventbundle_t50", vipPoints: 8000, [("mutagen", 2), ("power_gem", 300), ("credits", 9000)]),
        AutoSlot(18, "group5_100", group: 5, "deluxe", hours: 48, levels: 350..400, stages: 5..6, vip: 13000..99999,
            multiplier: 3, "eventbundle_t60", vipPoints: 20000, [("mutagen", 3), ("power_gem", 500), ("credits", 17500)]),
        AutoSlot(19, "instant_upsell", group: 6, "powerup", hours: 2, levels: 26..100, stages: 1..2, vip: 500..9999,
            multiplier: 3, "eventbundle_t10", vipPoints: 1500, [("gold_chest", 5), ("power_gem", 30), ("credits", 2200)]),
    ];

    /// <summary>
    /// The ranges serve only as pairs of numbers: both ends are stored as written, so levels:
    /// 26..100 becomes minLevel 26 and maxLevel 100, not 99. Write both ends, since an open one
    /// such as 26.. has the end ^0, whose Value is 0, and would store maxLevel 0. The items become
    /// numbered keys: the first item of slot 1 is stored as itemType_1 "legendary_chest" and
    /// itemQuantity_1 1. maxPurchases and priority are 1 for each automatic bundle; the other
    /// values come from the row.
    /// </summary>
    static LiveVariable AutoSlot(int number, string id, int group, string localePrefix, int hours, Range levels, Range stages, Range vip,
        int multiplier, string sku, int vipPoints, (string, object)[] items) => Define($"Auto Bundle Slot {number}",
    [
        ("bundleGroup", group), ("bundleId", id), ("durationHours", hours), ("isEnabled", false), .. ItemEntries(items),
        ("localePrefix", localePrefix),
        ("maxLevel", levels.End.Value), ("maxPurchases", 1), ("maxStage", stages.End.Value), ("maxVipPoints", vip.End.Value),
        ("minLevel", levels.Start.Value), ("minStage", stages.Start.Value), ("minVipPoints", vip.Start.Value),
        ("multiplier", multiplier), ("priority", 1), ("sku", sku), ("vipPoints", vipPoints),
    ]);
}
