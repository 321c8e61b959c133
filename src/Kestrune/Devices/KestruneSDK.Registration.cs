/*
 * Sends the device's data to the registration endpoint and passes the answer on. RegisterDevice
 * starts a routine that waits for the game to load and for a connection, then posts the data; the
 * two handlers complete onDeviceRegistrationComplete. An answer with an id is written to the state
 * store first, so listeners find it there. pendingRegistration becomes false when the request has
 * ended, or earlier if the device stays offline too long.
 */
using System.Text;

namespace Kestrune;

// Every launch registers the device with the publisher, which gives the device its id.
partial class KestruneSDK
{
    /// <summary>
    /// Looks are 5 seconds apart, so an offline device holds the start for 2 * 5 = 10 seconds, and
    /// the attempts stop after 12 * 5 = 60.
    /// </summary>
    const int SecondsBetweenLooks = 5, WaitsThatHoldTheStart = 2, MostWaits = 12;

    readonly Once<RegistrationResponse> onDeviceRegistrationComplete = new();
    bool pendingRegistration = true;

    /// <summary>Completed with null when the device could not be registered.</summary>
    public static IOnce<RegistrationResponse> OnDeviceRegistrationComplete => Instance.onDeviceRegistrationComplete;

    public void RegisterDevice() => StartRoutine(RegisterDeviceRoutine());

    IEnumerator<Wait> RegisterDeviceRoutine()
    {
        // The game loads first, because registering must not slow down its start.
        while (World.Current.IsLoading) yield return Wait.NextFrame;
        var data = RegistrationData.OfThisDevice().ToJson();
        for (var waits = 1; !Device.IsReachable; waits++)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (waits == MostWaits)
            {
                // Listeners must be told even though no request was sent. pendingRegistration
                // needs no change, because it has been false since the second wait.
                onDeviceRegistrationComplete.Complete(null);
                KSLogger.LogWarning("Device Registration connectivity timeout level 2 - stopping registration attempts completely");
                yield break;
            }
            if (waits != WaitsThatHoldTheStart) continue;
            KSLogger.LogWarning("Device Registration connectivity timeout level 1 - continuing init without registration info");
            // Only the hold on the start ends here. The loop goes on looking, and a connection
            // found later still registers the device.
            pendingRegistration = false;
        }
        KSLogger.Log($"Registering device with properties:\n{data}");
        var (address, body) = (KestruneSDKConfig.Current.RegistrationEndpoint, Encoding.UTF8.GetBytes(TransmitRegData.Wrap(data)));
        yield return Wait.For(ApiRequestDEPRECATED.Post(address, body, null, OnRegistrationSuccess, OnRegistrationFailure));
        pendingRegistration = false;
    }

    void OnRegistrationSuccess(string response)
    {
        var json = TransmitRegData.DecodedDataAsJsonString(response);
        var answer = RegistrationResponse.FromJson(json);
        if (answer == null) KSLogger.LogWarning("Error decoding device registration response: " + response);
        else
        {
            KSLogger.Log("Registration JSON reponse:" + json);
            answer = answer with { duration = ApiRequestDEPRECATED.LastKsResponseTime };
            // An answer without an id is not stored, so an id from an earlier launch is not
            // overwritten, but listeners still get the answer.
            if (answer.ksdid == "") KSLogger.LogWarning("Returned KSDID is empty");
            else KeepRegistration(answer);
        }
        onDeviceRegistrationComplete.Complete(answer);
    }

    void KeepRegistration(RegistrationResponse answer)
    {
        var device = stateStore[KSDataState.STATE_DEVICE];
        device.Set("device_ksdid", answer.ksdid);
        device.Set("device_is_test", answer.test_device);
        // Written now, because the usual write, five seconds later, could disturb a battle.
        stateStore.ForceWrite();
        // A message or an error is only logged; the id that came with it has already been stored.
        if (answer.message != "") KSLogger.Log("Registration message: " + answer.message);
        if (answer.error != "") KSLogger.Log("Registration error: " + answer.error);
        if (!SandboxMode && answer.test_device)
            NativeUtils.ShowNativeAlert(
                new("Test Device", "This device is currently registered as a test device on Kestrune's system", "Ok", ""));
    }

    void OnRegistrationFailure(string errMessage, long errCode)
    {
        KSLogger.LogWarning("Registration failed:\n" + errMessage);
        onDeviceRegistrationComplete.Complete(null);
    }
}
