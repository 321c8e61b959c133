/*
 * Lists the displayable news items as NewsThumb cards, or shows a note if there are none. Populate
 * fills the list, and creating the cards marks their items as seen, so OnClosed has the news
 * button count again. The source decides what happens on leaving: a tip after opening in the game,
 * or hiding the settings window when a link needs the way clear.
 */
namespace Vorniks;

/// <summary>The window that lists the news.</summary>
public sealed class NewsView : Popup
{
    public Source source;

    ScrollList container = null!;
    EmptyNote noNews = null!;

    /// <summary>
    /// NotSet is the default; with it, Close shows no tip and MakeWay leaves the settings window
    /// alone.
    /// </summary>
    public enum Source { NotSet, InGame, Settings }

    public void Populate(NewsManager nm)
    {
        Analytics.SendNewsFeedEvent("news_opened");
        var shown = nm.news.FindAll(item => item.ShouldDisplay());
        foreach (var item in shown) container.Rows.Add(new NewsThumb(item, leadsElsewhere: MakeWay));
        (container.Active, noNews.Active) = (shown.Count > 0, shown.Count == 0);
        window.Tall = shown.Count > 0;
    }

    public override void Close()
    {
        if (window.IsAnimating) return;
        base.Close();
        if (!News.tipDisplayed && source == Source.InGame) Scene.ShowInfo("NEWS", "NEWS_IN_SETTINGS");
        // Set for every source, so closing the news from the settings uses up the tip as well.
        News.tipDisplayed = true;
    }

    protected override void OnClosed() => News.RefreshNewsButton(Scene.inventoryScreen.Visible);

    // A link to another screen is only followed once the battle goes on, so all open windows have to close.
    void MakeWay()
    {
        window.Hide();
        if (source == Source.Settings) Scene.settingsWindow.Object.Active = false;
    }

    [Template("Hud/News/NewsPanel")]
    static Widget Layout(NewsView screen) => new Window("NEWS")
    {
        Content =
        [
            screen.container = new ScrollList { Rows = { Gap = Theme.LargeGap } },
            screen.noNews = new EmptyNote("NEWS_EMPTY", "hud/news") { Height = 520 },
        ],
    };

    [Sample("News: the latest", 1f), Sample("News: the oldest", 0f)]
    static void Feed(Headless game, float position)
    {
        A.Player(level: 80).Plays();
        game.PlayUntil(() => News.news.Count > 0);
        // The list starts with the latest item, so this is the oldest one. It has to be marked
        // before the window opens, because the card reads the state when it is created.
        News.news[^1].state.claimed = true;
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        Scenes.Find<NewsView>()!.container.ScrollPosition = position;
    }

    [Sample("News: none")]
    static void None()
    {
        A.Player().Plays();
        Scene.OnNewsButton();
    }
}
