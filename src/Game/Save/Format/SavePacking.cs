using System.Buffers;
using MessagePack;

namespace Vorniks;

/// <summary>A save map as MessagePack. Needs no running game.</summary>
public static class SavePacking
{
    const int DeepestNesting = 32;

    public static byte[] Pack(SaveMap map)
    {
        var bytes = new ArrayBufferWriter<byte>(1 << 14);
        var writer = new MessagePackWriter(bytes);
        Write(ref writer, new(map));
        writer.Flush();
        return bytes.WrittenSpan.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are anything but exactly one map.</exception>
    public static SaveMap Unpack(byte[] data)
    {
        try
        {
            var reader = new MessagePackReader(data);
            return Read(ref reader, depth: 0) is SaveMap map && reader.End ? map : throw new InvalidDataException("This is not one map.");
        }
        catch (Exception fault) when (fault is MessagePackSerializationException or EndOfStreamException or OverflowException)
        {
            throw new InvalidDataException(fault.Message, fault);
        }
    }

    static void Write(ref MessagePackWriter writer, SaveValue value)
    {
        switch (value.Plain)
        {
            case null: writer.WriteNil(); break;
            case bool flag: writer.Write(flag); break;
            case long number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case string text: writer.Write(text); break;
            case SaveValue[] items:
                writer.WriteArrayHeader(items.Length);
                foreach (var item in items) Write(ref writer, item);
                break;
            case SaveMap map:
                writer.WriteMapHeader(map.Count);
                foreach (var entry in map)
                {
                    Write(ref writer, entry.Key);
                    Write(ref writer, entry.Value);
                }
                break;
        }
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
        var other => throw new InvalidDataException($"A saved game holds no {other}."),
    };

    // The reader refuses a count that the remaining bytes cannot hold, so a damaged one asks for no great memory.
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
