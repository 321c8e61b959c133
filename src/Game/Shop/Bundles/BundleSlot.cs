/*
 * Turns the live values of one slot into a Bundle, or into null if they cannot be sold. Read first
 * looks for an id, then ReadFields copies the values without judging them, and FaultOf returns the
 * first fault or null. Rewards are read by place: 1 to 3 are the items and 4 is the fallback.
 * Every value passes through Value, which adds slot and isAuto to the key.
 */
using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>Reads one bundle from the live values. These are written by hand, so everything is checked before it is sold.</summary>
/// <param name="slot">From 0.</param>
sealed class BundleSlot(int slot, bool isAuto)
{
    /// <summary>
    /// Places count from 1 in the keys, so this one follows the three items: itemType_4 and
    /// itemQuantity_4.
    /// </summary>
    const int FallbackPlace = 4;

    /// <summary>The largest amount of any reward except gold, because chests and charges are granted one by one.</summary>
    const double LargestAmount = 1_000_000;

    /// <summary>Returns null, and writes to the log, if the slot is empty or faulty.</summary>
    public Bundle? Read()
    {
        // A slot without an id is logged as information only, whereas a faulty bundle is logged as
        // an error.
        if (Text("bundleId") is not { Length: > 0 } id)
        {
            Log.Info($"Bundle slot id invalid for slot {slot}");
            return null;
        }

        var bundle = ReadFields(id);
        if (FaultOf(bundle) is not { } fault) return bundle;
        Log.Error($"{fault} (\"{id}\" is left out)");
        return null;
    }

    /// <summary>
    /// The type of each fallback value decides the type that is read: 0f reads a float, false a
    /// bool. A sku of "none" becomes empty, which marks the bundle as sold for credits.
    /// </summary>
    Bundle ReadFields(string id)
    {
        var bundle = new Bundle
        {
            bundleId = id, localePrefix = Text("localePrefix"), duration = TimeSpan.FromHours(Value("durationHours", 0f)),
            priceCredits = Number("priceCredits"), storeProductId = Text("sku") is var sku and not "none" ? sku : "",
            vipPoints = Number("vipPoints"), maxPurchases = Number("maxPurchases"), multiplier = Value("multiplier", 1f),
            isEnabled = Value("isEnabled", false), priority = Value("priority", 100), bundleGroup = Text("bundleGroup"),
            minStage = Number("minStage"), maxStage = Number("maxStage"), minLevel = Number("minLevel"), maxLevel = Number("maxLevel"),
            minVipPoints = Number("minVipPoints"), maxVipPoints = Number("maxVipPoints"), minTierUnlocked = Number("minTierUnlocked"),
            minLegendary = Number("minLegendary"), arenaWorld = Number("arenaWorld"), ltePlayed = Number("ltePlayed"),
            featureUsed = Text("featureUsed"), fallbackItem = Reward(FallbackPlace),
        };
        for (var i = 0; i < bundle.items.Length; i++) bundle.items[i] = Reward(i + 1);
        return bundle;
    }

    string? FaultOf(Bundle bundle)
    {
        // The name is derived from the prefix: "attic" needs the string ATTIC_BUNDLE.
        if (!Locale.StringExists(bundle.nameStringId)) return $"Bundle slot locale invalid for slot {slot}";
        if (bundle.duration <= TimeSpan.Zero) return $"Bundle slot duration invalid for slot {slot}";
        // All three items are required, since a null item counts as a fault. The fallback may be
        // absent, but is checked like an item if present.
        if ((bundle.items.Select((item, i) => FaultOf(item, i + 1)).FirstOrDefault(fault => fault != null)
            ?? (bundle.fallbackItem == null ? null : FaultOf(bundle.fallbackItem, FallbackPlace))) is { } wrong)
            return $"Bundle slot bonuses invalid for slot {slot}: {wrong}";
        if (bundle is { storeProductId: "", priceCredits: <= 0 })
            return $"Bundle slot invalid for slot {slot} - neither sku or credit price set";
        if (bundle.storeProductId != "" && !Store.IsInCatalogue(bundle.storeProductId))
            return $"Bundle slot invalid for slot {slot} - the catalogue has no product {bundle.storeProductId}";
        // Only negative numbers are refused here; a maxPurchases of 0 means no limit.
        return bundle is { vipPoints: < 0 } or { maxPurchases: < 0 } ? $"Bundle slot invalid for slot {slot} - a number is negative" : null;
    }

    /// <summary>
    /// The first matching arm decides, so the excluded types must stay on top. Types with an id are
    /// looked up, and the two damage boosts pass without a check of their amount. Gold of 5,000,000
    /// passes, but as many chests exceed LargestAmount. Gold below 1, infinite or NaN misses its
    /// own arm and is refused by the last one.
    /// </summary>
    string? FaultOf(BonusObject? reward, int place) => reward?.bonusType switch
    {
        // These types need an id or a duration that a slot cannot provide, or are perks that only VIP levels have.
        null or BonusType.Gem or Offering or FreeChest or AbilityCharge or Nothing or (>= MonsterGoldBoostPermanent and <= MonsterGoldTimed)
            or (>= FasterFreeChest and <= ExtraBossAttack) => $"Bonus type invalid: {Text($"itemType_{place}")}",
        ProfilePortrait => Graphics.avatars.IsPortrait(reward.inventoryItemId)
            ? null
            : $"Cannot find avatar id: {reward.inventoryItemId}",
        BonusType.Object or BonusType.Artefact or LegendaryObject => Inventory.GetInventoryItem(reward.inventoryItemId) != null
            ? null
            : $"Cannot find artefact id: {reward.inventoryItemId}",
        DamageBoost4x or DamageBoost8x => null,
        Gold or GoldBig when reward.bonusNumber is >= 1 and <= double.MaxValue => null,
        _ => reward.bonusNumber is >= 1 and <= LargestAmount ? null : $"Amount invalid: {reward.bonusNumber}",
    };

    /// <summary>
    /// itemQuantity holds an id for objects, artefacts and portraits, and an amount for other
    /// types. An Invalid type gives null, which FaultOf refuses for an item but accepts as a
    /// missing fallback.
    /// </summary>
    BonusObject? Reward(int place)
    {
        var type = Bonuses.BonusTypeFromBonusString(Text($"itemType_{place}"));
        if (type == Invalid) return null;
        var reward = BonusObject.Spawn(type, 1);
        if (type is BonusType.Object or BonusType.Artefact or LegendaryObject or ProfilePortrait)
            reward.inventoryItemId = Text($"itemQuantity_{place}");
        else reward.bonusNumber = Value($"itemQuantity_{place}", 0.0);
        return reward;
    }

    /// <summary>
    /// Turns null into an empty string, because callers use the text directly, as nameStringId does
    /// with the prefix.
    /// </summary>
    string Text(string key) => Value(key, "") ?? "";
    int Number(string key) => Value(key, 0);
    T Value<T>(string key, T fallback) => Remote.GetBundleParameter(slot, isAuto, key, fallback);
}
