namespace Vorniks;

// Giving, claiming and founding are deals: the back end does its half first, and this game the other when the answer comes. The back end
// keeps a receipt of each. One that the saved game lacks is settled after the next login, or as soon as a failed deal can be asked about.
partial class GuildManager
{
    /// <summary>Of the gifts that he has claimed and got, and of the guilds that he has founded and paid.</summary>
    public readonly List<string> settledReceipts = [];

    int openDeals;
    bool areReceiptsOwed;

    public bool HasOpenDeal => openDeals > 0;

    public IEnumerator<Wait> GetGuildGiftReceipts()
    {
        areReceiptsOwed = false;
        return Send(
            new("guilds/gifts/receipts", "[GuildManager] Failed to get guild gift receipts: ") { IsPoll = true },
            Settle,
            _ => areReceiptsOwed = true);
    }

    /// <summary>Takes the price of every gift that this game has no record of, and hands over the giver's own share of it.</summary>
    public void CheckGuildGifts(IEnumerable<JsonData> receipts)
    {
        var unpaid = receipts
            .DistinctBy(IdOf)
            .Where(receipt => !issuedGifts.Exists(gift => gift.giftId == IdOf(receipt)))
            .Select(receipt => (Entry: EntryOf(receipt, IssueDateOf(receipt)), Share: ShareOf(receipt.Need("item"))))
            .ToList();
        var total = 0d;
        foreach (var (entry, share) in unpaid)
        {
            var ownPrice = GuildGiftsPanel.HighestPrice(share);
            if (!MayCharge(entry.price, ownPrice)) continue;
            entry.price = Math.Min(entry.price, ownPrice);
            issuedGifts.Add(entry);
            Inventory.totalCredits -= entry.price;
            total += entry.price;
            if (share != null) Bonuses.Collect(share, false, true);
        }
        if (total <= 0) return;
        SaveAndTell("GUILD_GIFTS_TITLE", Locale.GetString("CREDITS_SUBTRACT_MESSAGE_2", Locale.NumberText(total)));
    }

    /// <param name="price">In credits. <paramref name="take"/> takes it.</param>
    IEnumerator<Wait> Deal(Call call, double price, Action<JsonData> take, Action<Failure>? failed = null)
    {
        openDeals++;
        var putBack = Inventory.SetAside(price);
        try
        {
            yield return Wait.For(Send(call, reply =>
            {
                putBack();
                take(reply);
            }, failure =>
            {
                putBack();
                areReceiptsOwed = true;
                RefreshGuild();
                failed?.Invoke(failure);
            }));
        }
        finally
        {
            putBack();
            openDeals--;
        }
    }

    void Settle(JsonData reply)
    {
        // The list may already name the deal whose answer is still on its way.
        if (HasOpenDeal)
        {
            areReceiptsOwed = true;
            return;
        }
        var claims = Unsettled(reply["claims"]).Select(claim => (Id: claim.NeedText("id"), Gift: ShareOf(claim.Need("item")))).ToList();
        var foundings = Unsettled(reply["foundings"]).Select(founding => founding.NeedText("id")).ToList();
        CheckGuildGifts(reply.NeedItems("receipts"));
        foreach (var (id, gift) in claims) GrantLate(id, gift);
        foreach (var id in foundings) ChargeLate(id);
    }

    IEnumerable<JsonData> Unsettled(JsonData receipts) =>
        receipts.Items.DistinctBy(receipt => receipt.NeedText("id")).ExceptBy(settledReceipts, receipt => receipt.NeedText("id"));

    void GrantLate(string receipt, BonusObject? gift)
    {
        if (gift == null) return;
        var name = CommonUtils.GetBonusObjectNameLocalized(gift, includeNumber: true);
        settledReceipts.Add(receipt);
        Bonuses.Collect(gift, false, true);
        SaveAndTell("GUILD_GIFTS_TITLE", Locale.GetString("GUILD_GIFT_CAME_LATE", name));
    }

    void ChargeLate(string guildId)
    {
        if (!MayCharge(CreationPrice, CreationPrice)) return;
        settledReceipts.Add(guildId);
        PayForFounding(CreationPrice);
        SaveAndTell("GUILD_CREATE_TITLE", Locale.GetString("GUILD_FOUNDED_LATE", Locale.NumberText(CreationPrice)));
    }

    // A receipt is the back end's word. It takes no more than the game itself asks today, nothing for what the game does not sell, and
    // nothing from a purse that is in debt already: what is refused is looked at again after the next login.
    static bool MayCharge(double price, double ownPrice)
    {
        double purse = Inventory.totalCredits;
        if (price <= 0 || ownPrice > 0 && purse >= 0) return true;
        Log.Warning($"[GuildManager] A receipt for {price} credits was refused. The price is {ownPrice}, and the player has {purse}.");
        return false;
    }

    static void SaveAndTell(string titleKey, string message)
    {
        Saves.SaveToFile(false);
        Scene.Tell(Locale.GetString(titleKey), message);
    }

    static long IdOf(JsonData receipt) => (long)receipt.NeedNumber("id");

    static GiftEntry EntryOf(JsonData receipt, DateTime issued)
    {
        var price = receipt.Need("item").NeedNumber("price");
        if (price < 0) throw new InvalidDataException($"{price} is not a price.");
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
}
