/*
 * Serializes by walking a value recursively into a UTF-8 buffer, and parses by copying a JSON
 * document into plain objects that outlive it. The two directions are not exact inverses: an enum
 * comes back as a string, and NaN as null. The only shared state is one spare buffer and writer
 * per thread.
 */
using System.Buffers;
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kestrune;

/// <summary>Converts between JSON text and dictionaries, lists and plain values. Keys keep their order. Any thread may use it.</summary>
public static class Json
{
    static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    // Reused, because a new buffer for each text would be most of the memory that an event allocates.
    [ThreadStatic] static (ArrayBufferWriter<byte>, Utf8JsonWriter)? spare;

    /// <summary>Enum values are written as their names, and infinite numbers and NaN as null.</summary>
    public static string Serialize(object? value)
    {
        var (bytes, writer) = spare ?? NewWriter();
        // Taken out while in use, because a value's ToString can call Serialize again, as that of
        // InboxMessage does. The inner call then makes its own writer, and a writer left
        // half-written by an exception is never reused.
        spare = null;
        Write(writer, value);
        writer.Flush();
        var text = Encoding.UTF8.GetString(bytes.WrittenSpan);
        writer.Reset();
        bytes.ResetWrittenCount();
        spare = (bytes, writer);
        return text;
    }

    /// <summary>Returns null if the text is not a single JSON object. Whole numbers become a <c>long</c>, others a <c>double</c>.</summary>
    public static Fields? ReadObject(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            using var document = JsonDocument.Parse(text);
            // An array or plain value at the root, such as [1], parses but fails the cast and
            // gives null.
            return Read(document.RootElement) as Fields;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    static (ArrayBufferWriter<byte>, Utf8JsonWriter) NewWriter()
    {
        var bytes = new ArrayBufferWriter<byte>();
        return (bytes, new(bytes, Readable));
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        // The order matters: strings and dictionaries are enumerable too, so they must be matched
        // before IEnumerable or they would become arrays.
        switch (value)
        {
            case string text: writer.WriteStringValue(text); break;
            case bool truth: writer.WriteBooleanValue(truth); break;
            case sbyte or byte or short or ushort or int or uint or long: writer.WriteNumberValue(Convert.ToInt64(value)); break;
            // A ulong above long.MaxValue would overflow in the case above, so it goes through
            // decimal.
            case ulong or decimal: writer.WriteNumberValue(Convert.ToDecimal(value)); break;
            case float number when float.IsFinite(number): writer.WriteNumberValue(number); break;
            case double number when double.IsFinite(number): writer.WriteNumberValue(number); break;
            case null or float or double: writer.WriteNullValue(); break;
            case IDictionary entries: WriteObject(writer, entries); break;
            case IEnumerable items: WriteArray(writer, items); break;
            default: writer.WriteStringValue(value.ToString()); break;
        }
    }

    static void WriteObject(Utf8JsonWriter writer, IDictionary entries)
    {
        writer.WriteStartObject();
        for (var entry = entries.GetEnumerator(); entry.MoveNext();)
        {
            writer.WritePropertyName(entry.Key.ToString()!);
            Write(writer, entry.Value);
        }
        writer.WriteEndObject();
    }

    static void WriteArray(Utf8JsonWriter writer, IEnumerable items)
    {
        writer.WriteStartArray();
        foreach (var item in items) Write(writer, item);
        writer.WriteEndArray();
    }

    static object? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                Fields fields = [];
                // The indexer lets a repeated key overwrite the earlier value, where Add would
                // throw: {"a":1,"a":2} gives 2.
                foreach (var member in element.EnumerateObject()) fields[member.Name] = Read(member.Value);
                return fields;
            // ToList copies the items at once; a lazy sequence would read the document after its
            // disposal.
            case JsonValueKind.Array: return element.EnumerateArray().Select(Read).ToList();
            case JsonValueKind.String: return element.GetString();
            // 5 becomes a long, while 5.0 and numbers beyond the range of long become a double.
            // Without the cast to object, the conditional would widen every long to double.
            case JsonValueKind.Number: return element.TryGetInt64(out var whole) ? whole : (object)element.GetDouble();
            case JsonValueKind.True or JsonValueKind.False: return element.GetBoolean();
            default: return null;
        }
    }
}
