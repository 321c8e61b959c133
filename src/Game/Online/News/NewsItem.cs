using System.Security.Cryptography;
using System.Text;

namespace Vorniks;

/// <summary>One entry of the news, in every language.</summary>
public sealed class NewsItem : IComparable<NewsItem>
{
    /// <summary>An address that begins like this names one of the game's own drawings: "drawing:news/news_1".</summary>
    const string DrawingScheme = "drawing:";

    public readonly Dictionary<string, string> title = [], content = [], actionLabel = [];
    public required string id;
    public DateTime date, endDate;
    public string textureAddress = "", actionType = "";

    /// <summary>"url" or "dlink", one separating character, and the address or link.</summary>
    public string action = "";

    public Sprite? texture;
    public NewsItemState state = new();

    public event Action? onTextureChanged;

    /// <summary>The drawing's name for a <see cref="PlaceView"/>; null unless the picture is a drawing from the folder "news".</summary>
    public string? Drawing => textureAddress.StartsWith(DrawingScheme, StringComparison.Ordinal)
        ? PlaceView.In("news").FirstOrDefault(path => DrawingScheme + path == textureAddress)
        : null;

    static string Language => Locale.GetCurrentLocale() ?? "en_US";

    bool HasPictureToFetch => textureAddress != "" && !textureAddress.StartsWith(DrawingScheme, StringComparison.Ordinal);

    // The id comes from the server, so it may not be a valid or safe file name.
    string PictureKey => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)), 0, 16);

    /// <summary>Returns null and logs a warning unless the entry has an id, both dates, and its texts in all languages.</summary>
    public static NewsItem? CreateFromJSON(JsonData entry)
    {
        if (entry["id"].Text is not { } id) return Refused("[NewsItem] No id provided in news item data.");
        if (entry["start_date"].HttpDate is not { } start || entry["end_date"].HttpDate is not { } end)
            return Refused("[NewsItem] Cannot parse dates for news item: " + id);
        if (entry["strings"].IsNull) return Refused("[NewsItem] No strings provided for the news item: " + id);

        var item = new NewsItem
        {
            id = id, date = start, endDate = end, state = { id = id },
            textureAddress = entry["asset_url"].Text ?? "",
            action = entry["action"].Text ?? "", actionType = entry["action_type"].Text ?? "",
        };
        return entry["strings"].Read(item.ReadStrings, $"[NewsItem] Cannot parse strings for news item: {id}\nException: ");
    }

    public string GetTitle() => title.GetValueOrDefault(Language, "");
    public string GetContent() => content.GetValueOrDefault(Language, "");
    public string? GetActionLabel() => actionLabel.GetValueOrDefault(Language) ?? actionLabel.GetValueOrDefault("en_US");

    public bool ShouldDisplay() =>
        date <= Clock.Now && (endDate == default || endDate >= Clock.Now) && GetTitle() != "" && GetContent() != "";

    public bool CanClaim() => action.Length > 5 && action.StartsWith("dlink", StringComparison.Ordinal);

    /// <summary>True if the item is new to the player. An item with a gift counts as new until the gift has been taken.</summary>
    public bool IsUnviewed() => ShouldDisplay() && (!state.visualized || CanClaim() && !state.claimed && GetActionLabel() != "");

    /// <summary>Sorts the latest item first.</summary>
    public int CompareTo(NewsItem? other) => -date.CompareTo(other?.date);

    public void LoadThumbnail()
    {
        if (texture != null || !HasPictureToFetch) return;
        texture = Graphics.GetLocalNewsfeedImage(PictureKey);
        if (texture == null) News.StartRoutine(DownloadImage());
    }

    public void ReplaceTexture(string newAddress)
    {
        if (HasPictureToFetch) Graphics.SaveLocalNewsfeedImage(PictureKey, null);
        (textureAddress, texture) = (newAddress, null);
        LoadThumbnail();
    }

    static NewsItem? Refused(string warning)
    {
        Log.Warning(warning);
        return null;
    }

    NewsItem ReadStrings(JsonData strings)
    {
        foreach (var language in Locale.languages)
        {
            title[language] = strings["Title"].NeedText(language);
            content[language] = strings["Content"].NeedText(language);
            actionLabel[language] = strings["ActionLabel"].NeedText(language);
        }
        return this;
    }

    IEnumerator<Wait> DownloadImage()
    {
        var request = Http.Get(textureAddress);
        yield return Wait.For(request);
        if (request.Status != 200 || request.Address != textureAddress) yield break;
        texture = Graphics.SaveLocalNewsfeedImage(PictureKey, request.Bytes);
        onTextureChanged?.Invoke();
    }
}

/// <summary>Whether the player has seen an entry of the news, and claimed its gift.</summary>
public sealed class NewsItemState
{
    public string id = "";
    public bool claimed, visualized;
    public DateTime lastModified;
}
