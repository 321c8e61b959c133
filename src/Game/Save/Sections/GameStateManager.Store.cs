/*
 * Saves and loads the store's offers and the record of purchases. KeepStoreStatus runs the parts
 * in turn, and wraps daily specials and promotion counts in Guard, so that a failure there is
 * reported and the remaining parts still run.
 */
namespace Vorniks;

// The store's current offers, and everything that the player has already bought or collected there.
partial class GameStateManager
{
    static void KeepStoreStatus(SaveFields save)
    {
        save.Keep("freeCreditsDate", ref Store.freeCreditsDate);
        save.Keep("monthlyCardPurchaseDate", ref Store.dateOfMonthlyCardPurchase);
        SaveFields.Guard($"Failed to {(save.IsLoading ? "load" : "save")} daily specials into save game: ",
            () => KeepDailySpecials(save));
        save.Keep("purchaseMade", ref Store.atLeastOnePurchaseMade);
        KeepTransactions(save, "grantedTransactions", Store.grantedTransactions);
        // Saving always writes the special offers, but a test run does not load them, so they stay
        // as they were before loading.
        if (save.IsSaving || !Cheats.Instance.testRun) KeepSpecialOffers(save);
        SaveFields.Guard(save.IsLoading ? "Failed to load promotion cache: " : "Failed to save promotions purchase count into save game: ",
            () => save.KeepCounts("promotionPurchases", "id", Store.promotionPurchases));
        KeepExpiredBundles(save, "expiredBundles");
        KeepActiveBundles(save);
    }

    static void KeepTransactions(SaveFields save, string key, List<string> ids)
    {
        save.WriteAll(key, ids);
        if (save.IsSaving) return;
        ids.Clear();
        // The existing list is refilled, not replaced, and entries that are not text are left out
        // when AsString gives null for them.
        ids.AddRange(save.Find(key).AsList().Select(id => id.AsString()).OfType<string>());
    }

    static void KeepDailySpecials(SaveFields save)
    {
        const string Offers = "offers", Kind = "type", Item = "itemId", Collected = "collected";
        var specials = Store.dailySpecials;
        var count = specials.offerCount;
        save.Keep("offerExpiryDate", ref specials.offerExpiryDate);
        save.Keep("offerCount", ref count, count);
        // Can only be true while loading. If 3 offers were saved and the game now has 4, the slots
        // no longer correspond, so fresh specials replace the object, including the expiry date
        // just loaded.
        if (count != specials.offerCount)
        {
            Store.dailySpecials = new();
            return;
        }
        if (count == 0) return;
        save.WriteRecords(Offers, specials.offerBonusObjects, (record, offer) =>
        {
            // An empty slot is written as an Invalid record instead of being left out, because a
            // record's position is its slot number.
            record.Write(Kind, offer?.bonusType ?? BonusType.Invalid);
            record.Write(Item, offer?.inventoryItemId ?? "");
            record.Write(Collected, offer?.isCollected ?? false);
        });
        // Records is empty while saving, so this loop only loads. A missing field throws, and the
        // slots filled before it stay filled.
        foreach (var (slot, offer) in save.Records(Offers).Take(count).Index())
            specials.LoadOffer(slot, offer[Kind].AsEnum<BonusType>(), offer[Item].AsString(), offer[Collected].AsBool());
    }

    static void KeepSpecialOffers(SaveFields save)
    {
        foreach (var offer in Store.specialOffers.Values)
        {
            // The parts are joined without a separator: product "abc" gives "abcpurchased". Only
            // offers that the store has now are visited.
            save.Keep(save.Key(offer.storeProductId, "purchased"), ref offer.purchased);
            save.Keep(save.Key(offer.storeProductId, "promptShown"), ref offer.promptShown);
            save.Keep(save.Key(offer.storeProductId, "activationDate"), ref offer.activationDate);
        }
    }
}
