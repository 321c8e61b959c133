namespace Vorniks.LocalServices;

/// <summary>
/// A scene for developers. It has a button for everything that the SDK can do, and logs every callback. Open it with
/// <c>show "SDK: start"</c>; the game never loads it. This file starts and ends the scene, and writes its log.
/// </summary>
public sealed partial class SampleRunner : Component
{
    public const string Path = "Sample";

    readonly List<Action> undoAtEnd = [], undoWhenDisabled = [];
    Label debugTxt = null!;
    ScrollList debugPanel = null!;

    public string LogText => debugTxt.Text;

    static KestruneSDK Sdk => KestruneSDK.Instance;
    static IAnalytics Analytics => KestruneSDK.Analytics;

    protected override void OnCreated()
    {
        ConsentHelper.Data.Value = true;
        HearSupport();
        HearNotifications();
        HearLiveOperations();
        HearDeepLinks();
        Hear(undoAtEnd, nameof(KestruneSDK.OnAndroidPermissionCallback), LogPermissions);
        Hear(undoAtEnd, nameof(AppInbox.OnInboxChanged), (int _) => RefreshInbox(), KestruneSDK.Inbox);
        KestruneSDK.OnDeviceRegistrationComplete.OnCompleted(LogRegistration);
        Sdk.Initialize();
        HearTracking();
    }

    protected override void OnStarted()
    {
        LogToUI("[KestruneSDK] SDK version: " + KSSDKVersion.version);
        LogToUI("[KSDeviceInfo] Build number: " + KSDeviceInfo.GameBuildNumber);
        LogToUI("[KSDeviceInfo] Version: " + KSDeviceInfo.GameVersion);
        LogToUI("[KSDeviceInfo] Bundle id: " + KSDeviceInfo.BundleId);
        LogToUI("[KSDeviceInfo] Advertising id: " + KSDeviceInfo.Gaid);
        LogToUI("[KSDeviceInfo] Android id: " + KSDeviceInfo.AndroidId);
        LogToUI("[PackageInfo] Store : GooglePlay");
    }

    protected override void OnEnabled() => HearAds();
    protected override void OnDisabled() => Undo(undoWhenDisabled);

    protected override void OnDestroyed()
    {
        Undo(undoAtEnd);
        Undo(undoAfterPurchase);
    }

    void LogToUI(string message)
    {
        Log.Info(message);
        if (!this.IsAlive()) return;
        debugTxt.Text += message + "\n";
        Widget.LayOutNow();
        debugPanel.Distance = debugPanel.Range;
    }

    Action Says(string message) => () => LogToUI(message);
    Action<T> Says<T>(string prefix) => value => LogToUI(prefix + value);

    static string Lines(IEnumerable<KeyValuePair<string, object?>>? entries) =>
        string.Join('\n', entries?.Select(entry => $" - {entry.Key}:{entry.Value}") ?? []);

    /// <summary>Adds a handler to an event, and notes how to remove it, because the SDK outlives this scene.</summary>
    /// <param name="source">Null for a static event of <see cref="KestruneSDK"/>.</param>
    static void Hear(List<Action> undo, string eventName, Delegate handler, object? source = null)
    {
        var heard = (source?.GetType() ?? typeof(KestruneSDK)).GetEvent(eventName)!;
        heard.AddEventHandler(source, handler);
        undo.Add(() => heard.RemoveEventHandler(source, handler));
    }

    static void Undo(List<Action> undo)
    {
        foreach (var step in undo) step();
        undo.Clear();
    }
}
