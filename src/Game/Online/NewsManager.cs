namespace Vorniks;

/// <summary>News from the publisher. There are none yet.</summary>
public sealed class NewsManager : Manager<NewsManager>
{
    public readonly List<NewsItem> news = [];

    /// <summary>From the saved game, until an entry of the feed takes its own out.</summary>
    public readonly List<NewsItemState> states = [];

    public bool tipDisplayed;

    /// <summary>Among the player's files; the id of a news item is appended to name its picture.</summary>
    public static string LocalImagePath => "newsCache/";

    public void Initialize() { }
    public void RefreshNewsButton(bool forceInvisible) { }
}
