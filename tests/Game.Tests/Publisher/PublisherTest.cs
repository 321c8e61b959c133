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

    /// <summary>The names of the events that the upload service has.</summary>
    protected string[] Received =>
        [.. game.Publisher.Received.Where(record => record["ksdb_target"] is "event").Select(record => $"{record["event_name"]}")];

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Without the game's scene. All of the start has been answered when it returns.</summary>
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

    /// <summary>The process dies, and a new one begins.</summary>
    protected void Kill()
    {
        game.World.Abandon();
        Assert.Empty(game.TakeErrors());
        game = NewGame();
    }

    protected string PathOf(string name) => Path.Combine(folder, name);
    protected bool Logged(string words) => game.Log.Any(line => line.Text.Contains(words));

    /// <summary>What one of the outside services was told.</summary>
    protected static Dictionary<string, object?>[] Told(string service, string kind) =>
        [.. new Diary(service).Read().Where(line => kind.Equals(line["kind"]))];

    protected static Dictionary<string, object?> Part(Dictionary<string, object?> whole, string key) =>
        (Dictionary<string, object?>)whole[key]!;

    /// <summary>What a record holds before the keys that the SDK adds to all.</summary>
    protected static Dictionary<string, object?> OwnValues(Dictionary<string, object?> record) =>
        record.TakeWhile(entry => entry.Key != "economy_transaction_id" && !entry.Key.StartsWith("state_id_")).ToDictionary();

    HeadlessGame NewGame() => new(setup => setup with { PlayerFolder = folder, Clock = clock });
}
