using Vorniks.Backend;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>A player's folder and a clock, for tests that start several games one after the other.</summary>
public abstract class SaveFolderTest : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    protected readonly ManualClock clock = new();

    /// <summary>The number of chests that have been won but not opened, of all kinds together.</summary>
    protected static long SavedChests => Enum.GetValues<BonusType>().Sum(Inventory.ChestsInStock);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Creates a game that has not loaded anything yet.</summary>
    protected HeadlessGame Bare(GameBackend? backend = null) => new(OnTheFolder, backend);

    protected HeadlessGame Start(DescribedPlayer player) => new(player, OnTheFolder);

    /// <summary>Starts the game like the program does, and waits until the battle is there or the boot has stopped.</summary>
    protected HeadlessGame Start(GameBackend? backend = null)
    {
        var game = Bare(backend);
        Cheats.Instance.disableTutorials = Cheats.Instance.skipIntro = true;
        LoadingScene.Begin();
        game.PlayUntil(() => !game.World.IsLoading);
        return game;
    }

    protected string PathOf(string name) => Path.Combine(folder, name);

    protected string[] Contents() =>
    [
        .. Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order()
            .Select(file => $"{file} {File.GetLastWriteTimeUtc(file):O}"),
    ];

    protected static byte[] Stored(SaveMap map) => GameStateManager.EncodeData(SavePacking.Pack(map));

    protected static bool Shows(string key) =>
        Scenes.Root.FindAll<Label>().Any(label => label.ActiveInHierarchy && label.Text == Locale.GetString(key));

    WorldSetup OnTheFolder(WorldSetup setup) => setup with { PlayerFolder = folder, Clock = clock };
}
