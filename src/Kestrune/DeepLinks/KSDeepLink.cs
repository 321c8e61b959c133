/*
 * Cuts a link into parts with plain string splits, so a missing part comes out empty. The
 * constructor does all the work: it looks for a campaign code in the decoded text, then takes
 * scheme, route, query and path from the link itself or from one wrapped inside it.
 */
using System.Net;

namespace Kestrune;

/// <summary>A link that opened the game, split into its parts: scheme://domain/path/action?props. Any text is accepted.</summary>
public sealed class KSDeepLink
{
    public enum LinkSource { Unknown, Internal, Notification, Direct, Deferred }

    public KSDeepLink(LinkSource source, string url)
    {
        Log.Info("KSDeepLink: " + url);
        (Source, RawURL) = (source, WebUtility.UrlDecode(url));
        code = DeepLinkCodeFromRawUrl(RawURL);

        // A wrapped link is itself an encoded query value, so it is decoded before it is cut; a
        // direct link is cut undecoded.
        var link = After(url, "adj_deeplink=") is { } wrapped ? WebUtility.UrlDecode(wrapped) : url;
        Scheme = link.TrimStart(':').Split(':')[0];
        Route = (After(link, "://") ?? "").Split('?')[0];
        // From a=1&b&a=2, b is dropped and the later a wins.
        foreach (var pair in (After(link, "?") ?? "").Split('&'))
            if (pair.Split('=') is [var key, var value, ..]) Props[key] = value;

        // The route shop/items/sword gives the domain shop, the path items and sword, and the
        // action sword.
        var segments = Route.Split('/');
        (Domain, Path) = (segments[0], segments[1..]);
    }

    public LinkSource Source { get; }
    public string Scheme { get; }

    /// <summary>The part between "://" and the query.</summary>
    public string Route { get; }

    /// <summary>The whole link, URL-decoded.</summary>
    public string RawURL { get; }
    public string Domain { get; }
    public IReadOnlyList<string> Path { get; }
    public string Action => Path.Count > 0 ? Path[^1] : "";
    public Fields Props { get; } = [];

    /// <summary>The code of the campaign that made the link; empty if the link contains none.</summary>
    public string code { get; }

    static string DeepLinkCodeFromRawUrl(string rawUrl)
    {
        // With an empty host, the first marker would be a bare slash and match nearly any link.
        string[] markers = KestruneSDKConfig.Current.ShortLinkHost is { Length: > 0 } host
            ? [host + "/", "adjust_t=", "link_code="]
            : ["adjust_t=", "link_code="];
        // The longest rest belongs to the marker that ends first in the link.
        var afterFirstMarker = markers.Select(marker => After(rawUrl, marker)).MaxBy(rest => rest?.Length);
        if (afterFirstMarker?.Split('?', '&')[0] is { Length: > 0 } marked) return marked;
        // Without a marked code, a text such as abc123 counts as a code itself.
        if (rawUrl.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter))) return rawUrl;
        Log.Info("KestruneSDK.KSDeepLink.DeepLinkCodeFromRawURL : ");
        return "";
    }

    static string? After(string text, string marker) => text.Split(marker, 2) is [_, var rest] ? rest : null;
}
