namespace Vorniks;

// Giving a gift, claiming one and founding a guild are deals with two halves. For example, the back end founds the guild, and the game
// takes the price when the answer comes. The back end keeps a receipt of every deal. If the answer is lost, the game finds the receipt
// later, and does its half then: after the next login, or as soon as the back end answers again.
partial class GuildManager
{
    /// <summary>
    /// The receipts of the gifts that the player has claimed and received, and of the guilds that the player has founded and paid for.
    /// </summary>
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

    /// <summary>
    /// Settles the gifts that the player has given, but that this game has no record of: takes the price, and grants the giver's own share.
    /// </summary>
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

    /// <param name="price">
    /// In credits. Until the answer comes the price is only set aside; <paramref name="take"/> must subtract it.
    /// </param>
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
        // The list may already contain the receipt of a deal whose answer is still on its way. That deal would be settled twice.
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

    // Receipts come from the back end, so the game checks them. It refuses a receipt for something that it does not sell itself, and any
    // receipt with a price while the player's credits are below zero. Refused receipts are checked again after the next login.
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
