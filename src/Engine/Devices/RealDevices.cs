namespace Vorniks.Engine;

/// <summary>Without these, the game is silent, has no network and runs on a <see cref="PretendMachine"/>.</summary>
public static class RealDevices
{
    /// <summary>Call this before the game first uses any of them. It does not wait until they are ready.</summary>
    public static void HandIn()
    {
        Shared.Set<ISoundDevice>(new Speakers(World.Current.Write));
        Shared.Set<IMachine>(new DesktopMachine(World.Current.Write));
        Http.Transport ??= new NetworkTransport();
    }
}
