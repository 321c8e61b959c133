using System.Globalization;
using System.Net;
using System.Text;

namespace Vorniks.Backend;

/// <summary>What a handler works with: the call and its fields, the caller, the database, the world and the time.</summary>
public sealed class Request(Call call, Database db, Realm realm, long now)
{
    Dictionary<string, string>? fields;

    public Call Call => call;
    public Database Db => db;
    public Realm Realm => realm;

    /// <summary>In seconds since 1970, as all times of the back end. It may be earlier than in the call before.</summary>
    public long Now => now;

    /// <summary>Whose token came with the call.</summary>
    public Player? PlayerOrNull { get; set; }

    public Player Player => PlayerOrNull ?? throw new Refusal(Refusal.NoToken);

    public bool IsVersionSupported => realm.Settings("players").GetProperty("versionKey")
        .ValueEquals(call.Header("version_key") ?? call.Header("Version-Key") ?? "");

    /// <summary>From the form or the query, as it came; null when it is missing.</summary>
    public string? Field(string name) => (fields ??= ReadFields()).GetValueOrDefault(name);

    /// <summary>Fit to be shown to others: cut to its length, without markup and control characters. It may be empty.</summary>
    public string Text(string name, int longest) => PlayerText.Clean(Field(name) ?? throw new Refusal(Refusal.BadField), longest);

    /// <summary>Refuses what is missing, not whole or out of range.</summary>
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

    /// <summary>Counts this call under a key, such as "chat 17". On a server, one too many ends with 503.</summary>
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
