using System.Reflection;

namespace Vorniks.LocalServices;

/// <summary>Connects the game with its services. The window, the samples and the tests all start here.</summary>
public static class Wiring
{
    /// <summary>The assemblies that contain templates and samples.</summary>
    public static Assembly[] Assemblies => [typeof(Gallery).Assembly, typeof(Wiring).Assembly];

    public static WorldSetup ForGame(WorldSetup setup) => setup with { Assemblies = Assemblies };

    /// <summary>Gives the running game its stand-ins for the outside world. A test may replace any of them afterwards.</summary>
    /// <param name="backend">Sends requests to the back end. The default is one in this process, in the player's folder.</param>
    public static void HandInServices(HttpMessageHandler? backend = null)
    {
        // The services on this computer need no network, so the game always counts as online.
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

    /// <summary>Everything that the publisher's SDK talks to is on this computer, even if the back end is not.</summary>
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
