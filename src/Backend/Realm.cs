using System.Text.Json;

namespace Vorniks.Backend;

/// <summary>The world that one database holds: its seed, its birth, its settings, and what handlers remember between calls.</summary>
public sealed class Realm
{
    const string RememberedTables = """["guilds", "gifts", "hunts", "hunt_rewards"]""";

    /// <summary>The game reads numbers of 31 bits, and a clock may once have been a century ahead.</summary>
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

    /// <summary>In seconds since 1970. Schedules count from here.</summary>
    public long Birth { get; }

    /// <summary>Eight hexadecimal digits for ids that end up in saved games, so that those of another world match nothing.</summary>
    public string Tag => ((uint)Seed * 2654435761 ^ (uint)Birth).ToString("x8");

    public bool IsServer => setup.IsServer;
    public string AssetFolder => setup.AssetFolder;

    /// <summary>A section of assets/Services/world.json.</summary>
    public JsonElement Settings(string section) => settings.GetProperty(section);

    public double Setting(string section, string name) => Settings(section).GetProperty(name).GetDouble();

    /// <summary>One of each type, made on first use. A failed call does not undo it: keep only what can be worked out again.</summary>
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
            // Saved games remember these numbers, so a world that was put back from its copy must not give them out again. No table
            // gets a row each second.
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
