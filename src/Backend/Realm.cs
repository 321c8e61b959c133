using System.Text.Json;

namespace Vorniks.Backend;

/// <summary>The world in one database: its seed, its time of creation, its settings, and what handlers remember between calls.</summary>
public sealed class Realm
{
    const string RememberedTables = """["guilds", "gifts", "hunts", "hunt_rewards"]""";

    /// <summary>
    /// After a restart, new ids continue from the world's age in seconds, but at most from this number. Otherwise a clock that is a century
    /// ahead would lead to ids of more than 31 bits, which the game cannot read.
    /// </summary>
    const long LatestFirstNumber = 1 << 30;

    readonly Dictionary<Type, object> kept = [];
    readonly BackendSetup setup;
    readonly JsonElement settings;

    Realm(BackendSetup setup, int seed, long birth)
    {
        this.setup = setup;
        Seed = seed;
        Birth = birth;
        settings = JsonElement.Parse(File.ReadAllBytes(Path.Combine(AssetFolder, "Services", "world.json")));
    }

    public int Seed { get; }

    /// <summary>When the world was created, in seconds since 1970. All schedules start from this time.</summary>
    public long Birth { get; }

    /// <summary>
    /// Eight hexadecimal digits that distinguish this world's ids from those of other worlds. Saved games keep such ids, and an id from
    /// another world must not match anything here.
    /// </summary>
    public string Tag => ((uint)Seed * 2654435761 ^ (uint)Birth).ToString("x8");

    public bool IsServer => setup.IsServer;
    public string AssetFolder => setup.AssetFolder;

    /// <summary>A section of assets/Services/world.json.</summary>
    public JsonElement Settings(string section) => settings.GetProperty(section);

    public double Setting(string section, string name) => Settings(section).GetProperty(name).GetDouble();

    /// <summary>
    /// Returns the one object of this type, and creates it on first use. A failed call does not undo changes to the object, so keep only
    /// data that can be computed again.
    /// </summary>
    public T Keep<T>(Func<T> make) where T : class
    {
        if (!kept.TryGetValue(typeof(T), out var one)) kept[typeof(T)] = one = make();
        return (T)one;
    }

    internal static Realm Load(Database db, BackendSetup setup, long now)
    {
        var known = db.One($"SELECT seed, birth FROM world", row => new Realm(setup, row.Int("seed"), row.Long("birth")));
        if (known != null)
        {
            // Saved games remember these ids, so a world that was restored from its copy must not use them again. Continuing at the world's
            // age in seconds skips them all, because no table gets a row every second.
            db.Run($"""
                INSERT INTO sqlite_sequence (name, seq)
                SELECT value, 0 FROM json_each({RememberedTables}) WHERE value NOT IN (SELECT name FROM sqlite_sequence)
                """);
            db.Run($"""
                UPDATE sqlite_sequence SET seq = max(seq, {Math.Min(now - known.Birth, LatestFirstNumber)})
                WHERE name IN (SELECT value FROM json_each({RememberedTables}))
                """);
            return known;
        }
        db.Run($"INSERT INTO world (seed, birth) VALUES ({setup.Seed}, {now})");
        return new(setup, setup.Seed, now);
    }
}
