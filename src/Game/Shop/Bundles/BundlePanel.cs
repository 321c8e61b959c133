/*
 * Shows one bundle as a card with rewards, price, purchase limit and remaining time, and starts
 * its purchase. The constructor sets what stays the same, and UpdateBundlePanel fills in the rest,
 * so it must be called after construction and again whenever the bundle may have changed. OnFrame
 * renews only the timer.
 */
namespace Vorniks;

/// <summary>One bundle in the store.</summary>
public sealed class BundlePanel : PackCard
{
    readonly Label maxPurchasesText = new(Theme.Caption) { Colour = Colour.White };
    readonly CreditButton creditsPrice = new();
    readonly MoneyButton storePrice = new();

    public BundlePanel(Bundle bundle) : base(Theme.Card)
    {
        (this.bundle, Margin) = (bundle, StoreSection.PageMargin);
        creditsPrice.Name = storePrice.Name = $"Buy {bundle.bundleId}";
        // Both buttons share one handler, which tells the kinds of price apart by storeProductId.
        // UpdateBundlePanel shows only one of them.
        creditsPrice.Pressed = storePrice.Pressed = OnBuyButton;
        till.Add(creditsPrice);
        till.Add(storePrice);
        till.Add(maxPurchasesText);
        poster.View.Path = PosterOf(bundle.localePrefix.ToLowerInvariant());
        (title.Key, description.Key) = (bundle.nameStringId, bundle.descriptionStringId);
    }

    public Bundle bundle { get; }

    public void UpdateBundlePanel()
    {
        var isForCredits = bundle.storeProductId == "";
        ShowRewards(bundle.SafeGetItems());
        (creditsPrice.Active, storePrice.Active) = (isForCredits, !isForCredits);
        creditsPrice.Show(bundle.priceCredits);
        storePrice.Show(bundle.storeProductId);
        // A bundle paid with credits shows 0 points, whatever its vipPoints say.
        vipPoints.Show(isForCredits ? 0 : bundle.vipPoints);
        maxPurchasesText.Active = bundle.maxPurchases > 0;
        var limit = bundle.maxPurchases == 1 ? "ONE_PURCHASE_ONLY" : "MAX_PURCHASES";
        maxPurchasesText.Compose(() => Locale.GetString("IN_BRACKETS", Locale.GetString(limit, bundle.maxPurchases)));
        value.ShowValue(bundle.multiplier);
        // Active is read after ShowValue, so the order matters. A multiplier of 4 gives a saving
        // of 75 percent; 3 is a special case that gives 65.
        if (value.Active && LeanplumManager.GetAlways<bool>(Remote.BundleReduction, "show_percent_reduction"))
            value.ShowSaving(bundle.SavingPercent);
        timer.Left = bundle.TimeLeft();
    }

    protected override void OnFrame(float seconds) => timer.Left = bundle.TimeLeft();

    void OnBuyButton()
    {
        // No question is needed here: the platform's store asks before it sells anything, and BuyBundle offers credits if the player has
        // too few.
        if (bundle.storeProductId != "" || !Inventory.CanPay(bundle.priceCredits))
        {
            Store.BuyBundle(bundle);
            return;
        }
        // Keeps the price named in the question, because the answer comes later.
        var price = bundle.priceCredits;
        Sound.PlayInterfaceTapSound();
        Scene.confirmationWindow.ShowWithTitle(title.ShownText, Locale.GetString("STORE_BUNDLE_QUESTION", Locale.NumberText(price)), infoOnly: false,
            ConfirmationWindow.OnYes(() =>
            {
                // The offer may have ended or changed while the question was open. If the player
                // agreed to 500, a price of 400 goes through but 600 is refused.
                if (bundle.IsActive() && bundle.priceCredits <= price) Store.BuyBundle(bundle);
                else Scene.ShowInfo("STORE_BUNDLES", "STORE_SPECIAL_GONE");
            }));
    }

    /// <summary>
    /// Expects lower case, which the constructor provides. An unlisted prefix gets the starter
    /// poster.
    /// </summary>
    static string PosterOf(string prefix) => prefix switch
    {
        "legendary" or "silverware" => "offers/bundle_legendary",
        "deluxe" or "sock_drawer" or "toolbox" => "offers/bundle_deluxe",
        "exclusive" or "attic" or "medicine" => "offers/bundle_exclusive",
        "powerup" or "lunch_break" or "long_weekend" => "offers/bundle_powerup",
        _ => "offers/bundle_starter",
    };
}
