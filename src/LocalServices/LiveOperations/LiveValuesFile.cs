/*
 * Reads live values from a JSON file with two levels, variables and their keys, and reads it again
 * only if its write time has changed. LocalLiveOperations polls ReadIfChanged and delivers Values
 * again when it returns true. Parse walks through the file with EnterObject, NextName and
 * NextValue. Each of them moves the same reader forward, so their order must match the nesting of
 * the file.
 */
using System.Text;
using System.Text.Json;

namespace Vorniks.LocalServices;

/// <summary>Live values from a file: { "Gold Parameters": { "gold_start_game": 1000 } }. A missing or damaged file has none.</summary>
sealed class LiveValuesFile(string path)
{
    static readonly JsonReaderOptions HandWritten = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    // The date that the system returns for a missing file.
    static readonly DateTime Absent = DateTime.FromFileTimeUtc(0);

    /// <summary>
    /// Starts as Absent, so a file that is missing from the outset counts as unchanged.
    /// </summary>
    DateTime written = Absent;

    public LiveValues Values { get; private set; } = [];

    public bool ReadIfChanged()
    {
        try
        {
            var date = File.GetLastWriteTimeUtc(path);
            if (date == written) return false;
            (written, Values) = (date, []);
            // If the file has been deleted, Values stays empty and the result is true, so its old
            // values are withdrawn.
            if (date != Absent) Values = Parse(File.ReadAllBytes(path));
        }
        catch (JsonException fault)
        {
            // The library ends its message with a position counted from 0. It is cut off, because
            // the log line gives row and column from 1.
            var what = fault.Message.Split(" LineNumber:")[0];
            Log.Error($"{path}, row {fault.LineNumber + 1}, column {fault.BytePositionInLine + 1}: {what}");
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            Log.Error(path, fault);
            return false;
        }
        // A syntax error also ends here: the values are now empty, which the caller has to
        // deliver.
        return true;
    }

    LiveValues Parse(ReadOnlySpan<byte> json)
    {
        if (json.StartsWith(Encoding.UTF8.Preamble)) json = json[Encoding.UTF8.Preamble.Length..];
        var reader = new Utf8JsonReader(json, HandWritten);
        LiveValues values = [];
        try
        {
            EnterObject(ref reader);
            while (NextName(ref reader) is { } variable)
            {
                EnterObject(ref reader);
                while (NextName(ref reader) is { } key) values.Set(variable, key, NextValue(ref reader), path);
            }
            // Throws if anything but blanks and comments follows.
            reader.Read();
            return values;
        }
        catch (Exception fault) when (fault is FormatException or InvalidOperationException)
        {
            // Finds the position of the last token, counted from 0 as the library does. If a 5
            // stands where '{' is expected in the second row, after two blanks and "a": with a
            // blank, 9 bytes precede it and the line break is at index 1. That gives row 1 and
            // column 9 - 1 - 1 = 7, logged as row 2, column 8.
            var before = json[..(int)reader.TokenStartIndex];
            throw new JsonException(fault.Message, null, before.Count((byte)'\n'), before.Length - before.LastIndexOf((byte)'\n') - 1);
        }
    }

    static void EnterObject(ref Utf8JsonReader reader)
    {
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw new FormatException("Expected '{'.");
    }

    /// <summary>
    /// Within an object, a name or the closing brace comes next, so null means that the brace has
    /// been consumed and the object is done.
    /// </summary>
    static string? NextName(ref Utf8JsonReader reader) =>
        reader.Read() && reader.TokenType == JsonTokenType.PropertyName ? reader.GetString() : null;

    /// <summary>
    /// The type of the result depends on how the number is written: 1000 becomes an int, but 1.5
    /// and 3000000000 become doubles. Null, lists and nested objects are refused.
    /// </summary>
    static object NextValue(ref Utf8JsonReader reader)
    {
        reader.Read();
        return reader.TokenType switch
        {
            JsonTokenType.Number when reader.TryGetInt32(out var whole) => whole,
            JsonTokenType.Number => reader.GetDouble(),
            JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
            JsonTokenType.String => reader.GetString()!,
            _ => throw new FormatException("Expected a number, a text, true or false."),
        };
    }
}
