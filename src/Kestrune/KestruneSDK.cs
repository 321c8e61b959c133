namespace Kestrune;

/// <summary>The game's one door to the publisher's services. Its object outlives every scene.</summary>
public sealed partial class KestruneSDK : Component
{
    readonly Once<RegistrationResponse> onDeviceRegistrationComplete = new();
    readonly Once onKestruneSDKFullyStarted = new();
    bool initialized;

    public static KestruneSDK Instance => Shared.Find<KestruneSDK>() ?? Create();

    /// <summary>Completed with null when the device could not be registered.</summary>
    public static IOnce<RegistrationResponse> OnDeviceRegistrationComplete => Instance.onDeviceRegistrationComplete;

    /// <summary>Completed when the player's id is known.</summary>
    public static IOnce OnKestruneSDKFullyStarted => Instance.onKestruneSDKFullyStarted;

    /// <summary>The id that the publisher gave this device; empty until it is registered.</summary>
    public string Ksdid => onDeviceRegistrationComplete.Result?.ksdid ?? "";

    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        InitializeLeanplum();
        // No device is registered with the publisher yet, and nobody is to wait for it.
        onDeviceRegistrationComplete.Complete(null);
    }

    public void SetPlayerID(string? playerId)
    {
        if (string.IsNullOrEmpty(playerId)) Log.Error("playerId cannot be null");
        else onKestruneSDKFullyStarted.Complete(null);
    }

    /// <summary>Nobody is told yet.</summary>
    public void SetPlayerProperty(string name, object value) { }

    protected override void OnCreated() => Shared.Set(this);

    static KestruneSDK Create()
    {
        var carrier = SceneObject.Create("KestruneSDK");
        carrier.SurvivesScenes = true;
        return carrier.AddComponent<KestruneSDK>();
    }
}
