namespace Vorniks;

/// <summary>The font of headings and buttons, and the icons of the features that the player unlocks over time.</summary>
public static class StaticResources
{
    const string DefaultFont = "LilitaOne", CyrillicFont = "Rubik";

    /// <summary>Returns the font for the current language. Characters that a font lacks are taken from other fonts automatically.</summary>
    public static string GetFont() => Locale.GetCurrentLocale() == "ru_RU" ? CyrillicFont : DefaultFont;

    /// <param name="feature">The name of the feature in the missions table.</param>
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
