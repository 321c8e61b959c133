namespace Vorniks.Engine;

/// <summary>Connects the game to real devices. Without them it is silent, offline and runs on a <see cref="PretendMachine"/>.</summary>
public static class RealDevices
{
    /// <summary>Call this before the game first uses a device. It does not wait until the devices are ready.</summary>
    public static void HandIn()
    {
        Shared.Set<ISoundDevice>(new Speakers(World.Current.Write));
        Shared.Set<IMachine>(new DesktopMachine(World.Current.Write));
        Http.Transport ??= new NetworkTransport();
    }
}
