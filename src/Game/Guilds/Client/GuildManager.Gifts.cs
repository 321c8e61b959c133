using System.Text.Json.Nodes;

namespace Vorniks;

// Giving and claiming gifts. The back end keeps a receipt of each, so one whose answer got lost is settled at the next login.
partial class GuildManager
{
    public readonly List<GiftEntry> issuedGifts = [];

    /// <summary>Whether he may spend so many more credits on gifts now.</summary>
    public bool CheckGiftingBudget(double price)
    {
        var budget = LeanplumManager.Instance.GetGuildConfigParameter("gift_maximum_budget", 0);
        var days = LeanplumManager.Instance.GetGuildConfigParameter("gift_limit_duration_days", 0.0);
        return issuedGifts.Where(gift => WallTimer.Since(ref gift.issued).TotalDays <= days).Sum(gift => gift.price) + price <= budget;
    }

    /// <summary>Takes the price of every gift that this game has no record of, and hands over the giver's own share of it.</summary>
    public void CheckGuildGifts(IEnumerable<JsonData> receipts)
    {
        var unpaid = receipts
            .DistinctBy(IdOf)
            .Where(receipt => !issuedGifts.Exists(gift => gift.giftId == IdOf(receipt)))
            .Select(receipt => (Entry: EntryOf(receipt, IssueDateOf(receipt)), Share: ShareOf(receipt.Need("item"))))
            .ToList();
        foreach (var (entry, share) in unpaid)
        {
            issuedGifts.Add(entry);
            if (share != null) BonusManager.Instance.Collect(share, false, true);
        }

        var total = unpaid.Sum(gift => gift.Entry.price);
        if (total <= 0) return;
        InventoryManager.Instance.totalCredits -= total;
        GameStateManager.Instance.SaveToFile(false);
        GameplayScene.Instance.confirmationWindow.ShowWithTitle(
            Locale.GetString("GUILD_GIFTS_TITLE"), Locale.GetString("CREDITS_SUBTRACT_MESSAGE_2", total), infoOnly: true);
    }

    /// <summary>The caller takes the price when it hears true.</summary>
    public IEnumerator<Wait> CreateGift(JsonObject gift, Action<bool>? callback) => Send(
        new("guilds/gifts/create", "[GuildManager] Cannot create gift ") { Form = [("item", gift.ToJsonString())], IsStrict = true },
        reply =>
        {
            var isGiven = reply.NeedFlag("ok");
            if (isGiven && reply["receipt"] is { IsNull: false } receipt) issuedGifts.Add(EntryOf(receipt, Clock.Now));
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
                Log.Error($"[GetGifts] ParsePendingGifts error with response: {reply} error is {fault.Message}");
            }
        });

    public IEnumerator<Wait> SpendGift(int giftId, Action<bool>? callback) => Send(
        new("guilds/gifts/spend", "[GuildManager] Cannot claim gift ") { Form = [("id", giftId.ToString())], IsStrict = true },
        reply =>
        {
            var isClaimed = reply.NeedFlag("ok");
            callback?.Invoke(isClaimed);
        },
        _ => callback?.Invoke(false));

    public IEnumerator<Wait> GetGuildGiftReceipts() => Send(
        new("guilds/gifts/receipts", "[GuildManager] Failed to get guild gift receipts: "),
        reply => CheckGuildGifts(reply.NeedItems("receipts")));

    static long IdOf(JsonData receipt) => (long)receipt.NeedNumber("id");

    static GiftEntry EntryOf(JsonData receipt, DateTime issued)
    {
        var price = receipt.Need("item").NeedNumber("price");
        if (price < 0) throw new InvalidDataException($"{price} is no price.");
        return new() { giftId = IdOf(receipt), issued = issued, price = price };
    }

    static BonusObject? ShareOf(JsonData item) => item["type"].IsNull ? null : GuildGift.RewardOf(item);

    static DateTime IssueDateOf(JsonData receipt)
    {
        try
        {
            return receipt.NeedHttpDate("gifted_at");
        }
        catch (InvalidDataException fault)
        {
            Log.Warning("[CheckGuildGifts] Cannot parse issued date: " + fault.Message);
            return Clock.Now;
        }
    }

    /// <summary>A gift that this game has paid for.</summary>
    public sealed class GiftEntry
    {
        public long giftId;
        public DateTime issued;
        public double price;
    }
}
