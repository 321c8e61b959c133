namespace Kestrune;

// Questions that the system asks the player: alerts and permissions.
partial class KestruneSDK
{
    (Action? Positive, Action? Negative) alertHandlers;

    public static event Action<List<AndroidPermissionRequestResult>> OnAndroidPermissionCallback
    {
        add => Shared.Made<PermissionEvents>().Answered += value;
        remove => Shared.Made<PermissionEvents>().Answered -= value;
    }

    /// <summary>Shows an alert. Its handlers replace those of an alert that has not been answered yet.</summary>
    public void ShowNativeAlert(string title, string message, string btnLabelA, string btnLabelB, Action? btnHandlerA, Action? btnHandlerB)
    {
        alertHandlers = (btnHandlerA, btnHandlerB);
        NativeUtils.ShowNativeAlert(new(title, message, btnLabelA, btnLabelB));
    }

    public void ShowNativeAlert(string title, string message, string btnLabel, Action? btnHandler) =>
        ShowNativeAlert(title, message, btnLabel, "", btnHandler, alertHandlers.Negative);

    public void KSAlertCallback(string dialogResult)
    {
        var handler = dialogResult == "positive" ? alertHandlers.Positive : alertHandlers.Negative;
        // The handlers are cleared first, because the one that runs may show the next alert.
        alertHandlers = default;
        handler?.Invoke();
    }

    public AndroidPermissionStatusResponse GetAndroidPermissionStatus(string permission) =>
        NativeUtils.Side.GetPermissionStatus(permission);

    public void RequestAndroidPermissions(params string[] permissions) => NativeUtils.Side.RequestPermission(permissions);

    public bool GetAndroidShouldShowPermissionRationale(string permission) =>
        NativeUtils.Side.ShouldShowRequestPermissionRationale(permission);

    public void GotoAndroidAppSettings() => NativeUtils.Side.GotoAppSettings();

    /// <param name="jsonMsg">One JSON object per permission, with "Permission" and "RawStatus", joined by "|".</param>
    public void KSAndroidPermissionCallback(string jsonMsg)
    {
        KSLogger.LogWarning(
            "KestruneSDK, AndroidPermissionCallback - Response received from requesting native permissions: " + jsonMsg, true);
        Shared.Made<PermissionEvents>().Answered?.Invoke([.. jsonMsg.Split('|').Select(Json.ReadObject).OfType<Fields>().Select(Result)]);

        AndroidPermissionRequestResult Result(Fields read)
        {
            var (permission, status) = (KSUtils.TryGetString(read, "Permission"), KSUtils.GetValue(read, "RawStatus", 0));
            var isDenied = status == (int)NativeAndroidPermissionStatus.PERMISSION_DENIED;
            return new(permission, status, NeverAskAgain: isDenied && !GetAndroidShouldShowPermissionRationale(permission));
        }
    }

    sealed class PermissionEvents
    {
        public Action<List<AndroidPermissionRequestResult>>? Answered;
    }
}
