using System.Text.Json.Nodes;

namespace Vorniks;

/// <summary>
/// Sells one gift, or five, for everybody in the player's guild, including the player. The credits are taken once the back end has accepted
/// the gift.
/// </summary>
public sealed class StoreGuildGiftPopup : ConfirmationWindow
{
    Picture icon = null!;
    CreditButton buyButton = null!, buyBundleButton = null!;
    BonusObject obj = null!;
    double price, priceBundle;

    /// <summary>The store's panel of gifts. Its buttons are disabled while a gift is being sent.</summary>
    public GuildGiftsPanel? Panel { get; set; }

    public static StoreGuildGiftPopup Spawn(BonusObject gift, Sprite? icon, double price, double priceBundle)
    {
        var popup = Scene.LoadUITemplate<StoreGuildGiftPopup>(active: false, modal: true);
        popup.frame.AnimationComplete += popup.ClipEnded;
        popup.Populate(gift, icon, price, priceBundle);
        popup.ShowWithDelegate(null);
        return popup;
    }

    public void Populate(BonusObject gift, Sprite? icon, double price, double priceBundle)
    {
        obj = gift;
        this.icon.Sprite = icon;
        this.price = price;
        this.priceBundle = priceBundle;
        textTitle.Text = CommonUtils.GetBonusObjectNameLocalized(gift, includeNumber: true);
        textContents.Bind("GUILD_GIFTS_ITEM", textTitle.Text);
        buyBundleButton.Label.Bind("BUY_MULTIPLE", GuildGift.BundleSize);
        buyButton.Show(price);
        buyBundleButton.Show(priceBundle);
    }

    public void OnBuySingle() => Buy(price, 1);
    public void OnBuyBundle() => Buy(priceBundle, GuildGift.BundleSize);

    public void OnGiftSuccess(double thePrice, int count)
    {
        var type = obj.bonusType;
        Sound.PlayPurchaseWithCreditsSound();
        Inventory.totalCredits -= thePrice;
        GuildGift.Unwrap(BonusObject.Spawn(type, count));
        var itemId = $"{Bonuses.BonusStringFromBonusType(type)}{(count > 1 ? "_bundle" : "")}_gift";
        Analytics.SendCreditsSpendEvent((long)thePrice, "gift_guild", itemId, "Store", 1, 0);

        if (Guilds.activeGuild?.chat is { } chat) chat.PushGuildGift(type, count > 1);
        else Log.Warning("[StoreGuildGiftPopup] Critical non-fatal error. No guild to post message into after gift succeeded.");
        Cloud.lastSaveTimeStamp = DateTime.MinValue;
        Saves.SaveToFile(false);
    }

    void Buy(double credits, int count)
    {
        if (AnimInProgress) return;
        if (!Guilds.CheckGiftingBudget(credits)) Scene.ShowInfo("ERROR", "GUILD_GIFT_LIMIT_REACHED");
        else if (!Inventory.CanPay(credits))
        {
            Scene.OfferCredits(Scene.inventoryScreen.storeScreen.ScrollToCredits);
            frame.Hide();
        }
        else if (!Network.hasInternet) Scene.ShowInfo("ERROR", "FEATURE_LOCKED_NETWORK");
        else
        {
            Send(credits, count);
            frame.Hide();
        }
    }

    void Send(double credits, int count)
    {
        var gift = new JsonObject
        {
            ["type"] = (int)obj.bonusType, ["isBundle"] = count > 1, ["sender"] = Arena.userID, ["price"] = credits,
        };
        Panel?.SetInteractable(false);
        Guilds.StartRoutine(Guilds.CreateGift(gift, isGiven =>
        {
            Panel?.SetInteractable(true);
            if (isGiven) OnGiftSuccess(credits, count);
            else Scene.ShowInfo("ERROR", "GUILD_GIFTS_ERROR");
        }));
    }

    void ClipEnded(string clip)
    {
        if (clip == Window.HideClip) Scene.DestroyModalWindow(this);
    }

    [Template("Hud/Guilds/StoreGuildGiftPopup")]
    static Widget Layout(StoreGuildGiftPopup popup) => popup.Dialog(null,
        new RewardBurst
        {
            Children =
            [
                popup.icon = new Picture(null, Theme.PrizeIcon),
                new Picture("hud/gift", Theme.LargeIcon) { Anchor = Anchor.BottomRight, Rotation = -10 },
            ],
        },
        popup.Message(),
        new ButtonRow(
            popup.buyButton = new CreditButton("BUY_ONE") { Pressed = popup.OnBuySingle },
            popup.buyBundleButton = new CreditButton("BUY_ONE") { Pressed = popup.OnBuyBundle }));
}
