namespace Vorniks;

partial class SettingsWindow
{
    [Template("Hud/SettingsWindow")]
    static Widget Layout(SettingsWindow screen) => new Window("SETTINGS_TITLE")
    {
        Panel = { Width = Theme.ScreenWidth },
        Content =
        [
            Switches(screen),
            Links(screen, StudioLinks.Current),
            new Column
            {
                Children =
                [
                    screen.playerId = new Label(Theme.Caption) { Rich = false },
                    new Label(Theme.Caption) { Text = StudioLinks.Version },
                ],
            },
        ],
    };

    static Column Switches(SettingsWindow screen) => new()
    {
        Gap = Theme.SmallGap,
        Children =
        [
            screen.sound = new("hud/speaker", "SETTINGS_SOUND", screen.Tapped(OnSoundButton)),
            screen.music = new("hud/music", "SETTINGS_MUSIC", screen.Tapped(OnMusicButton)),
            new SettingRow("hud/language", "SETTINGS_LANGUAGE", screen.Tapped(Locale.SetNextLocale)) { Button = { Key = "LANGUAGE_NAME" } },
            screen.notifications = new("hud/bell", "SETTINGS_NOTIFICATIONS", screen.Tapped(OnNotificationsButton)),
            screen.batterySaver = new("hud/energy", "SETTINGS_BATTERY", screen.Tapped(OnBatterySaverButton), "SETTINGS_BATTERY_NOTE"),
            screen.autoContinue = new(
                "hud/timer", "SETTINGS_AUTO_CONTINUE", screen.Tapped(OnAutoContinueButton), "SETTINGS_AUTO_CONTINUE_NOTE"),
            screen.alienAds = new("hud/play_ad", "SETTINGS_ALIEN_ADS", screen.Tapped(OnAlienAdsButton), "SETTINGS_ALIEN_ADS_NOTE"),
            screen.cloudSave = new("hud/cloud", "SETTINGS_CLOUD_SAVE", screen.Tapped(screen.OnCloudSaveButton)),
        ],
    };

    static Grid Links(SettingsWindow screen, StudioLinks links)
    {
        return new Grid
        {
            Columns = 2,
            Gap = Theme.SmallGap,
            CellSize = new(0, SettingRow.ButtonHeight),
            Justify = Justify.Centre,
            Children =
            [
                Link("hud/news", "SETTINGS_NEWS", screen.Tapped(OnNewsButton)),
                Link("hud/trophy", "SETTINGS_ACHIEVEMENTS", OnAchievementsButton),
                Page("hud/crown", "SETTINGS_RATE", links.ReviewPage),
                Link("hud/mail", "SETTINGS_SUPPORT", screen.Tapped(links.WriteToSupport), isShown: links.SupportAddress != ""),
                Page("hud/friend", "SETTINGS_COMMUNITY", links.SocialPage),
                Page("hud/info", "SETTINGS_STUDIO", links.StudioPage),
            ],
        };

        Button Page(string icon, string key, string address) =>
            Link(icon, key, screen.Tapped(() => Device.OpenAddress(address)), isShown: address != "");
    }

    static Button Link(string icon, string key, Action pressed, bool isShown = true) => new(key)
    {
        Icon = icon, Pressed = pressed, Active = isShown, MinHeight = SettingRow.ButtonHeight, Label = { Style = Theme.Label },
    };

    [Sample("Settings: as shipped")]
    static void AsShipped()
    {
        A.Player().Plays();
        Scene.OnSettingsButton();
    }

    [Sample("Settings: silent, with every address")]
    static void WithEveryAddress()
    {
        Shared.Set(new StudioLinks("https://example.org/review", "help@example.org", "https://example.org/us", "https://example.org"));
        A.Player().With(() => Game.soundVolume = Game.musicVolume = 0).Plays();
        Scene.OnSettingsButton();
    }
}
