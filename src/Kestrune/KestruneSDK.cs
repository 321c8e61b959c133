namespace Kestrune;

/// <summary>
/// The game's only access to the publisher's services. This component outlives every scene, and so do the handlers of its events, so remove
/// each handler that you add. This file starts the SDK; each service has its part of the class in a folder of its own.
/// </summary>
public sealed partial class KestruneSDK : Component
{
    readonly Once onKestruneSDKFullyStarted = new();
    KSStateStore stateStore = null!;
    KSTechInfo techInfo = null!;
    AppInbox inbox = null!;
    bool hasBegun;
    bool? isFirstLaunch;

    public static KestruneSDK Instance => Shared.Find<KestruneSDK>() ?? Persistent.Create<KestruneSDK>();
    public static KSStateStore States => Instance.stateStore;
    public static IAnalytics Analytics => Instance.EventService;
    public static KSTechInfo Tech => Instance.techInfo;
    public static AppInbox Inbox => Instance.inbox;

    /// <summary>Completed when the player's id is known, even if registration or live operations are not ready yet.</summary>
    public static IOnce OnKestruneSDKFullyStarted => Instance.onKestruneSDKFullyStarted;

    public KestruneSDKConfig? AppConfig
    {
        get => field ??= KestruneSDKConfig.LoadFromResources();
        set;
    }

    public KSEventService EventService { get; private set; } = null!;
    public bool SandboxMode => AppConfig?.SandboxMode ?? true;

    /// <summary>True once the device has an id, or the start has given up waiting for one.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The id that the publisher gave this device; empty until it is registered.</summary>
    public string Ksdid => stateStore[KSDataState.STATE_DEVICE]["device_ksdid"]?.ToString() ?? "";

    public bool IsTestDevice => stateStore[KSDataState.STATE_DEVICE]["device_is_test"] is true;
    public string PlayerId => stateStore[KSDataState.STATE_USER]["user_id"]?.ToString() ?? "";

    /// <summary>Stays the same until the game is closed.</summary>
    public bool IsFirstLaunch => isFirstLaunch ??= NoteLaunch();

    /// <summary>Starts the SDK. Only the first call that finds a configuration has an effect.</summary>
    public void Initialize()
    {
        if (hasBegun) return;
        if (AppConfig == null)
        {
            KSLogger.LogError("SDK not configured - exiting Kestrune SDK init", logOnMainThread: true);
            return;
        }
        hasBegun = true;
        EventService.TrackAppLaunch();
        KSDeviceInfo.SetDeviceInfo();
        RegisterDevice();
        StartRoutine(StartUp());
    }

    public void SetPlayerID(string? playerId)
    {
        if (string.IsNullOrEmpty(playerId))
        {
            KSLogger.LogError("playerId cannot be null", logOnMainThread: true);
            return;
        }
        stateStore[KSDataState.STATE_USER].Set("user_id", playerId);
        SetLeanplumUserId(playerId);
        InitAds(playerId);
        onKestruneSDKFullyStarted.Complete(null);
    }

    // The order matters: the event service reports the start of a session as soon as it is created, and needs the states for that.
    protected override void OnCreated()
    {
        Object.AddComponent<KSTimeKeeper>();
        stateStore = Object.AddComponent<KSStateStore>();
        EventService = Object.AddComponent<KSEventService>();
        Object.AddComponent<KSCopyKsdid>();
        techInfo = Object.AddComponent<KSTechInfo>();
        inbox = Object.AddComponent<AppInbox>();
        NativeUtils.SdkObjectReady();
    }

    IEnumerator<Wait> StartUp()
    {
        EventService.InitializeAnalytics();
        InitCSManager();
        InitializeDeepLinks();
        InitializeLeanplum();
        if (SandboxMode) NativeUtils.ShowNativeAlert(new("Sandbox Mode", "Kestrune SDK is currently set to sandbox mode", "Ok", ""));
        if (Ksdid == "")
            while (pendingRegistration) yield return Wait.NextFrame;
        IsInitialized = true;
        NativeUtils.OstrelIsReady();
    }

    static bool NoteLaunch()
    {
        if (Preferences.Has(KSSystemNames.Prefs_PreviouslyLaunched)) return false;
        Preferences.SetInt(KSSystemNames.Prefs_PreviouslyLaunched, 1);
        return true;
    }
}
