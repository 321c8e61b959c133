using System.Buffers;
using System.Runtime.InteropServices;
using System.Text;
using MessagePack;

namespace Vorniks;

/// <summary>
/// Packs a save map as MessagePack, and unpacks it. Damaged data can often still be unpacked, for example if one bit of a number has
/// flipped. So the last entry of the packed map is a checksum. Maps without a checksum are accepted, too.
/// </summary>
public static class SavePacking
{
    const string ChecksumKey = "checksum";
    const int DeepestNesting = 32, ChecksumDigits = 8;

    public static byte[] Pack(SaveMap map)
    {
        var entries = new SaveWriter();
        foreach (var (key, value) in map) entries.Add(key.Plain, value.Plain);
        return Pack([entries], new()).ToArray();
    }

    /// <summary>Packs the entries of all parts as one map, which replaces the buffer's content.</summary>
    internal static Memory<byte> Pack(IReadOnlyCollection<SaveWriter> parts, ArrayBufferWriter<byte> buffer)
    {
        buffer.ResetWrittenCount();
        var writer = new MessagePackWriter(buffer);
        writer.WriteMapHeader(parts.Sum(part => part.Count) + 1);
        foreach (var part in parts) writer.WriteRaw(part.Entries);
        writer.Write(ChecksumKey);
        writer.WriteStringHeader(ChecksumDigits);
        writer.Flush();
        buffer.Write(Checksum(buffer.WrittenSpan));
        return MemoryMarshal.AsMemory(buffer.WrittenMemory);
    }

    /// <exception cref="InvalidDataException">The data is damaged, or is not exactly one map.</exception>
    public static SaveMap Unpack(ReadOnlyMemory<byte> data)
    {
        // The reader can throw almost any exception for damaged data, but they all mean the same.
        try
        {
            var reader = new MessagePackReader(data);
            if (Read(ref reader, depth: 0) is not SaveMap map || !reader.End)
                throw new InvalidDataException("The file must hold exactly one map.");

            // The map may seem to have no checksum, because the value before it has a damaged length and has swallowed the checksum's key.
            // So the bytes are searched for the key, too.
            var isSealed = map.Has(ChecksumKey)
                || data.Length > ChecksumDigits && data.Span[..^(ChecksumDigits + 1)].EndsWith(Encoding.ASCII.GetBytes(ChecksumKey));
            if (isSealed && !data.Span.EndsWith(Checksum(data.Span[..^ChecksumDigits])))
                throw new InvalidDataException("The checksum does not match.");
            map.Remove(ChecksumKey);
            return map;
        }
        catch (Exception fault) when (fault is not InvalidDataException)
        {
            throw new InvalidDataException(fault.Message, fault);
        }
    }

    static byte[] Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        foreach (var next in bytes) sum = BitOperations.Crc32C(sum, next);
        return Encoding.ASCII.GetBytes($"{sum:x8}");
    }

    static object? Read(ref MessagePackReader reader, int depth) => reader.NextMessagePackType switch
    {
        _ when depth > DeepestNesting => throw new InvalidDataException("The values are nested too deeply."),
        MessagePackType.Nil when reader.TryReadNil() => null,
        MessagePackType.Boolean => reader.ReadBoolean(),
        MessagePackType.Integer => reader.ReadInt64(),
        MessagePackType.Float when reader.NextCode == MessagePackCode.Float32 => reader.ReadSingle(),
        MessagePackType.Float => reader.ReadDouble(),
        MessagePackType.String => reader.ReadString(),
        MessagePackType.Array => ReadList(ref reader, depth + 1),
        MessagePackType.Map => ReadMap(ref reader, depth + 1),
        var other => throw new InvalidDataException($"Unexpected {other} in a saved game."),
    };

    // The reader rejects a count that is too high for the remaining bytes, so a damaged count cannot allocate a huge array.
    static SaveValue[] ReadList(ref MessagePackReader reader, int depth)
    {
        var items = new SaveValue[reader.ReadArrayHeader()];
        for (var i = 0; i < items.Length; i++) items[i] = new(Read(ref reader, depth));
        return items;
    }

    static SaveMap ReadMap(ref MessagePackReader reader, int depth)
    {
        var map = new SaveMap();
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            var key = Read(ref reader, depth);
            if (key is not (string or long)) throw new InvalidDataException("A key is neither a text nor an integer.");
            map.Set(key, new(Read(ref reader, depth)));
        }
        return map;
    }
}
