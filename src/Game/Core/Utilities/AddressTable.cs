using System.Buffers;
using System.Text;
using MessagePack;

namespace Vorniks;

/// <summary>
/// The addresses of the back end: a scrambled MessagePack map, which the build creates from assets/Services/addresses.csv. The scrambling
/// only hides it from a casual look, so put no secret here.
/// </summary>
sealed record AddressTable(IReadOnlyDictionary<string, string?> Entries)
{
    public static AddressTable Read(byte[] bytes, string scrambleKey)
    {
        var reader = new MessagePackReader(ProcessStrings(bytes, scrambleKey));
        Dictionary<string, string?> entries = [];
        for (var left = reader.ReadMapHeader(); left > 0; left--) entries[reader.ReadString() ?? ""] = reader.ReadString();
        return new(entries);
    }

    public byte[] ToBytes(string scrambleKey)
    {
        var bytes = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(bytes);
        writer.WriteMapHeader(Entries.Count);
        foreach (var (key, value) in Entries)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Flush();
        return ProcessStrings(bytes.WrittenSpan, scrambleKey);
    }

    /// <summary>Scrambles plain data, and unscrambles scrambled data.</summary>
    static byte[] ProcessStrings(ReadOnlySpan<byte> data, string scrambleKey)
    {
        var key = Encoding.UTF8.GetBytes(scrambleKey);
        var copy = data.ToArray();
        for (var i = 0; i < copy.Length; i++) copy[i] ^= key[i % key.Length];
        return copy;
    }
}
