namespace Kestrune;

// Starts the live-operations service once the player agrees, and holds back everything for the service until then.
partial class KestruneSDK
{
    readonly BinOnce leanplumInitialized = new();
    readonly LeanplumTracker leanplumTracker = new();

    // Properties that wait for the service. They are merged, because a queue would grow with every save if the service never starts.
    readonly Fields waitingProperties = [];

    /// <summary>Raised when the service has delivered new values for its variables, or has finished a forced update.</summary>
    public static event Action OnResourcesChanged
    {
        add
        {
            LiveVariables.Instance.Changed += value;
            Shared.Made<ForcedUpdate>().Done += value;
        }
        remove
        {
            LiveVariables.Instance.Changed -= value;
            Shared.Made<ForcedUpdate>().Done -= value;
        }
    }

    /// <summary>Completed when the service has started, or has failed to start. Without the data consent, this never happens.</summary>
    public static IBinOnce LeanplumInitialized => Instance.leanplumInitialized;

    public LiveVariable KSOpsSettings { get; } =
        LiveVariables.Instance.Define("ks_sdk_settings", ("open_bidding_enabled", false), ("iap_timeout", 86_400_000));

    internal static ILiveOperations LiveOperations => Shared.Get<ILiveOperations>();

    public void SetPlayerProperty(string name, object value) => SetPlayerProperties(new() { [name] = value });

    public void SetPlayerProperties(Fields properties)
    {
        if (leanplumInitialized.True) LiveOperations.SetUserAttributes(properties);
        else
            foreach (var (name, value) in properties) waitingProperties[name] = value;
    }

    /// <summary>Lets a campaign ask the player to allow notifications.</summary>
    public void EnablePush() => leanplumInitialized.OnTrue(() => LiveOperations.Track("push_showdialog"));

    /// <summary>
    /// Defines an action that the service can run. When it has run, the message that the service was showing counts as closed.
    /// </summary>
    public void DefineAction(KSMsgOrAction msgOrAction)
    {
        if (msgOrAction.ReferenceName is not { } name) return;
        LiveOperations.DefineAction(name, msgOrAction.Kind, msgOrAction.Arguments, data =>
        {
            msgOrAction.Callback?.Invoke(data);
            OnActionContextResponse(name);
        });
    }

    void SetLeanplumUserId(string playerId) => leanplumInitialized.OnTrue(() => LiveOperations.SetUserId(playerId));

    void InitializeLeanplum()
    {
        leanplumTracker.Initialize();
        NativeUtils.Side.SubscribeToAppMessages(OnMessageReceived);
        NativeUtils.Side.SubscribeToPredefinedAction("Open URL");
        DefineAskForAdsConsent();
        DefineForceUpdateAction();
        if (IsTestDevice) leanplumInitialized.OnCompleted(CreateOpsState);

        var config = KestruneSDKConfig.Current;
        var (appId, key, isDevelopment) =
            SandboxMode && config.LeanplumSandboxAppId != "" ? (config.LeanplumSandboxAppId, config.LeanplumSandboxDevKey, true)
            : IsTestDevice ? (config.LeanplumAppId, config.LeanplumDevKey, true)
            : (config.LeanplumAppId, config.LeanplumProdKey, false);
        LiveOperations.Configure(Device.AppVersion, appId, key, isDevelopment);
        ConsentHelper.Data.OnGiven += () => LiveOperations.Start(StartHandler);
    }

    void StartHandler(bool success)
    {
        if (!success)
        {
            KSLogger.LogError("The live-operations service failed to start");
            leanplumInitialized.CompleteFalse(null);
            return;
        }
        leanplumInitialized.CompleteTrue(null);
        if (waitingProperties.Count > 0) LiveOperations.SetUserAttributes(waitingProperties);
        waitingProperties.Clear();
    }

    void DefineAskForAdsConsent() =>
        DefineAction(new("KS SetAdsConsent", KSActionKind.Action, new KSArgs().AddObjectKVP("HasConsent", false), data =>
        {
            if (data.TryGetValue("HasConsent", out var answer)) ConsentHelper.AdTargeting.Value = Convert.ToBoolean(answer);
            else KSLogger.LogWarning("Failed When Attempting to Set Consent for Ads!");
        }));

    void DefineForceUpdateAction()
    {
        const string unused = "DO NOT FILL THIS";
        var arguments = new KSArgs().AddActionField("Title", unused).AddActionField("Message", unused).AddActionField("Action", "");
        DefineAction(new("KS Force Content Update", KSActionKind.Message | KSActionKind.Action, arguments, _ =>
        {
            if (leanplumInitialized.Completed) Update();
            else leanplumInitialized.OnTrue(Update);
        }));

        static void Update() => LiveOperations.ForceContentUpdate(Shared.Made<ForcedUpdate>().Done);
    }

    /// <summary>Adds the current live values to the events of a test device.</summary>
    void CreateOpsState()
    {
        var ops = stateStore[KSDataState.STATE_OPS];
        foreach (var variable in LiveVariables.Instance.All)
            ops[variable.Name] = variable.Value.TryGetValue(LiveVariable.OnlyKey, out var only) && variable.Value.Count == 1
                ? only
                : Json.Serialize(variable.Value);
    }

    sealed class ForcedUpdate
    {
        public Action? Done;
    }
}
