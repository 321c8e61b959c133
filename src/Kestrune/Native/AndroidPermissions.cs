/*
 * Names and results for asking Android about permissions, where the enum numbers matter because
 * raw integers are cast to them.
 */
namespace Kestrune;

public static class AndroidPermissions
{
    public const string WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
}

public enum NativeAndroidPermissionStatus { PERMISSION_GRANTED = 0, PERMISSION_DENIED = -1 }

public enum AndroidPermissionStatusResponse
{
    PLATFORM_NOT_SUPPORTED = -1,
    PERMISSION_RESPONSE_GRANTED = 0,
    PERMISSION_RESPONSE_PROVIDE_RATIONALE = 1,
    PERMISSION_RESPONSE_CAN_REQUEST = 2,
}

public sealed record AndroidPermissionRequestResult(string Permission, int RawStatus, bool NeverAskAgain)
{
    /// <summary>
    /// The cast checks no range: -1 gives PERMISSION_DENIED, while 5 gives a value without a name.
    /// </summary>
    public NativeAndroidPermissionStatus Status => (NativeAndroidPermissionStatus)RawStatus;
}
