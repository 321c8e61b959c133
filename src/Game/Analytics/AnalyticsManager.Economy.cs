/*
 * Reports purchases, earnings and spending, and returns without sending when IsSilent is set.
 * Currency movements can go out twice: to Sink.Resource as a positive amount with a direction, and
 * through Send as an economy change in which spending is negative. Callers pass positive prices
 * and amounts, and the signs are set here. The two currency rewards share SendCurrencyReward,
 * while smaller actions are reported through Design.
 */
namespace Vorniks;

// Purchases, earnings and spending.
partial class AnalyticsManager
{
    /// <param name="transactionId">Not sent.</param>
    public void SendPurchaseEvent(StoreProduct product, string? receipt, string? transactionId)
    {
        if (IsSilent || KestruneSDK.Instance.IsTestDevice) return;
        // The receipt is JSON whose "Payload" is a string that holds JSON again, so it is read
        // twice. If no inner object comes out, the receipt is logged and the purchase is not
        // reported.
        if (Json.ReadObject(Json.ReadObject(receipt)?.GetValueOrDefault("Payload") as string) is not { } payload)
        {
            Log.Info($"Error deserializing json: {receipt}\nException: It holds no payload that is an object.");
            return;
        }
        // The price is sent as a whole number of hundredths. Rounding matters because 19.99 * 100
        // is slightly less than 1999 in floating point, and the cast alone would cut it to 1998. A
        // json or signature entry that is missing or not a string is passed as null.
        Sink.Business(product.currency, (int)Math.Round(product.price * 100d), "CreditsPack", product.id, "Store",
            payload.GetValueOrDefault("json") as string, payload.GetValueOrDefault("signature") as string);
    }

    public void SendCreditsPurchaseEvent(double amount, string purchaseId)
    {
        if (!IsSilent) Sink.Resource(ResourceFlow.Source, "credits", (float)amount, "purchase", purchaseId);
    }

    /// <summary>
    /// "hard" and "soft" are the currency types that go into the economy change; the currency's
    /// name also becomes part of the event's name.
    /// </summary>
    public void SendCreditsRewardEvent(double amount, string rewardType) => SendCurrencyReward("hard", "credits", amount, rewardType);
    public void SendEnergyRewardEvent(double amount, string rewardType) => SendCurrencyReward("soft", "energy", amount, rewardType);

    public void SendRewardClaimedEvent(BonusType rewardBonusType, double rewardBonusNumber, string rewardType, string rewardId)
    {
        if (IsSilent) return;
        Send("reward_claimed", Items((Kind(rewardBonusType), rewardBonusNumber)),
            PlayerStats, GemWallet, GuildStats, ("reward_id", rewardId), ("reward_type", rewardType));
    }

    /// <param name="energy">The amount of energy that was bought.</param>
    public void SendCreditsSpendEvent(long price, string itemType, string itemId, string location, int itemAmount = 1, long energy = 0)
    {
        if (IsSilent) return;
        Sink.Resource(ResourceFlow.Sink, "credits", price, itemType, itemId);
        // Buying a bundle for 50 credits that gives 200 energy yields credits -50, energy +200 and
        // the item +1. The Sink call above takes the plain 50, because its flow already says that
        // it is spent.
        var change = new EconomyChange("hard", "credits", -price);
        if (energy > 0) change.Add("soft", "energy", energy);
        change.Add("item", itemId, itemAmount);
        // itemId goes out a second time under the field that fits its type; for other types both
        // fields are null.
        Send("credits_spend", change, PlayerStats, GemWallet, GuildStats, ("location", location),
            ("guild_fight_id", itemType == "fight_now" ? itemId : null), ("bundle_id", itemType == "bundle" ? itemId : null));
    }

    /// <param name="itemId">The artefact that was upgraded.</param>
    public void SendEnergySpendEvent(long amount, string itemId)
    {
        if (IsSilent) return;
        Sink.Resource(ResourceFlow.Sink, "energy", amount, "", "upgradeArtefact");
        // The initializer calls Add on the new change, so the energy spent and the upgraded
        // artefact travel in the same change.
        Send("energy_spend", new("soft", "energy", -amount) { { "item", itemId, 1 } },
            PlayerStats, GemWallet, GuildStats, ("action", "upgradeArtifact"));
    }

    public void SendPurchaseEquipmentEvent(string itemId, float price)
    {
        // The cast drops the fraction: 12.9 is sent as 12.
        if (!IsSilent) Design("purchaseEquipment:" + itemId, (int)price);
    }

    public void SendItemUpgradedEvent(UpgradableObject item)
    {
        // The tier is read at the call, so whether it is the old or the new one depends on calling
        // this before or after the upgrade.
        if (!IsSilent) Design($"updateEquipment:tier{item.tier}:{item.ItemId}");
    }

    public void SendArtefactUpgradedEvent(Artefact artefact)
    {
        if (!IsSilent) Design($"updateArtefact:tier{artefact.tier}:{artefact.ItemId}");
    }

    public void SendChestOpenedEvent(string location, BonusType chestType, Dictionary<string, long> chestItems)
    {
        if (IsSilent) return;
        // The chest itself is the first entry, with an amount of 1, and its contents follow as
        // items. An empty dictionary leaves just the chest.
        var change = Items((Kind(chestType), 1));
        foreach (var (name, amount) in chestItems) change.Add("item", name, amount);
        Send("chest.opened", change, PlayerStats, GemWallet, ("location", location));
    }

    public void SendStoreScreenEvent(bool opened, string location)
    {
        if (!IsSilent) Send(opened ? "iap_store_open" : "iap_store_close", null, ("in_game_location", location));
    }

    public void SendOfferViewEvent(bool firstTime, bool accepted, string productID)
    {
        if (!IsSilent) Design((firstTime ? "offerViewFirst:" : "offerView:") + productID, accepted);
    }

    public void SendBundleEvent(string bundleId, string action, string bundleGroup)
    {
        if (IsSilent) return;
        Send("bundle.interact", null, PlayerStats, ("bundle_id", bundleId), ("action", action), ("bundle_group", bundleGroup));
    }

    void SendCurrencyReward(string type, string currency, double amount, string rewardType)
    {
        if (IsSilent) return;
        Sink.Resource(ResourceFlow.Source, currency, (float)amount, "reward", rewardType);
        // The cast drops the fraction here, while the Sink call keeps it: an amount of 2.7 is 2 in
        // the change. The event is named after the currency, such as "energy_reward".
        Send(currency + "_reward", new(type, currency, (long)amount), PlayerStats, GemWallet, GuildStats, ("reward_type", rewardType));
    }
}
