using System.Text;

namespace Vorniks;

/// <summary>
/// The news feed. At the start it is read from the last answer, which is kept in a file. After that it is fetched every two hours.
/// </summary>
public sealed class NewsManager : OnlineService<NewsManager>
{
    public const string LocalNewsFile = "news.dat";

    const double syncPeriod = 7200;

    /// <summary>The latest item comes first.</summary>
    public readonly List<NewsItem> news = [];

    /// <summary>
    /// What the player has done with items that are not in the feed now. States from the saved game are kept here until the feed contains
    /// their item, and those of claimed gifts in case the item comes back.
    /// </summary>
    public readonly List<NewsItemState> states = [];

    public bool tipDisplayed;

    DateTime lastSync;
    bool initialized, syncing;
    byte[] cached = [];

    /// <summary>The folder for the pictures, among the player's files.</summary>
    public static string LocalImagePath => "newsCache/";

    static bool IsUnlocked => Game.IsFeatureUnlocked("news");

    public void Initialize()
    {
        if (Simulation.IsOn) return;
        LoadLocalNewsCache();
        initialized = true;
    }

    /// <summary>Makes the game fetch the news again as soon as possible.</summary>
    public void InvalidateToCStamp() => lastSync = default;

    public int CountUnviewedItems()
    {
        var count = 0;
        foreach (var item in news) count += item.IsUnviewed() ? 1 : 0;
        return count;
    }

    /// <summary>Shows the button only while there is something new. The settings always have a button for the news.</summary>
    public void RefreshNewsButton(bool forceInvisible)
    {
        var isWanted = !forceInvisible && IsUnlocked
            && Game.currentGameMode is not (GameMode.SpecialEvent or GameMode.BossChallenge);
        var count = isWanted ? CountUnviewedItems() : 0;
        Scene.newsButton.Active = count > 0;
        Scene.newsButton.SetNotifications(count);
    }

    protected override void OnFrame(float seconds)
    {
        if (!initialized || syncing || WallTimer.Since(ref lastSync).TotalSeconds <= syncPeriod) return;
        if (IsUnlocked && Network.hasInternet && Login.isAuthenticated) StartRoutine(GetNewsFeed());
    }

    IEnumerator<Wait> GetNewsFeed()
    {
        syncing = true;
        try
        {
            var request = RequestWrapper.Get($"{RequestWrapper.baseUrl}/news/");
            yield return Wait.For(request);
            if (request == null) Log.Warning("[NewsManager] User not authenticated.");
            else if (!RequestWrapper.IsReadable(request)) Log.Warning("[NewsManager] Failed to get news.");
            else if (RequestWrapper.GetResponse(request.Utf8, isPoll: true)?["news"] is not { IsArray: true } feed)
                Log.Warning("[NewsManager] Unexpected response.");
            else
            {
                Merge(feed);
                WriteCache(request.Text);
            }
            RefreshNewsButton(Scene.inventoryScreen.Visible);
        }
        finally
        {
            (lastSync, syncing) = (Clock.Now, false);
        }
    }

    void Merge(JsonData feed)
    {
        List<NewsItem> items = [.. feed.Items.Select(NewsItem.CreateFromJSON).OfType<NewsItem>().DistinctBy(item => item.id).Order()];
        foreach (var old in news)
        {
            var successor = items.Find(item => item.id == old.id);
            if (successor?.textureAddress != old.textureAddress) old.ReplaceTexture("");
            if (successor != null || old.state.claimed) states.Add(old.state);
        }
        news.Clear();
        foreach (var item in items)
        {
            item.state = states.Find(state => state.id == item.id) ?? item.state;
            states.RemoveAll(state => state.id == item.id);
            news.Add(item);
            item.LoadThumbnail();
        }
    }

    void LoadLocalNewsCache()
    {
        try
        {
            if (PlayerFiles.Read(LocalNewsFile) is not { } stored) return;
            cached = stored;
            var feed = JsonData.Parse(GameStateManager.EncodeData(stored), out var problem);
            if (feed is not { } whole) throw new InvalidDataException(problem);
            Merge(whole["news"]);
            RefreshNewsButton(false);
        }
        catch (Exception fault) when (fault is InvalidDataException || SafeFile.IsDiskError(fault))
        {
            ExceptionHook.Report($"Failed to parse news ToC: {fault}", fault);
        }
    }

    void WriteCache(string answer)
    {
        var stored = GameStateManager.EncodeData(Encoding.UTF8.GetBytes(answer));
        if (stored.AsSpan().SequenceEqual(cached)) return;
        try
        {
            PlayerFiles.Write(LocalNewsFile, stored);
            cached = stored;
        }
        catch (Exception fault) when (SafeFile.IsDiskError(fault))
        {
            Log.Warning("[NewsManager] Could not keep the news: " + fault.Message);
        }
    }
}
