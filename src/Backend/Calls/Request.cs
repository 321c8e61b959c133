using System.Globalization;
using System.Net;
using System.Text;

namespace Vorniks.Backend;

/// <summary>Everything that a handler works with: the call and its fields, the caller, the database, the world and the time.</summary>
public sealed class Request(Call call, Database db, Realm realm, long now)
{
    Dictionary<string, string>? fields;

    public Call Call => call;
    public Database Db => db;
    public Realm Realm => realm;

    /// <summary>In seconds since 1970, like all times in the back end. It may be earlier than in the previous call.</summary>
    public long Now => now;

    /// <summary>The player whose token came with the call; null without a valid token.</summary>
    public Player? PlayerOrNull { get; set; }

    public Player Player => PlayerOrNull ?? throw new Refusal(Refusal.NoToken);

    public bool IsVersionSupported => realm.Settings("players").GetProperty("versionKey")
        .ValueEquals(call.Header("version_key") ?? call.Header("Version-Key") ?? "");

    /// <summary>A field of the form or the query, unchecked; null if it is missing.</summary>
    public string? Field(string name) => (fields ??= ReadFields()).GetValueOrDefault(name);

    /// <summary>
    /// A field that other players may read, cut to this length, and without markup and control characters. It may be empty, but not
    /// missing.
    /// </summary>
    public string Text(string name, int longest) => PlayerText.Clean(Field(name) ?? throw new Refusal(Refusal.BadField), longest);

    /// <summary>Refuses the call if the field is missing, not a whole number or out of range.</summary>
    public long Number(string name, long least = 0, long most = int.MaxValue) =>
        long.TryParse(Field(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
        && number >= least && number <= most
            ? number
            : throw new Refusal(Refusal.BadField);

    public bool Flag(string name) => Field(name)?.ToLowerInvariant() switch
    {
        "true" or "1" => true,
        "false" or "0" => false,
        _ => throw new Refusal(Refusal.BadField),
    };

    /// <summary>Counts this call under a key, such as "chat 17". On a server, calls beyond the limit are answered with 503.</summary>
    public void Limit(string key, int most, int perSeconds)
    {
        if (realm.IsServer && !realm.Keep(() => new RateLimits()).Take(key, most, perSeconds, now)) throw new Refusal(Answer.Unavailable);
    }

    Dictionary<string, string> ReadFields()
    {
        Dictionary<string, string> read = [];
        foreach (var pair in $"{Encoding.UTF8.GetString(call.Body)}&{call.Query.TrimStart('?')}".Split('&'))
            if (pair.Split('=', 2) is [var name, var value]) read.TryAdd(WebUtility.UrlDecode(name), WebUtility.UrlDecode(value));
        return read;
    }
}
