using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Unicode;

namespace Vorniks;

/// <summary>
/// A value in a server's answer, which may be anything. The properties never throw: what is missing or of another type reads as null.
/// The <c>Need</c> methods throw an <see cref="InvalidDataException"/> instead, and <see cref="Read"/> turns that into a warning.
/// </summary>
public readonly struct JsonData(JsonElement element)
{
    /// <summary>Missing counts as null.</summary>
    public bool IsNull => element.ValueKind is JsonValueKind.Undefined or JsonValueKind.Null;

    public bool IsObject => element.ValueKind == JsonValueKind.Object;
    public bool IsArray => element.ValueKind == JsonValueKind.Array;

    /// <summary>Numbers, true and false read as they were written.</summary>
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

    /// <summary>"Mon, 01 Mar 2027 12:00:00 GMT", in local time.</summary>
    public DateTime? HttpDate => Date("ddd, dd MMM yyyy HH:mm:ss 'GMT'");

    /// <summary>"2027_03_01_12_00_00" in UTC, in local time.</summary>
    public DateTime? StampDate => Date("yyyy_MM_dd_HH_mm_ss");

    /// <summary>Empty unless it is an array.</summary>
    public IEnumerable<JsonData> Items => IsArray ? element.EnumerateArray().Select(item => new JsonData(item)) : [];

    /// <summary>In the order of the answer, each name once; empty unless it is an object.</summary>
    public IEnumerable<(string Name, JsonData Value)> Members =>
        IsObject ? element.EnumerateObject().Select(member => (member.Name, new JsonData(member.Value))) : [];

    bool IsNumber => element.ValueKind == JsonValueKind.Number;

    public JsonData this[string key] => IsObject && element.TryGetProperty(key, out var value) ? new(value) : default;

    public static JsonData? Parse(string text, out string? problem) => Parse(Encoding.UTF8.GetBytes(text), out problem);

    /// <summary>Null, with the reason, when the text is no JSON.</summary>
    public static JsonData? Parse(ReadOnlyMemory<byte> utf8, out string? problem)
    {
        // A broken letter spoils no more than itself.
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

    /// <summary>Also when its value is null.</summary>
    public bool Has(string key) => IsObject && element.TryGetProperty(key, out _);

    /// <summary>A member that is there and not null.</summary>
    public JsonData Need(string key) => this[key].IsNull ? throw Lacks(key, "a value") : this[key];

    public string NeedText(string key) => this[key].Text ?? throw Lacks(key, "a text");
    public int NeedInt(string key) => this[key].Int ?? throw Lacks(key, "a whole number");
    public long NeedLong(string key) => this[key].Long ?? throw Lacks(key, "a whole number");
    public double NeedNumber(string key) => this[key].Number ?? throw Lacks(key, "a number");
    public bool NeedFlag(string key) => this[key].Flag ?? throw Lacks(key, "true or false");
    public DateTime NeedHttpDate(string key) => this[key].HttpDate ?? throw Lacks(key, "a date");
    public DateTime NeedStampDate(string key) => this[key].StampDate ?? throw Lacks(key, "a date");
    public IEnumerable<JsonData> NeedItems(string key) => this[key].IsArray ? this[key].Items : throw Lacks(key, "a list");

    /// <summary>Null, and a warning, when something needed is not there. Build first, and change the game afterwards.</summary>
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

    // Within these years no time zone, and no span that is added later, leaves the calendar.
    DateTime? Date(string pattern) => DateTime.TryParseExact(Text, pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var utc)
        && utc.Year is >= 1900 and <= 9000 ? Clock.ToLocal(utc) : null;

    // Half of an escaped surrogate pair passes the parser, and throws only when its text is read.
    void ReadAllTexts()
    {
        _ = Text;
        foreach (var inner in Items.Concat(Members.Select(member => member.Value))) inner.ReadAllTexts();
    }
}
