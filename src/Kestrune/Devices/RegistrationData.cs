/*
 * Collects the current device's ids and names and turns them into the JSON object sent on
 * registration; OfThisDevice reads the values, and ToJson writes that snapshot.
 */
namespace Kestrune;

/// <summary>The data that a device sends when it registers.</summary>
sealed record RegistrationData(string ksdid, string primary_id, string secondary_id, string device_name, string device_model)
{
    /// <summary>
    /// The primary id is Gaid, or InstallId when Gaid is null or empty.
    /// </summary>
    public static RegistrationData OfThisDevice() => new(
        KestruneSDK.Instance.Ksdid, KSDeviceInfo.Gaid is { Length: > 0 } advertisingId ? advertisingId : KSDeviceInfo.InstallId,
        KSDeviceInfo.AndroidId ?? "", KSDeviceInfo.DeviceName, KSDeviceInfo.DeviceModel);

    public string ToJson() => Json.Serialize(new Fields
    {
        ["ksdid"] = ksdid,
        ["primary_id"] = primary_id,
        ["secondary_id"] = secondary_id,
        ["install_key"] = "",
        ["platform"] = "android",
        ["device_name"] = device_name,
        ["device_model"] = device_model,
    });
}
