using System.Reflection;

namespace Vorniks.LocalServices;

/// <summary>Puts the game together for one machine. The window, the samples and the tests all start here.</summary>
public static class Wiring
{
    /// <summary>Those that hold templates and samples.</summary>
    public static Assembly[] Assemblies => [typeof(Gallery).Assembly, typeof(Wiring).Assembly];

    public static WorldSetup ForGame(WorldSetup setup) => setup with { Assemblies = Assemblies };

    /// <summary>Hands the stand-ins for the outside world to the running game. A test may replace any of them afterwards.</summary>
    /// <param name="backend">The way to the back end; by default to one in this process, whose world lies in the player's folder.</param>
    public static void HandInServices(HttpMessageHandler? backend = null)
    {
        // Every service is on this machine, so a pulled cable takes nothing away.
        Device.IsReachable = true;
        Shared.Set(backend as INetworkTime ?? Shared.Made<LocalNetworkTime>());
        Shared.Set<IExceptionHook>(new LocalExceptionLog());
        Shared.Set<INotificationPluginInterface>(NotificationPluginDesktop.Start());
        Shared.Set<ICloudSaveProvider>(new FirebaseCloudSave((backend as RemoteBackend)?.Address));
        Shared.Set<ICloudFiles>(new LocalCloudFiles(Path.Combine(World.Current.Setup.PlayerFolder, "cloud")));
        Shared.Set<IChatDatabase>(new BackendChat());
        var transport = Shared.Set(new LocalTransport(Http.Transport));
        Http.Transport = transport;
        Shared.Set<IGameServices>(new LocalGameServices());
        HandInPublisher(transport);
        CoreServices.Start();

        RequestWrapper.Initialize((backend as RemoteBackend)?.Address);
        transport.Serve(RequestWrapper.baseUrl, backend ?? new EmbeddedBackend(EmbeddedBackend.Start(World.Current.Setup.PlayerFolder)));
    }

    /// <summary>All that the publisher's SDK talks to stays on this computer, also when the back end does not.</summary>
    static void HandInPublisher(LocalTransport transport)
    {
        Shared.Set<ILiveOperations>(Shared.Made<LocalLiveOperations>());
        Shared.Set<INativeSide>(Shared.Made<LocalNativeSide>());
        Shared.Set<INativeInbox>(Shared.Made<LocalInbox>());
        Shared.Set<IStore>(Shared.Made<LocalStore>());
        Shared.Set<IPurse>(Shared.Made<LocalStore>());
        Shared.Set<IAdMediator>(Shared.Made<LocalAds>());
        Shared.Set<IAttribution>(new LocalAttribution());
        Shared.Set<IDesignAnalytics>(new LocalDesignAnalytics());
        Shared.Set<ISocialEvents>(new LocalSocialEvents());
        Shared.Made<LocalPublisher>().RegisterWith(transport);
    }
}
