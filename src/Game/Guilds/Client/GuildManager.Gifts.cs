using System.Text.Json.Nodes;

namespace Vorniks;

// Giving and claiming gifts.
partial class GuildManager
{
    public readonly List<GiftEntry> issuedGifts = [];

    /// <summary>True if the player may spend this many more credits on gifts now.</summary>
    public bool CheckGiftingBudget(double price)
    {
        var budget = Remote.GetGuildConfigParameter<int>("gift_maximum_budget");
        var days = Remote.GetGuildConfigParameter<double>("gift_limit_duration_days");
        return issuedGifts.Where(gift => WallTimer.Since(ref gift.issued).TotalDays <= days).Sum(gift => gift.price) + price <= budget;
    }

    /// <summary>The callback gets true if the gift was given, and must then take the price.</summary>
    public IEnumerator<Wait> CreateGift(JsonObject gift, Action<bool>? callback) => Deal(
        new("guilds/gifts/create", "[GuildManager] Cannot create gift ") { Form = [("item", gift.ToJsonString())], IsStrict = true },
        (double)gift["price"]!,
        reply =>
        {
            var isGiven = reply.NeedFlag("ok");
            if (isGiven && reply["receipt"] is { IsNull: false } receipt)
                issuedGifts.Add(new() { giftId = IdOf(receipt), issued = Clock.Now, price = (double)gift["price"]! });
            callback?.Invoke(isGiven);
        },
        _ => callback?.Invoke(false));

    public IEnumerator<Wait> GetGifts() => Send(
        new("guilds/gifts", "[GuildManager] Get gifts failed: ")
        {
            IsStrict = true, IsPoll = true, Unreadable = "[GetGifts] ParsePendingGifts error.",
        },
        reply =>
        {
            try
            {
                if (activeGuild == null) Log.Warning("[GuildManager] Gifts response received, but no active guild.");
                else activeGuild.ParsePendingGifts(reply);
            }
            catch (Exception fault)
            {
                Log.Error($"[GetGifts] ParsePendingGifts error with response: {reply} error is", fault);
            }
        });

    /// <summary>The callback gets true if the gift was claimed, and must then grant it.</summary>
    public IEnumerator<Wait> SpendGift(int giftId, Action<bool>? callback) => Deal(
        new("guilds/gifts/spend", "[GuildManager] Cannot claim gift ")
        {
            Form = [("id", giftId.ToString())], IsStrict = true, TellsOfSilence = true,
        },
        price: 0,
        reply =>
        {
            var isClaimed = reply.NeedFlag("ok");
            if (isClaimed && reply["receipt"].Text is { } receipt) settledReceipts.Add(receipt);
            callback?.Invoke(isClaimed);
        },
        _ => callback?.Invoke(false));

    /// <summary>A gift that the player has given and paid for.</summary>
    public sealed class GiftEntry
    {
        public long giftId;
        public DateTime issued;
        public double price;
    }
}
