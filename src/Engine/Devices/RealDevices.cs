namespace Vorniks.Engine;

/// <summary>Without this a game is silent, has no network and runs on a <see cref="PretendMachine"/>.</summary>
public static class RealDevices
{
    /// <summary>Called by the window before the game's first use of any of them. It waits for none.</summary>
    public static void HandIn()
    {
        Shared.Set<ISoundDevice>(new Speakers(World.Current.Write));
        Shared.Set<IMachine>(new DesktopMachine(World.Current.Write));
        Http.Transport ??= new NetworkTransport();
    }
}
