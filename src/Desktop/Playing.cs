using Vorniks.LocalServices;

namespace Vorniks.Desktop;

/// <summary>The game as the player starts it.</summary>
static class Playing
{
    public const string Title = "Vorniks";

    public static int Play(Arguments arguments)
    {
        QuickStart.Begin(arguments.Folder);
        var log = new LogFile(Path.Combine(arguments.Folder, "errors.log"));
        var world = new World(Wiring.ForGame(new() { PlayerFolder = arguments.Folder, Log = log.Write }));
        var placeFile = PlayerFiles.Claim() ? Path.Combine(arguments.Folder, "window.txt") : null;
        var window = new GameWindow(world) { Title = Title, PlaceFile = placeFile, Speed = arguments.Speed };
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
