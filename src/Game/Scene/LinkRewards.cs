using System.Globalization;

namespace Vorniks;

/// <summary>Checks and grants the rewards that a link names. <see cref="BonusManager.Collect"/> would not check them.</summary>
static class LinkRewards
{
    /// <returns>True if the reward was collected; null if the key does not name a kind of reward.</returns>
    public static bool? Grant(string key, string value) =>
        Bonuses.BonusTypeFromBonusString(key) is not BonusType.Invalid and var kind
            ? Give(kind, value, Amount(kind, value) ?? 0)
            : null;

    /// <summary>Items and portraits need an id, all other rewards an amount.</summary>
    /// <returns>True if the reward was collected.</returns>
    public static bool Give(BonusType kind, string? id, double amount)
    {
        if (Reward(kind, id ?? "", amount) is { } reward && Bonuses.Collect(reward, false, true)) return true;
        Log.Warning($"A link gave nothing: {kind} \"{id}\", {amount}.");
        return false;
    }

    /// <summary>A sentence that tells the player the first reward in a link and where to find it. Null if the link has no reward.</summary>
    public static string? PlaceOf(string link)
    {
        foreach (var (key, value) in GameplayScene.ParseDeeplink(link))
        {
            var kind = Bonuses.BonusTypeFromBonusString(key);
            if (Reward(kind, value, Amount(kind, value) ?? 0) is not { } reward) continue;
            var isInStore = kind is BonusType.GoldChest or BonusType.BountyChest or BonusType.MysteryChest or BonusType.LegendaryChest
                or BonusType.ArenaBronzeChest or BonusType.ArenaSilverChest or BonusType.ArenaGoldChest;
            return Locale.GetString(isInStore ? "NEWS_GIFT_CHEST" : "NEWS_GIFT_TAKEN",
                CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true));
        }
        return null;
    }

    /// <summary>
    /// Null unless the text is a number above 0 that is not too large for its kind. The number format is the same in every language.
    /// </summary>
    public static double? Amount(BonusType kind, string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && amount > 0 && amount <= Most(kind)
            ? amount : null;

    static BonusObject? Reward(BonusType kind, string id, double amount) => kind switch
    {
        // Gems and offerings need both an id and an amount, and a link can name only one of them.
        BonusType.Invalid or BonusType.Gem or BonusType.Offering => null,
        BonusType.Object or BonusType.Artefact or BonusType.LegendaryObject
            when Inventory.GetInventoryItem(id) == null => null,
        BonusType.ProfilePortrait when !Graphics.avatars.IsPortrait(id) => null,
        BonusType.Object or BonusType.Artefact or BonusType.LegendaryObject or BonusType.ProfilePortrait =>
            new() { bonusType = kind, bonusNumber = 1, inventoryItemId = id },
        _ => amount > 0 && amount <= Most(kind) ? new() { bonusType = kind, bonusNumber = amount } : null,
    };

    // Many rewards are collected one by one, so a huge amount would freeze the game.
    static double Most(BonusType kind) => kind switch
    {
        BonusType.Gold or BonusType.GoldBig or BonusType.Gold5X or BonusType.Gold10X => 1e300,
        BonusType.Credits or BonusType.Energy or BonusType.Energy1 or BonusType.Energy2 or BonusType.Shards or BonusType.ShardsPack1
            or BonusType.ShardsPack2 or BonusType.VipPoints or BonusType.ArenaPoints => 1_000_000,
        _ => 50_000,
    };
}
