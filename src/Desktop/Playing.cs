using Vorniks.LocalServices;

namespace Vorniks.Desktop;

/// <summary>The game as the player starts it.</summary>
static class Playing
{
    public const string Title = "Vorniks";

    public static int Play(Arguments arguments)
    {
        // A second game on the folder only says so, and leaves no trace there.
        using var claim = new FolderClaim(arguments.Folder);
        string? OwnFile(string name) => claim.IsRefused ? null : Path.Combine(arguments.Folder, name);
        if (!claim.IsRefused) QuickStart.Begin(arguments.Folder);

        var log = new LogFile(OwnFile("errors.log"));
        var world = new World(Wiring.ForGame(new() { PlayerFolder = arguments.Folder, Log = log.Write }));
        Shared.Set(claim);
        var window = new GameWindow(world) { Title = Title, PlaceFile = OwnFile("window.txt"), Speed = arguments.Speed };
        try
        {
            window.Run(Begin);
            return 0;
        }
        catch (Exception fault) when (fault is not NoDisplayException)
        {
            log.Write(new(LogLevel.Error, $"The game had to stop: {fault.GetType().Name}: {fault.Message}", fault));
            return 1;
        }
    }

    static void Begin()
    {
        Log.IsVerbose = false;
        RealDevices.HandIn();
        Wiring.HandInServices();
        LoadingScene.Begin();
    }
}
