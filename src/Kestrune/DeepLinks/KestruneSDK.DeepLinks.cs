namespace Kestrune;

// Links that open the game, and actions that campaigns use to send the player somewhere. What the actions' handlers return is ignored.
partial class KestruneSDK
{
    /// <summary>Raised when a link has opened the game. The link counts as consumed if the last handler returns true.</summary>
    public static event Func<KSDeepLink, bool> OnDeepLink { add => Links.Received += value; remove => Links.Received -= value; }

    public static event Func<string, bool> OnDeepLinkDefaultActionGotoScreen
    {
        add => Links.GotoScreen += value;
        remove => Links.GotoScreen -= value;
    }

    /// <summary>Passes the product and the offer. If there is no handler, the SDK starts the purchase.</summary>
    public static event Func<string, string, bool> OnDeepLinkDefaultActionPurchaseItem
    {
        add => Links.PurchaseItem += value;
        remove => Links.PurchaseItem -= value;
    }

    /// <summary>Passes the item's type, name and count.</summary>
    public static event Func<string, string, int, bool> OnDeepLinkDefaultActionGift
    {
        add => Links.Gift += value;
        remove => Links.Gift -= value;
    }

    /// <summary>Passes an address. If there is no handler, web addresses are opened in the browser.</summary>
    public static event Func<string, bool> OnDeepLinkDefaultActionKSOpenURL
    {
        add => Links.OpenUrl += value;
        remove => Links.OpenUrl -= value;
    }

    public static event Func<string, bool> OnDeepLinkCustom
    {
        add => Links.Custom += value;
        remove => Links.Custom -= value;
    }

    /// <summary>The links that have arrived and have not been consumed, oldest first.</summary>
    public static IReadOnlyList<KSDeepLink> LatestDeepLinks => Links.Latest;

    static LinkEvents Links => Shared.Made<LinkEvents>();

    /// <summary>Handles a link once the live-operations service has started, or has failed to start.</summary>
    /// <param name="urlAndType">The link and the name of its <see cref="KSDeepLink.LinkSource"/>, separated by "|".</param>
    public void HandleDeepLinkExternal(string urlAndType)
    {
        Log.Info("KestruneSDK.DeepLinks.HandleDeepLinkExternal " + urlAndType);
        var pieces = urlAndType.Split('|');
        var source = Array.Find(Enum.GetValues<KSDeepLink.LinkSource>(),
            one => pieces is [_, var type] && type.Equals(one.ToString(), StringComparison.OrdinalIgnoreCase));
        leanplumInitialized.OnCompleted(() => HandleDeepLink(pieces[0], source));
    }

    static void HandleDeepLink(string url, KSDeepLink.LinkSource linkSource)
    {
        Log.Info("KestruneSDK.DeepLinks.HandleDeepLink " + url);
        var link = new KSDeepLink(linkSource, url);
        Analytics.TrackDeepLink(isConsumed: false, link);
        Links.Latest.Add(link);
        if (link.code != "" || Links.Received?.Invoke(link) == true) ConsumeDeepLink(link);
    }

    static void ConsumeDeepLink(KSDeepLink deepLink)
    {
        if (Links.Latest.Remove(deepLink)) Analytics.TrackDeepLink(isConsumed: true, deepLink);
    }

    void InitializeDeepLinks()
    {
        DefineDefaultAction("Goto Screen", ["screen"], values => Links.GotoScreen?.Invoke(values[0]));
        DefineDefaultAction("Purchase Item", ["sku", "offer_id"], values => PurchaseItem(values[0], values[1]));
        DefineDefaultAction("Gift", ["item_type", "item_name", "item_count"],
            values => Links.Gift?.Invoke(values[0], values[1], int.TryParse(values[2], out var count) ? count : 0), logged: 1);
        DefineDefaultAction("KS Open URL", ["url"], values => (Links.OpenUrl ?? Device.OpenAddress)(values[0]));
        DefineDefaultAction("Custom Deep Link", ["value"], values => Links.Custom?.Invoke(values[0]), logName: "Custom deep link");
    }

    /// <param name="run">Gets the arguments as strings, in order; a missing one is empty.</param>
    /// <param name="logged">The index of the argument that is written to the log.</param>
    void DefineDefaultAction(string name, string[] argumentNames, Action<string[]> run, int logged = 0, string? logName = null)
    {
        var arguments = new KSArgs();
        foreach (var argument in argumentNames) arguments.AddObjectKVP(argument, "");
        DefineAction(new(name, KSActionKind.Action, arguments, data =>
        {
            var values = Array.ConvertAll(argumentNames, argument => KSUtils.TryGetString(data, argument));
            Log.Info($"DeepLinks Got KS/LP action {logName ?? name}: {values[logged]}");
            run(values);
        }));
    }

    void PurchaseItem(string sku, string offerId)
    {
        if (Links.PurchaseItem is { } handlers) handlers(sku, offerId);
        else if (PuchasingAvailable) PurchaseProduct(sku, null, offerId);
    }

    sealed class LinkEvents
    {
        public readonly List<KSDeepLink> Latest = [];
        public Func<KSDeepLink, bool>? Received;
        public Func<string, bool>? GotoScreen, OpenUrl, Custom;
        public Func<string, string, bool>? PurchaseItem;
        public Func<string, string, int, bool>? Gift;
    }
}
