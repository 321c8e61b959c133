using Kestrune;
using Vorniks.LocalServices;

namespace Vorniks.Benchmarks;

/// <summary>
/// The files of a player who owns everything, is in a guild, a hunt and an event, allows analytics, and left a day ago. A separate process
/// writes them, so that every measured start is a cold one.
/// </summary>
static class MaturePlayer
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, nameof(MaturePlayer));

    public static void Save()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        var yesterday = new ManualClock(DateTime.UtcNow.AddDays(-1));
        using var game = new HeadlessGame(setup => setup with { PlayerFolder = Folder, Clock = yesterday });
        KeepWorldOnDisk();
        A.RichPlayer()
            .With(() => Array.Fill(Inventory.skillPointsAssigned, 20))
            .With(() => (Game.nickname, ConsentHelper.Data.Value) = ("Zorbo", true))
            .PlaysInHunt(game);
        game.JoinTournament(score: 40, minutes: 30);
        game.FinishTournament();
        Arena.CollectResults();
        game.Play(seconds: 5);
    }

    public static void CopyTo(string playerFolder)
    {
        if (!Directory.Exists(Folder)) throw new InvalidOperationException("There is no saved game yet: run \"player\" first.");
        foreach (var file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(Path.Combine(playerFolder, Path.GetRelativePath(Folder, file)));
            copy.Directory!.Create();
            File.Copy(file, copy.FullName);
        }
    }

    // Waits for each answer, because a game without a window would run far ahead of the back end's thread.
    static void KeepWorldOnDisk()
    {
        var backend = new HttpMessageInvoker(new EmbeddedBackend(EmbeddedBackend.Start(Folder)));
        Shared.Get<LocalTransport>().Serve(RequestWrapper.baseUrl, request => backend.SendAsync(request, default).Result);
    }
}
