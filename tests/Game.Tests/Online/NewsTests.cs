using System.Net;
using System.Text.Json.Nodes;
using Vorniks.LocalServices;

namespace Vorniks.Tests;

public sealed class NewsTests : GameTest
{
    const string Feed = "news/";

    static readonly byte[] Png = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    static ScriptedServer Server => ScriptedServer.Instance;

    public NewsTests() : base(A.Player(level: 80)) => game.Play(seconds: 3);

    [Fact]
    public void The_shipped_news_are_whole_in_every_language()
    {
        var shipped = JsonNode.Parse(File.ReadAllText(Path.Combine(WorldSetup.FindAssets(), "Services", "news.json")))!["news"]!.AsArray();
        Assert.Equal(shipped.Count, News.news.Count(item => item.Drawing != null));
        Assert.Equal(News.news.OrderByDescending(item => item.date), News.news);
        game.Speak("de_DE");
        Assert.All(News.news, item => Assert.NotEqual(item.content["en_US"], item.GetContent()));
    }

    [Fact]
    public void Of_the_shipped_news_only_gifts_count_as_new_once_they_were_seen()
    {
        game.Tap(Scene.newsButton);
        game.Play(seconds: .5);
        Assert.True(game.CanTap("Take 150 shards"));
        game.Back();
        game.Play(seconds: .5);
        Assert.Equal(["holiday_box", "mystery_box", "welcome"], News.news.Where(item => item.IsUnviewed()).Select(item => item.id));
    }

    [Fact]
    public void A_gift_is_given_once_whatever_becomes_of_the_feed_or_the_game()
    {
        Receive(Item("gift", "dlink:credits=100"), Item("plain"));
        Assert.Equal(2, Scene.newsButton.notificationBadge.Count);
        game.Tap(Scene.newsButton);
        game.Play(seconds: .5);
        Assert.Equal(1, News.CountUnviewedItems());
        game.Tap("Act gift");
        game.Tap("Claimed");
        Assert.Equal(100, (double)Inventory.totalCredits);

        Server.Fail(Feed);
        Reload();
        Assert.Equal((100d, 2), ((double)Inventory.totalCredits, News.news.Count));
        Receive();
        Saves.SaveToFile(false);
        Reload();
        Receive(Item("gift", "dlink:credits=100"));
        Assert.True(News.news.Single().state.claimed);
        Assert.False(Scene.newsButton.Active);
    }

    [Theory]
    [InlineData("credits=100", "100 credits", "Now among your things")]
    [InlineData("mystery_chest=1", "Mystery chest", "Waits in the store")]
    public void A_gift_says_where_it_went(string gift, string name, string place)
    {
        Receive(Item("gift", "dlink:" + gift));
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        game.Tap("Act gift");
        game.Play(seconds: .2);
        Assert.Equal((true, true), (game.Sees(name), game.Sees(place)));
    }

    [Theory]
    [InlineData("mystery_chest"), InlineData("legendary_chest"), InlineData("silver_arena_chest")]
    public void A_chest_from_the_news_shows_on_the_store_tab(string chest)
    {
        var badge = Scene.inventoryScreen.storeButton.Children.OfType<TabBadge>().Single();
        var before = badge.Count;
        Receive(Item("gift", $"dlink:{chest}=3"));
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        game.Tap("Act gift");
        game.Step(2);
        Assert.Equal(before + 3, badge.Count);
    }

    [Theory]
    [InlineData("dlink:credist=100")]
    [InlineData("dlink:credits=1e9")]
    [InlineData("dlink:credits,1e9")]
    [InlineData("dlink:equipment=Excalibur")]
    [InlineData("dlink:credits=1&credits=2")]
    public void A_gift_that_cannot_be_given_says_so_and_waits_to_be_put_right(string action)
    {
        Receive(Item("gift", action));
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        game.Tap("Act gift");
        Assert.Equal((true, false), (game.Sees("This gift broke"), game.Sees("Claimed")));
        game.Play(seconds: .5);
        game.Tap("OK");
        game.Back();
        game.Play(seconds: .5);

        Receive(Item("gift", "dlink:credits=100"));
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        game.Tap("Act gift");
        Assert.Equal((100, true), ((double)Inventory.totalCredits, game.Sees("Claimed")));
    }

    [Fact]
    public void Closing_the_first_panel_tells_where_the_news_are_kept()
    {
        Receive(Item("plain"));
        foreach (var tells in (bool[])[true, false])
        {
            Scene.OnNewsButton();
            game.Play(seconds: .5);
            game.Back();
            game.Play(seconds: .5);
            Assert.Equal((tells, false), (game.Sees("it is in the settings"), Scene.newsButton.Active));
            if (tells) game.Tap("OK");
            game.Play(seconds: .5);
        }
    }

    [Fact]
    public void A_link_to_the_store_clears_the_way_there_also_from_the_settings()
    {
        Receive(Item("card", "dlink:open_shop=monthly_card"));
        Scene.OnSettingsButton();
        game.Play(seconds: .5);
        game.Tap("News");
        game.Play(seconds: .5);
        game.Tap("Act card");
        game.Play(seconds: 1);
        Assert.Equal((true, false), (Scene.inventoryScreen.Shows(InventoryScreen.InventoryView.Store), Scene.ModalWindowActive()));
    }

    [Theory]
    [InlineData("url:https://example.org/a", 1)]
    [InlineData("url:file:///etc/passwd", 0)]
    [InlineData("dlink:url=file:///etc/passwd", 0)]
    [InlineData("url", 0)]
    [InlineData("dlink", 0)]
    public void Only_web_pages_open(string action, int opened)
    {
        Receive(Item("link", action));
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        game.Tap("Act link");
        Assert.Equal(opened, Device.Pretended.Opened.Count);
    }

    [Fact]
    public void An_item_shows_between_its_dates_and_needs_every_language()
    {
        var early = Item("early");
        var late = Item("late");
        var partial = Item("partial");
        early["start_date"] = game.Clock.UtcNow.AddDays(1).ToString("R");
        late["end_date"] = game.Clock.UtcNow.AddDays(-1).ToString("R");
        partial["strings"]!["Content"]!.AsObject().Remove("ru_RU");
        Receive(early, late, partial);
        Assert.Equal((2, 0), (News.news.Count, News.CountUnviewedItems()));
        game.Clock.Advance(TimeSpan.FromDays(2));
        Assert.Equal(1, News.CountUnviewedItems());
    }

    [Fact]
    public void A_picture_is_kept_under_a_name_of_our_own_and_only_when_it_is_one()
    {
        Shared.Get<LocalTransport>().Serve("https://pictures.example", request =>
            new(request.RequestUri!.AbsolutePath == "/good" ? HttpStatusCode.OK : HttpStatusCode.NotFound)
            {
                Content = new ByteArrayContent(Png),
            });
        var item = Item("../gdata");
        item["asset_url"] = "https://pictures.example/good";
        Receive(item);
        Assert.NotNull(News.news.Single().texture);
        Assert.Matches("^newsCache/[0-9a-f]+$", PlayerFiles.List("newsCache").Single());

        item["asset_url"] = "https://pictures.example/gone";
        Receive(item);
        Assert.Null(News.news.Single().texture);
        Assert.Empty(PlayerFiles.List("newsCache"));
    }

    [Fact]
    public void No_answer_breaks_the_feed_or_the_panel()
    {
        var item = Item("gift", "dlink:credits=1");
        item["asset_url"] = "drawing:../places/back-alley";
        foreach (var body in BadAnswers.From($$"""{"news":[{{item.ToJsonString()}}]}""").Where((_, index) => index < 90 || index % 9 == 0))
        {
            Server.Answer(Feed, body, times: 1);
            News.InvalidateToCStamp();
            game.Step(3);
            foreach (var read in News.news) Scene.uiRoot.Add(new NewsThumb(read, () => { })).Destroy();
        }
    }

    [Fact]
    public void A_failed_refresh_keeps_the_feed_and_waits_two_hours()
    {
        var count = News.news.Count;
        Server.Answer(Feed, "{}");
        game.Leave(TimeSpan.FromMinutes(121));
        game.Step(3);
        game.Leave(TimeSpan.FromMinutes(119));
        game.Step(3);
        Assert.Equal((1, count), (Server.Calls(Feed).Count, News.news.Count));
    }

    [Fact]
    public void A_damaged_cache_costs_nothing_but_itself()
    {
        PlayerFiles.Write(NewsManager.LocalNewsFile, [1, 2, 3]);
        Saves.SaveToFile(false);
        Reload();
        Assert.NotEmpty(News.news);
    }

    [Fact]
    public void An_empty_panel_says_that_there_are_no_news()
    {
        Receive();
        Scene.OnNewsButton();
        game.Play(seconds: .5);
        Assert.True(game.Sees("Nothing to read yet"));
    }

    [Fact]
    public void News_that_the_disk_has_refused_are_kept_as_soon_as_it_takes_them()
    {
        var (file, item) = (PlayerFiles.PathOf(NewsManager.LocalNewsFile), Item("plain"));
        File.Delete(file);
        Directory.CreateDirectory(file);
        Receive(item);
        Directory.Delete(file);
        Receive(item);
        Server.Fail(Feed);
        Saves.SaveToFile(false);
        Reload();
        Assert.Equal("plain", News.news.Single().id);
    }

    JsonObject Item(string id, string? action = null) => new()
    {
        ["id"] = id, ["action"] = action,
        ["start_date"] = game.Clock.UtcNow.AddDays(-2).ToString("R"), ["end_date"] = game.Clock.UtcNow.AddDays(9).ToString("R"),
        ["strings"] = new JsonObject { ["Title"] = Texts(id), ["Content"] = Texts("Words"), ["ActionLabel"] = Texts("Act " + id) },
    };

    static JsonObject Texts(string text) => new(Locale.languages.Select(language => KeyValuePair.Create(language, (JsonNode?)text)));

    void Receive(params JsonObject[] items)
    {
        Server.Answer(Feed, $$"""{"news":[{{string.Join(',', items.Select(item => item.ToJsonString()))}}]}""");
        News.InvalidateToCStamp();
        game.Step(4);
    }

    void Reload()
    {
        GameStateManager.ReloadGame();
        game.Step(2);
        game.PlayUntil(() => !Scene.Loading);
        game.Step(4);
    }
}
