/*
 * Saves expired bundles as a list of ids and active bundles as full records, one key per slot. On
 * loading, both paths first look up the id among the bundles the game already knows and update
 * that one, and create a bundle only when there is none. KeepActiveBundles passes each slot to
 * LoadBundle, which uses KeepBundle for an unknown bundle and KeepBundleUse for a known one. Both
 * paths change the shared list Bundles.bundles.
 */
namespace Vorniks;

// The live values can add and remove bundles. A saved game remembers expired ones, which must never return, and active ones, which stay on
// offer until they expire.
partial class GameStateManager
{
    const string BundleIdKey = "bundleId";

    static void KeepExpiredBundles(SaveFields save, string key)
    {
        save.WriteAll(key, Bundles.bundles.Where(bundle => bundle.isExpired).Select(bundle => bundle.bundleId));
        if (save.IsSaving) return;
        SaveFields.Guard("Failed to load expired bundles data: ", () =>
        {
            foreach (var id in save.Find(key).AsList().Select(id => id.AsString()).OfType<string>())
            {
                // An unknown id gets a stub with nothing but the id and the expired flag. That is
                // enough for the next save to list it again, since the list is built from
                // isExpired.
                if (Bundles.GetBundleForBundleId(id) is { } known) known.isExpired = true;
                else Bundles.bundles.Add(new() { bundleId = id, isExpired = true });
            }
        });
    }

    static void KeepActiveBundles(SaveFields save)
    {
        if (save.IsSaving)
        {
            foreach (var (index, bundle) in Bundles.GetActiveBundles().Index())
                save.Write(Key(index), save.Record(bundle, KeepBundle));
            return;
        }
        foreach (var index in Enumerable.Range(0, Bundles.maxActiveBundles))
            SaveFields.Guard("Failed to load active bundle data: ", () => LoadBundle(save.FindRecord(Key(index))));

        // Slot 0 has no number in its key: two bundles use "activeBundleData" and
        // "activeBundleData_1".
        static string Key(int index) => index == 0 ? "activeBundleData" : $"activeBundleData_{index}";
    }

    static void LoadBundle(SaveFields? record)
    {
        if (record?.Find(BundleIdKey).AsString() is not { Length: > 0 } id) return;
        if (Bundles.GetBundleForBundleId(id) is { } known)
        {
            // Price, items and duration of a known bundle stay as the game defines them now. Only
            // the player's purchases and the activation date come from the save.
            KeepBundleUse(record, known);
            return;
        }
        var bundle = new Bundle();
        KeepBundle(record, bundle);
        // Inserted only after KeepBundle has finished, so a record that fails halfway adds nothing
        // to the list.
        Bundles.bundles.Insert(0, bundle);
    }

    static void KeepBundleUse(SaveFields record, Bundle bundle)
    {
        record.Need("nbPurchases", ref bundle.nbPurchases);
        record.Need("activationDate", ref bundle.activationDate);
    }

    static void KeepBundle(SaveFields record, Bundle bundle)
    {
        record.Need(BundleIdKey, ref bundle.bundleId);
        KeepBundleUse(record, bundle);
        record.Need("localePrefix", ref bundle.localePrefix);
        record.Need("duration", bundle, bundle.duration.TotalSeconds, (bundle, seconds) => bundle.duration = TimeSpan.FromSeconds(seconds));
        var items = record.IsLoading ? bundle.items : bundle.SafeGetPlaces();
        for (var i = 0; i < items.Length; i++) KeepBundleItem(record, $"item_{i + 1}", $"nb_{i + 1}", ref items[i]);
        record.Need("priceCredits", ref bundle.priceCredits);
        record.Need("storeProductId", ref bundle.storeProductId);
        record.Need("vipPoints", ref bundle.vipPoints);
        record.Need("maxPurchases", ref bundle.maxPurchases);
    }

    static void KeepBundleItem(SaveFields record, string kindKey, string amountKey, ref BonusObject? item)
    {
        record.Write(kindKey, Bonuses.BonusStringFromBonusType(item?.bonusType ?? BonusType.Invalid));
        if (record.IsLoading)
        {
            // An invalid kind leaves the place as it was; if it is empty, the method then ends
            // without reading an amount. The 1 given to Spawn is only a starting amount, which the
            // number loaded below replaces.
            var kind = Bonuses.BonusTypeFromBonusString(record[kindKey].AsString());
            if (kind == BonusType.Invalid) Log.Error("Bonus type invalid when loading");
            else item = BonusObject.Spawn(kind, 1);
        }
        if (item is not { } reward) return;
        // The amount key has two meanings: for these four kinds it holds the id of the item, for
        // the others a number. Fractions are cut off on loading, so 2.9 becomes 2.
        if (reward.bonusType is BonusType.Object or BonusType.LegendaryObject or BonusType.Artefact or BonusType.ProfilePortrait)
            record.Need(amountKey, ref reward.inventoryItemId);
        else
            record.Need(amountKey, reward, reward.bonusNumber, (reward, amount) => reward.bonusNumber = Math.Truncate(amount));
    }
}
