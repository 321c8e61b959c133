namespace Vorniks.Backend;

/// <summary>
/// Applies the numbered SQL files of the folder Migrations. Each database lists the files that it has applied, so two branches may each add
/// one. A file that has shipped is never edited.
/// </summary>
static class Migrations
{
    static readonly SortedDictionary<int, string> scripts = new(typeof(Migrations).Assembly.GetManifestResourceNames()
        .Where(name => name.EndsWith(".sql")).ToDictionary(name => int.Parse(name.Split('_')[0]), Read));

    /// <exception cref="NewerWorldException">The database is from a later version of the game. Nothing was written to it.</exception>
    public static int[] Pending(Database db)
    {
        var applied = IsEmpty(db) ? [] : db.All($"SELECT number FROM migrations", row => row.Int("number"));
        return applied.All(scripts.ContainsKey) ? [.. scripts.Keys.Except(applied)] : throw new NewerWorldException();
    }

    public static bool IsEmpty(Database db) => db.Number($"SELECT count(*) FROM sqlite_schema") == 0;

    public static void Apply(Database db)
    {
        foreach (var number in Pending(db))
            db.InTransaction(() =>
            {
                db.RunScript(scripts[number]);
                db.Run($"INSERT INTO migrations (number) VALUES ({number})");
            });
    }

    static string Read(string name)
    {
        using var reader = new StreamReader(typeof(Migrations).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}

public sealed class NewerWorldException() : Exception("A later version of the game wrote this database; it is left as it is.");
