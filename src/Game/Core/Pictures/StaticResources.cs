namespace Vorniks;

/// <summary>The font of headings and buttons, and the icons of the features that open up as the player gets on.</summary>
public static class StaticResources
{
    const string DefaultFont = "LilitaOne", CyrillicFont = "Rubik";

    /// <summary>The font that has the letters of the current language. Texts take what theirs lacks from others by themselves.</summary>
    public static string GetFont() => Locale.GetCurrentLocale() == "ru_RU" ? CyrillicFont : DefaultFont;

    /// <param name="feature">As the table of missions names it.</param>
    public static Sprite? FeatureIcon(string? feature) => feature switch
    {
        "Fugitive" => "hud/fugitive",
        "Daily Ads" => "hud/daily_ads",
        "Arena" => "hud/arena_feature",
        "Event League" => "hud/event_league",
        "Blessings" => "hud/blessing",
        "Advanced Blessings" => "hud/blessing2",
        "Evolution" => "hud/evolution",
        "Guilds" => "hud/guilds",
        _ => null,
    };
}
