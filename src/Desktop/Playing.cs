using Vorniks.LocalServices;

namespace Vorniks.Desktop;

/// <summary>Runs the game itself, as the player starts it.</summary>
static class Playing
{
    public const string Title = "Vorniks";

    public static int Play(Arguments arguments)
    {
        // A second game in the same folder only shows a message about that, and writes nothing there.
        using var claim = new FolderClaim(arguments.Folder);
        string? OwnFile(string name) => claim.IsRefused ? null : Path.Combine(arguments.Folder, name);
        if (!claim.IsRefused) QuickStart.Begin(arguments.Folder);

        var log = new LogFile(OwnFile("errors.log"));
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => TellOf((Exception)crash.ExceptionObject, log);
        try
        {
            var world = new World(Wiring.ForGame(new() { PlayerFolder = arguments.Folder, Log = log.Write }));
            Shared.Set(claim);
            var window = new GameWindow(world)
            {
                Title = Title, PlaceFile = OwnFile("window.txt"), Speed = arguments.Speed, IsPlain = arguments.IsPlain,
            };
            window.Run(() => Begin(arguments));
            return 0;
        }
        catch (Exception fault)
        {
            TellOf(fault, log);
            return 1;
        }
    }

    // In English, because the table of translated texts is gone together with the game.
    static void TellOf(Exception fault, LogFile log)
    {
        var (what, advice) = fault is NoDisplayException
            ? ($"{Title} cannot start without a display with OpenGL.", "A newer graphics driver may help.")
            : ($"{Title} had to stop.", "The next start goes on from your last saved game.");
        log.Write(new(LogLevel.Error, $"{what} {fault.GetType().Name}: {fault.Message}", fault));
        MessageBox.ShowError(Title, $"{what}\n\n{advice}" + (log.FilePath is { } file ? $"\nThe details are in\n{file}" : ""));
    }

    static void Begin(Arguments arguments)
    {
        Log.IsVerbose = false;
        RealDevices.HandIn();
        Wiring.HandInServices(arguments.Server is { } server ? new RemoteBackend(server) : null);
        Cheats.Instance.hasTools = arguments.HasCheats;
        LoadingScene.Begin();
    }
}
