namespace Vorniks.LocalServices;

/// <summary>Puts the game together for one machine. The window, the samples and the tests all start here.</summary>
public static class Wiring
{
    public static WorldSetup ForGame(WorldSetup setup) => setup with { Assemblies = [typeof(Gallery).Assembly] };

    /// <summary>Hands the stand-ins for the outside world to the running game. A test may replace any of them afterwards.</summary>
    public static void HandInServices()
    {
        Shared.Set<ILiveOperations>(new LocalLiveOperations());
    }
}
