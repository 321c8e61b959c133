/*
 * Opens sample windows over a canvas that the caller gives; the samples pass a new Gallery from
 * Stage, except the ranking, which uses the scene's own root. Questions and messages go through
 * Confirmation, which reuses a window that it finds on the canvas. The other windows are built
 * anew and go through Open, which also sees to their removal once they are hidden. The last
 * samples open no window: they drive the gallery or another scene by taps, input events and time
 * steps.
 */
namespace Vorniks;

/// <summary>Windows like those in the game, opened over the gallery.</summary>
static class GalleryWindows
{
    const string LongestRussian = "Соединение с сервером потеряно, и твоя гильдия осталась без присмотра. Проверь подключение к интернету, "
        + "переведи часы на правильное время и попробуй ещё раз через несколько минут. Продолжить без сохранения?";

    public static void Ask(Widget canvas) => Confirmation(canvas)
        .ShowWithTitle(Locale.GetString("GALLERY_QUESTION"), Locale.GetString("GALLERY_ASK"), infoOnly: false);

    public static void OpenSettings(Widget canvas) => Open(canvas, new Window("GALLERY_CHOICES")
    {
        Content = [Setting("hud/music", "GALLERY_MUSIC", isOn: true), Setting("hud/speaker", "GALLERY_SOUNDS", isOn: false)],
    });

    public static void OpenList(Widget canvas) => Open(canvas, new Window("GALLERY_WEAPONS")
    {
        Tall = true,
        Content =
        [
            new TabBar(new Tab("GALLERY_WEAPONS"), new Tab("GALLERY_ITEMS") { Children = [new Badge()] }, new Tab("GALLERY_VALUES")),
            GalleryItems.Weapons(),
            new ButtonRow(new Button("GALLERY_SORT"), new Button("GALLERY_UPGRADE", Hue.Green)),
        ],
    });

    public static void OpenReward(Widget canvas)
    {
        // The window needs a local name because its own button calls its Hide. Hiding only starts
        // the way out: the handler that Open attaches destroys the window when the hide clip has
        // ended.
        var window = new Window("GALLERY_REWARD");
        window.Body.Add(new RewardBurst { Children = [new TierFrame(GalleryItems.Gun("fire", 5), tier: 5, size: 260)] });
        window.Body.Add(new Ribbon("WEAPON_NAME_5"));
        window.Body.Add(new Paragraph("WEAPON_DESCRIPTION_5"));
        window.Body.Add(new Button("OK_TEXT", Hue.Green) { Width = 460, Pressed = window.Hide });
        Open(canvas, window);
    }

    [Sample("Window: question")]
    static void Question() => Ask(Stage());

    [Sample("Window: message")]
    static void Message() =>
        Confirmation(Stage()).ShowWithTitle(Locale.GetString("ERROR"), Locale.GetString("FEATURE_LOCKED_NETWORK"), infoOnly: true);

    [Sample("Window: longest texts")]
    static void Longest()
    {
        // The button texts and the question are literals that bypass Locale, so this sample looks
        // the same whichever language is set.
        var window = Confirmation(Stage());
        (window.buttonYES!.Text, window.buttonNO!.Text) = ("Всё равно продолжить", "Wwwwwwwwwww");
        window.ShowWithTitle("Недостаточно очков эволюции", LongestRussian, infoOnly: false);
    }

    [Sample("Window: settings")]
    static void Settings() => OpenSettings(Stage());

    [Sample("Window: list")]
    static void List() => OpenList(Stage());

    [Sample("Window: reward")]
    static void Reward() => OpenReward(Stage());

    [Sample("Window: ranking and rewards")]
    static void Ranking()
    {
        A.Player().Plays();
        var window = new Window("GALLERY_REWARD");
        // The score is an integer division, so ranks 1, 2, 3 and 1234 show 90000, 45000, 30000 and
        // 72. The names try markup, Cyrillic and a row of wide letters, and rank 3 is marked as
        // the player's own.
        foreach (var (rank, name) in new[] { (1, "Zed"), (2, "<b>Bold</b>"), (3, "Мария"), (1234, new string('W', 18)) })
            window.Body.Add(new RankingRow()).Show(rank, name, $"{90_000 / rank}", isOwn: rank == 3);
        window.Body.Add(new Row
        {
            Justify = Justify.Centre,
            Children =
            [
                new RewardCell(BonusObject.Spawn(BonusType.Credits, 2500)),
                new RewardCell(BonusObject.Spawn(BonusType.MysteryChest, 3)),
                new RewardCell(BonusObject.Spawn(BonusType.GoldBoost, 90)),
                new RewardCell(new() { bonusType = BonusType.LegendaryObject, inventoryItemId = "Fire Weapon 1" }),
            ],
        });
        window.Body.Add(new Widget { Height = 200, Children = [new Paragraph("GALLERY_ASK"), new BusyOverlay { Active = true }] });
        // Opened on the scene's root, not on a Stage, so no gallery is built beneath it.
        Open(Scene.uiRoot, window);
    }

    [Sample("Window: opening")]
    static void Opening(Headless _) => OpenReward(Stage());

    [Sample("Gallery: tooltip")]
    static void Pointing(Headless game)
    {
        Stage();
        game.Tap("Items");
        // The Items tab has to be tapped first, as the cells are searched for in what the scene
        // then holds. Index 11 is the twelfth cell, and ElementAt throws if there are fewer.
        game.Tap(Scenes.Root.FindAll<ItemCell>().ElementAt(11));
        game.Play(seconds: 1);
    }

    [Sample("Gallery: empty note")]
    static void Empty()
    {
        var gallery = Stage();
        gallery.FindAll<TabBar>().Last().Chosen = 3;
        // Pages count from zero, so 2 is the EmptyNote that GalleryValues passes last to its
        // pager. The tab is chosen before the pager is looked up, and a missing pager would throw
        // here.
        gallery.FindBelow<Pager>()!.TurnTo(2);
    }

    [Sample("Gallery: held and hovered")]
    static void Held(Headless game)
    {
        Stage();
        game.Tap("Buttons");
        var buttons = Scenes.Find<GalleryButtons>()!.FindAll<Button>().ToArray();
        // The move leaves the pointer over the first button, then the press lands on the second.
        // No release follows, so the second stays held.
        game.Send(InputEvent.Move(buttons[0].Position), InputEvent.Press(buttons[1].Position));
    }

    [Sample("Gallery: thunderbolt")]
    static void Thunderbolt(Headless game)
    {
        var root = Templates.Instantiate<ContentRoot>();
        root.Object.Add(new Canvas { Children = [new PlaceView("places/back-alley")] });
        root.PlayThunderboltAnim();
        // Time is stepped after the animation has started, so that the sample shows it under way
        // and not at its first moment.
        game.Step(5);
    }

    static Widget Stage() => Templates.Instantiate<Gallery>().Widget;

    /// <summary>
    /// Looks below the canvas before it instantiates, so asking again on the same canvas does not
    /// pile up one window per question.
    /// </summary>
    static ConfirmationWindow Confirmation(Widget canvas) =>
        canvas.FindBelow<ConfirmationWindow>() ?? Templates.Instantiate<ConfirmationWindow>(canvas);

    /// <summary>
    /// The callback hears of finished clips in general, so it compares the clip: the end of another
    /// clip, such as the opening one, must leave the window in place. Without the handler, hidden
    /// windows would stay on the canvas.
    /// </summary>
    static void Open(Widget canvas, Window window) => canvas.Add(window).AnimationComplete = clip =>
    {
        if (clip == Window.HideClip) window.Destroy();
    };

    /// <summary>
    /// The label grows to take the spare width, which pushes the switch to the far end of the row.
    /// </summary>
    static ListRow Setting(string icon, string key, bool isOn) => new()
    {
        Children =
        [
            new Picture(icon, Theme.Icon),
            new Label(Theme.Heading, key) { Grow = 1, Align = TextAlign.Left },
            new Switch { IsOn = isOn },
        ],
    };
}
