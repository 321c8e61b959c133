/*
 * Lists buttons, tabs and toggles in a scrolling panel, in their normal, locked, waiting and
 * unaffordable states. The constructor builds the whole list, and the helpers below it make the
 * entries that need more than an initialiser. The last row opens the windows of `GalleryWindows`.
 * Its buttons look for the `Canvas` only when tapped, since the panel has no parent yet while it
 * is being constructed.
 */
namespace Vorniks;

/// <summary>Everything that can be tapped, in every state.</summary>
sealed class GalleryButtons : Panel
{
    public GalleryButtons() => Add(new ScrollList
    {
        Rows = { Gap = 36 },
        Content =
        [
            new Divider("GALLERY_BUTTONS"),
            new ButtonRow(new Button("CLOSE_TEXT"), new Button("STORE_BUY", Hue.Green), new Button("GALLERY_EQUIPPED", Hue.Gold)),
            new ButtonRow(
                new Button("GALLERY_FIGHT", Hue.Red) { Icon = "hud/fight_boss" },
                new Button("GALLERY_SORT", Hue.Violet) { Icon = "hud/sort" },
                new Button("LOCKED") { Icon = "hud/lock", Interactable = false }),
            new ButtonRow(
                new Button("GALLERY_UPGRADE", Hue.Green) { Price = new(Theme.Coin) { Value = 12_400 } },
                Refusing(new Button("GALLERY_UPGRADE") { Price = new(Theme.Coin) { Value = 4.1e6, Affordable = false } }),
                new Button(hue: Hue.Green) { Price = new(Theme.Credit) { Value = 120 } }),
            Centred(
                new IconButton("hud/close", Hue.Red), new IconButton("hud/settings"), new IconButton("hud/plus", Hue.Green),
                new IconButton("hud/mail", Hue.Blue) { Children = [new Badge { Count = 128 }] },
                new IconButton("hud/gift", Hue.Gold) { Children = [new Badge()] },
                new IconButton("hud/arrow_right") { Interactable = false }),
            Centred(Ability("abilities/nuke", 1), Ability("abilities/shield", .7f), new RoundButton { Locked = true }, Waiting(), Boost()),
            new Divider("GALLERY_CHOICES"),
            new TabBar(new Tab("GALLERY_WEAPONS", "hud/weapon"), new Tab("GALLERY_ITEMS"), new Tab("LOCKED") { Interactable = false }),
            Choices(),
            new Divider("GALLERY_WINDOWS"),
            new ButtonRow(
                new Button("GALLERY_QUESTION") { Pressed = () => GalleryWindows.Ask(FindAbove<Canvas>()!) },
                new Button("GALLERY_REWARD") { Pressed = () => GalleryWindows.OpenReward(FindAbove<Canvas>()!) },
                new Button("GALLERY_LIST") { Pressed = () => GalleryWindows.OpenList(FindAbove<Canvas>()!) }),
        ],
    });

    static Row Centred(params Widget[] widgets) => new() { Gap = Theme.LargeGap, Justify = Justify.Centre, Children = widgets };

    /// <summary>
    /// The handler is a method of the button itself, so it can be set only once the button exists.
    /// Returning the button lets the call stand inside the list.
    /// </summary>
    static Button Refusing(Button button)
    {
        button.Pressed = button.Refuse;
        return button;
    }

    /// <summary>
    /// Makes a button that recharges when tapped. With a `progress` of 1 it starts no tween; with
    /// less, it is already loading when the page opens.
    /// </summary>
    static RoundButton Ability(string icon, float progress)
    {
        const float seconds = 12;
        var button = new RoundButton(icon);
        button.Pressed = () => Load(from: 0);
        if (progress < 1) Load(progress);
        return button;

        void Load(float from)
        {
            // A tap during loading would otherwise leave two tweens writing to `Progress`.
            button.CancelTweens();
            // The time shrinks with the share that is left, so the speed stays the same: from 0 it
            // takes 12 seconds, from .7 only 3.6.
            button.Tween(from, 1, seconds * (1 - from), share => button.Progress = share);
        }
    }

    static SceneButton Waiting()
    {
        var button = new SceneButton("hud/guilds");
        // Counted from the moment the page is built, so the button always starts with the same
        // 23.5 hours to wait.
        button.SetWaiting(Clock.Now.AddHours(23.5));
        button.SetNotifications(3);
        return button;
    }

    static ProgressIcon Boost() => new("hud/skills") { durationProgressBar = { FillAmount = .6f } };

    static Grid Choices()
    {
        // Shared by the first two radio buttons, which makes them alternatives. The locked one
        // stays outside the group.
        var group = new ToggleGroup();
        return new()
        {
            Columns = 3,
            CellSize = new(0, Theme.TouchHeight),
            Children =
            [
                new Switch("GALLERY_ON") { IsOn = true }, new Switch("GALLERY_OFF"), new Switch("LOCKED") { Interactable = false },
                new CheckBox("GALLERY_ON") { IsOn = true }, new CheckBox("GALLERY_OFF"), new CheckBox("LOCKED") { Interactable = false },
                new Radio("GALLERY_ON") { Group = group, IsOn = true }, new Radio("GALLERY_OFF") { Group = group },
                new Radio("LOCKED") { Interactable = false },
            ],
        };
    }
}
