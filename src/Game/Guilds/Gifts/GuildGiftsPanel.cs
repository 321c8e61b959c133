namespace Vorniks;

/// <summary>The three gifts that the store sells to a member of a guild.</summary>
public sealed class GuildGiftsPanel : Row
{
    static readonly Offer[] Offers =
    [
        new(BonusType.ResetAbilityTimers, "gift_timer_price", "gift_timer_price_bundle"),
        new(BonusType.GoldChest, "gift_gold_price", "gift_gold_price_bundle"),
        new(BonusType.MysteryChest, "gift_mystery_price", "gift_mystery_price_bundle"),
    ];

    readonly Card[] cards;

    public GuildGiftsPanel()
    {
        Gap = 16;
        cards = [.. Offers.Select((offer, index) => Add(new Card(BonusObject.Spawn(offer.Type, 1), () => OnGiftPressed(index))))];
    }

    public static bool IsGiftingEnabled => Remote.GetGuildConfigParameter<bool>("guild_gifting_enabled");

    public static double GetPrice(int idx, bool bundle, double defaultPrice) => (uint)idx >= Offers.Length ? 0
        : Remote.GetStoreParameter(bundle ? Offers[idx].BundleKey : Offers[idx].Key, defaultPrice);

    /// <summary>The highest price that the store asks for a gift of this kind and size, or for any gift if the kind is not known.</summary>
    public static double HighestPrice(BonusObject? gift)
    {
        var highest = 0d;
        for (var i = 0; i < Offers.Length; i++)
            if (gift == null || gift.bonusType == Offers[i].Type)
                highest = Math.Max(highest, gift is { bonusNumber: 1 } ? PriceOf(i) : BundlePriceOf(i));
        return highest;
    }

    public void UpdateContent()
    {
        Active = IsGiftingEnabled;
        if (!Active) return;
        for (var i = 0; i < cards.Length; i++) cards[i].Show(PriceOf(i), BundlePriceOf(i));
    }

    public void SetInteractable(bool on)
    {
        foreach (var card in cards) card.Button.Interactable = on;
    }

    public void OnGiftPressed(int i)
    {
        if (Scene.RefusesWithoutNetwork()) return;
        if (HasJustLeftCloudSave())
        {
            Scene.ShowInfo("ERROR", "GUILD_GIFT_CLOUD_SAVE_ISSUE");
            return;
        }
        Sound.PlayInterfaceTapSound();
        StoreGuildGiftPopup.Spawn(cards[i].Gift, cards[i].Icon, PriceOf(i), BundlePriceOf(i)).Panel = this;
    }

    // Whole credits, as the buttons show them.
    static double PriceOf(int idx) => Math.Truncate(Remote.GetStoreParameter<double>(Offers[idx].Key));
    static double BundlePriceOf(int idx) => Math.Truncate(Remote.GetStoreParameter<double>(Offers[idx].BundleKey));

    // True for some days after the player has signed out of cloud save. Gifts are not sold then: the player could spend all credits on
    // gifts, and then get the credits back from the cloud.
    static bool HasJustLeftCloudSave()
    {
        var days = Remote.GetGuildConfigParameter<double>("gift_cloud_save_days_limit");
        return !Cloud.IsLoggedIn && WallTimer.Since(ref Cloud.lastLogout).TotalDays < days;
    }

    sealed record Offer(BonusType Type, string Key, string BundleKey);

    sealed class Card : Panel
    {
        readonly Label bundleLabel = new(Theme.Caption);
        double shownBundlePrice = -1;

        public Card(BonusObject gift, Action pressed) : base(Theme.Card)
        {
            (Gift, Icon) = (gift, Graphics.GetBonusSprite(gift));
            Grow = 1;
            Gap = Theme.SmallGap;
            Padding = (Theme.Gap, 24);
            var name = new Label(Theme.SmallLabel) { Upper = true, Wraps = true, Height = 84 };
            name.Compose(() => CommonUtils.GetBonusObjectNameLocalized(gift, includeNumber: false));
            Button = new CreditButton { MinWidth = 0, Pressed = pressed };
            var ribbon = new Picture("hud/gift", Theme.Icon) { Floats = true, Anchor = Anchor.BottomRight, Margin = -16, Rotation = -10 };
            Children =
            [
                name,
                new Picture(Icon, 200) { Children = [ribbon] },
                new Row { Gap = 6, Justify = Justify.Centre, Children = [bundleLabel, new Picture(Theme.Credit, 44)] },
                Button,
            ];
        }

        public BonusObject Gift { get; }
        public Sprite? Icon { get; }
        public CreditButton Button { get; }

        public void Show(double price, double bundlePrice)
        {
            Button.Show(price);
            if (bundlePrice == shownBundlePrice) return;
            shownBundlePrice = bundlePrice;
            bundleLabel.Compose(() => Locale.GetString("BUNDLE_TEXT", GuildGift.BundleSize, Locale.NumberText(bundlePrice)));
        }
    }
}
