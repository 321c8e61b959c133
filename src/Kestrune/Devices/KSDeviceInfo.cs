namespace Kestrune;

public static class KSDeviceInfo
{
    public static string DeviceModel => Device.Model;
}
