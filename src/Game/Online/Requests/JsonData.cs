using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Unicode;

namespace Vorniks;

/// <summary>
/// A value in a server's answer, which may contain anything. The properties never throw: a value that is missing or of another type reads
/// as null. The <c>Need</c> methods throw an <see cref="InvalidDataException"/> instead, and <see cref="Read"/> turns that into a warning.
/// </summary>
public readonly struct JsonData(JsonElement element)
{
    /// <summary>Also true if the value is missing.</summary>
    public bool IsNull => element.ValueKind is JsonValueKind.Undefined or JsonValueKind.Null;

    public bool IsObject => element.ValueKind == JsonValueKind.Object;
    public bool IsArray => element.ValueKind == JsonValueKind.Array;

    /// <summary>Numbers, true and false are returned as they were written.</summary>
    public string? Text => element.ValueKind switch
    {
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number or JsonValueKind.True or JsonValueKind.False => element.GetRawText(),
        _ => null,
    };

    public int? Int => IsNumber && element.TryGetInt32(out var number) ? number : null;
    public long? Long => IsNumber && element.TryGetInt64(out var number) ? number : null;
    public double? Number => IsNumber && element.TryGetDouble(out var number) && double.IsFinite(number) ? number : null;
    public bool? Flag => element.ValueKind is JsonValueKind.True or JsonValueKind.False ? element.GetBoolean() : null;

    /// <summary>A date like "Mon, 01 Mar 2027 12:00:00 GMT", converted to local time.</summary>
    public DateTime? HttpDate => Date("ddd, dd MMM yyyy HH:mm:ss 'GMT'");

    /// <summary>A date in UTC like "2027_03_01_12_00_00", converted to local time.</summary>
    public DateTime? StampDate => Date("yyyy_MM_dd_HH_mm_ss");

    /// <summary>The elements of an array; empty for anything else.</summary>
    public IEnumerable<JsonData> Items => IsArray ? element.EnumerateArray().Select(item => new JsonData(item)) : [];

    /// <summary>The members of an object in the order of the answer, with unique names; empty for anything else.</summary>
    public IEnumerable<(string Name, JsonData Value)> Members =>
        IsObject ? element.EnumerateObject().Select(member => (member.Name, new JsonData(member.Value))) : [];

    bool IsNumber => element.ValueKind == JsonValueKind.Number;

    public JsonData this[string key] => IsObject && element.TryGetProperty(key, out var value) ? new(value) : default;

    public static JsonData? Parse(string text, out string? problem) => Parse(Encoding.UTF8.GetBytes(text), out problem);

    /// <summary>Returns null if the text is not valid JSON, and says why in <paramref name="problem"/>.</summary>
    public static JsonData? Parse(ReadOnlyMemory<byte> utf8, out string? problem)
    {
        // Broken characters are replaced, so that they do not make the whole answer unreadable.
        if (!Utf8.IsValid(utf8.Span)) return Parse(Encoding.UTF8.GetString(utf8.Span), out problem);
        try
        {
            using var document = JsonDocument.Parse(utf8, new() { AllowDuplicateProperties = false });
            var data = new JsonData(document.RootElement.Clone());
            if (utf8.Span.IndexOf(@"\ud"u8) >= 0 || utf8.Span.IndexOf(@"\uD"u8) >= 0) data.ReadAllTexts();
            problem = null;
            return data;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or ArgumentException)
        {
            problem = fault.Message;
            return null;
        }
    }

    /// <summary>True if the member exists, even if its value is null.</summary>
    public bool Has(string key) => IsObject && element.TryGetProperty(key, out _);

    /// <summary>Returns a member. Throws if it is missing or null.</summary>
    public JsonData Need(string key) => this[key].IsNull ? throw Lacks(key, "a value") : this[key];

    public string NeedText(string key) => this[key].Text ?? throw Lacks(key, "a text");
    public int NeedInt(string key) => this[key].Int ?? throw Lacks(key, "a whole number");
    public long NeedLong(string key) => this[key].Long ?? throw Lacks(key, "a whole number");
    public double NeedNumber(string key) => this[key].Number ?? throw Lacks(key, "a number");
    public bool NeedFlag(string key) => this[key].Flag ?? throw Lacks(key, "true or false");
    public DateTime NeedHttpDate(string key) => this[key].HttpDate ?? throw Lacks(key, "a date");
    public DateTime NeedStampDate(string key) => this[key].StampDate ?? throw Lacks(key, "a date");
    public IEnumerable<JsonData> NeedItems(string key) => this[key].IsArray ? this[key].Items : throw Lacks(key, "a list");

    /// <summary>
    /// Returns null and logs a warning if <paramref name="read"/> does not find a value that it needs. <paramref name="read"/> should only
    /// build an object, and not change the game, because it may fail halfway.
    /// </summary>
    public T? Read<T>(Func<JsonData, T> read, string warning) where T : class?
    {
        try
        {
            return read(this);
        }
        catch (InvalidDataException fault)
        {
            Log.Warning(warning + fault.Message);
            return null;
        }
    }

    public override string ToString() => IsNull ? "null" : element.GetRawText();

    static InvalidDataException Lacks(string key, string what) => new($"\"{key}\" is not {what}.");

    // Dates outside these years are refused: converting them to local time, or adding a time span later, could leave the range of DateTime.
    DateTime? Date(string pattern) => DateTime.TryParseExact(Text, pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var utc)
        && utc.Year is >= 1900 and <= 9000 ? Clock.ToLocal(utc) : null;

    // The parser accepts half of an escaped surrogate pair, and only reading the string throws. So every string is read here once.
    void ReadAllTexts()
    {
        _ = Text;
        foreach (var inner in Items.Concat(Members.Select(member => member.Value))) inner.ReadAllTexts();
    }
}
