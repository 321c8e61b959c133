namespace Vorniks.LocalServices;

// Everything that the service gets is written to a diary. Its only campaign asks for consent to targeted adverts; tests can run any action.
partial class LocalLiveOperations
{
    readonly Diary diary = new("live-operations");
    readonly Dictionary<string, (KSArgs Arguments, Action<Fields> Responder)> actions = [];

    /// <summary>For tests of a service that is down.</summary>
    public bool FailsToStart { get; set; }

    public void Start(Action<bool> started) => World.Current.Post(() => started(!FailsToStart));
    public void SetUserId(string userId) => diary.Note("user", new() { ["id"] = userId });
    public void SetUserAttributes(Fields attributes) => diary.Note("attributes", new() { ["attributes"] = attributes });

    public void Track(string eventName, Fields? parameters = null)
    {
        diary.Note("event", new() { ["name"] = eventName, ["parameters"] = parameters });
        if (eventName == "ask_adsconsent") AskForAdsConsent();
    }

    public void TrackPurchase(string eventName, double value, string currencyCode, Fields parameters) =>
        diary.Note("purchase", new() { ["name"] = eventName, ["value"] = value, ["currency"] = currencyCode, ["parameters"] = parameters });

    public void DefineAction(string name, KSActionKind kind, KSArgs arguments, Action<Fields> responder) =>
        actions[name] = (arguments, responder);

    /// <summary>Runs an action, as a campaign would: <c>RunAction("Goto Screen", new() { ["screen"] = "store" })</c>.</summary>
    /// <param name="arguments">Missing arguments get their defaults.</param>
    public void RunAction(string name, Fields? arguments = null)
    {
        var (declared, responder) = actions[name];
        responder(KSUtils.Merge(arguments, declared.Declared.ToDictionary(argument => argument.Name, argument => argument.Default)));
    }

    void AskForAdsConsent()
    {
        if (Scenes.Find<NativeAlert>() != null) return;
        var question = new DialogConfig(Locale.GetString("AD_CARD_TITLE"), Locale.GetString("AD_CONSENT_QUESTION"),
            Locale.GetString("YES_TEXT"), Locale.GetString("NO_TEXT"));
        NativeAlert.Show(question, yes => RunAction("KS SetAdsConsent", new() { ["HasConsent"] = yes }));
        Shared.Get<LocalNativeSide>().MessageListener?.Invoke(
            "ask_adsconsent", question.message, KestruneSDK.Instance.PlayerId, KSTimeKeeper.LocalInt64);
    }
}
