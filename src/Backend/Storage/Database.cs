using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Vorniks.Backend;

/// <summary>
/// The connection to the database. In <c>db.Run($"DELETE FROM tokens WHERE player = {id}")</c>, every value in braces becomes a parameter,
/// never SQL. The command is prepared once and reused.
/// </summary>
public sealed class Database : IDisposable
{
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly SqliteConnection connection;

    internal Database(string path)
    {
        // A timeout of 0 would wait for a lock for ever.
        var options = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, ForeignKeys = true, DefaultTimeout = 1 };
        connection = new(options.ToString());
        connection.Open();
    }

    /// <returns>The number of rows that were changed.</returns>
    public int Run(FormattableString sql) => Command(sql).ExecuteNonQuery();

    /// <returns>The id of the new row.</returns>
    public long Insert(FormattableString sql)
    {
        Run(sql);
        return SQLitePCL.raw.sqlite3_last_insert_rowid(connection.Handle);
    }

    /// <summary>The first column of the first row; null if there is no row, or the value is NULL.</summary>
    public long? Number(FormattableString sql) => Command(sql).ExecuteScalar() as long?;

    /// <summary>The first row; the type's default if there is none.</summary>
    public T? One<T>(FormattableString sql, Func<Row, T> read)
    {
        using var reader = Command(sql).ExecuteReader();
        return reader.Read() ? read(new(reader)) : default;
    }

    public List<T> All<T>(FormattableString sql, Func<Row, T> read)
    {
        using var reader = Command(sql).ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(new(reader)));
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
    }

    internal static Database InMemory() => new(":memory:");

    /// <summary>Runs SQL as it stands, without parameters. Only for our own statements that are needed once.</summary>
    internal void RunScript(string sql)
    {
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }

    internal void InTransaction(Action work) => InTransaction(() =>
    {
        work();
        return true;
    });

    internal T InTransaction<T>(Func<T> work)
    {
        // A transaction that starts with a plain BEGIN and reads first can no longer write once another connection has written.
        Run($"BEGIN IMMEDIATE");
        try
        {
            var result = work();
            Run($"COMMIT");
            return result;
        }
        catch
        {
            // After some errors, SQLite has already rolled back by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run($"ROLLBACK");
            throw;
        }
    }

    SqliteCommand Command(FormattableString sql)
    {
        if (!commands.TryGetValue(sql.Format, out var command))
        {
            string[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(index => $"@p{index}")];
            command = new(string.Format(CultureInfo.InvariantCulture, sql.Format, names), connection);
            foreach (var name in names) command.Parameters.Add(new() { ParameterName = name });
            commands[sql.Format] = command;
        }
        for (var i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }
}
