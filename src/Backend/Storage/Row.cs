using Microsoft.Data.Sqlite;

namespace Vorniks.Backend;

/// <summary>The current row of a query, with its values by column name.</summary>
public readonly struct Row(SqliteDataReader reader)
{
    public bool IsNull(string column) => reader.IsDBNull(reader.GetOrdinal(column));
    public long Long(string column) => reader.GetInt64(reader.GetOrdinal(column));
    public int Int(string column) => reader.GetInt32(reader.GetOrdinal(column));
    public double Number(string column) => reader.GetDouble(reader.GetOrdinal(column));
    public bool Flag(string column) => Long(column) != 0;
    public string Text(string column) => reader.GetString(reader.GetOrdinal(column));
    public byte[] Bytes(string column) => reader.GetFieldValue<byte[]>(reader.GetOrdinal(column));
    public long? LongOrNull(string column) => IsNull(column) ? null : Long(column);
    public string? TextOrNull(string column) => IsNull(column) ? null : Text(column);
}
