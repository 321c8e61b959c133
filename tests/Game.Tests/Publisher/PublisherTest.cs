using Vorniks.LocalServices;

namespace Vorniks.Tests;

/// <summary>The SDK with its local services, in a game that can be killed and started again on the same folder.</summary>
public abstract class PublisherTest : IDisposable
{
    protected const string Uploads = "analytics/vorniks/v4";

    protected readonly List<(string Name, Dictionary<string, object?> Record, EconomyChange? Change)> tracked = [];
    protected HeadlessGame game;

    readonly string folder = Directory.CreateTempSubdirectory("vorniks-").FullName;
    readonly ManualClock clock = new();

    protected PublisherTest() => game = NewGame();

    protected static KestruneSDK Sdk => KestruneSDK.Instance;
    protected static IAnalytics SdkAnalytics => KestruneSDK.Analytics;
    protected IEnumerable<string> TrackedNames => tracked.Select(one => one.Name);

    /// <summary>The names of the events that the upload service has received.</summary>
    protected string[] Received =>
        [.. game.Publisher.Received.Where(record => record["ksdb_target"] is "event").Select(record => $"{record["event_name"]}")];

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Starts the SDK without the game's scene, and waits until all its first calls have been answered.</summary>
    protected void StartSdk(bool consents = true)
    {
        if (consents) ConsentHelper.Data.Value = true;
        Sdk.Initialize();
        Sdk.SetPlayerID("hunter");
        game.Step(10);
        Listen();
    }

    protected void Start(DescribedPlayer player) => player.Plays(game);
    protected void Listen() => SdkAnalytics.OnEventTracked += (name, record, change, _) => tracked.Add((name, record, change));

    /// <summary>Kills the game's process, and starts a new one.</summary>
    protected void Kill()
    {
        game.World.Abandon();
        Assert.Empty(game.TakeErrors());
        game = NewGame();
    }

    protected string PathOf(string name) => Path.Combine(folder, name);
    protected bool Logged(string words) => game.Log.Any(line => line.Text.Contains(words));

    /// <summary>Returns the entries of this kind that an outside service has received.</summary>
    protected static Dictionary<string, object?>[] Told(string service, string kind) =>
        [.. new Diary(service).Read().Where(line => kind.Equals(line["kind"]))];

    protected static Dictionary<string, object?> Part(Dictionary<string, object?> whole, string key) =>
        (Dictionary<string, object?>)whole[key]!;

    /// <summary>Returns the values of a record without those that the SDK adds to every record.</summary>
    protected static Dictionary<string, object?> OwnValues(Dictionary<string, object?> record) =>
        record.TakeWhile(entry => entry.Key != "economy_transaction_id" && !entry.Key.StartsWith("state_id_")).ToDictionary();

    HeadlessGame NewGame() => new(setup => setup with { PlayerFolder = folder, Clock = clock });
}
