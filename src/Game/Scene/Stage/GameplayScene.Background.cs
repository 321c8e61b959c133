/*
 * Chooses the picture behind the fight from the game mode, the player's progress and the level's
 * boss, and puts it on the stage. LoadBackground gets a name from BackgroundName and either swaps
 * the picture at once or hands it to FadeToPlace, which swaps it while blackPanel covers it.
 * previousBackground carries the last bounty name from one call to the next and decides between
 * the two ways.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

// Shows the background of the fight.
partial class GameplayScene
{
    const string FirstPlace = "back-alley";
    const float PlaceFadeSeconds = .2f;

    public BackgroundView background = null!;

    Block blackPanel = null!;

    /// <summary>Null outside the single-player mode, so that there is no fade on returning to it.</summary>
    string? previousBackground;

    static BackgroundManager Places => Graphics.backgrounds;

    public void LoadBackground()
    {
        // This comes before the early return below, so the backdrop is set even when the picture
        // stays the same.
        World.Current.Backdrop = background;
        var (name, before) = (BackgroundName(), previousBackground);
        previousBackground = IsBounty ? name : null;
        if (previousBackground != null && before == name) return;

        var place = Places.Get(name, isGameUsable: true);
        // A fade that is still running must not go on changing the panel after the new choice is
        // shown.
        blackPanel.CancelTweens();
        if (previousBackground != null && before != null) FadeToPlace(place);
        else
        {
            background.Show(place);
            blackPanel.Opacity = 0;
        }
    }

    /// <summary>
    /// The first matching arm wins, so the special modes come before the test for a beginner. A
    /// level without a boss gets a random name, so two calls can give different results.
    /// </summary>
    static string BackgroundName()
    {
        return Mode switch
        {
            GameMode.SpecialEvent => Known("DARK-4") ?? FirstPlace,
            GameMode.BossChallenge => "GuildChallenge",
            GameMode.Tournament => Known(Arena.arenaTiers.ElementAtOrDefault(Arena.currentArenaIndex)?.description) ?? "desert",
            _ when Game is { BountyLevel: <= 1, evolutionStage: 1 } => FirstPlace,
            _ => Game.currentLevel?.boss is { } boss ? Known(boss.backgroundFile) ?? FirstPlace : Places.GetRandomBackgroundName(),
        };

        // Turns a name without a usable picture into null, so that the caller's ?? can supply the
        // fallback.
        static string? Known(string? name) => Places.Has(name, isGameUsable: true) ? name : null;
    }

    public void FadeToPlace(Background? place)
    {
        if (place is { HasLayers: true })
        {
            PlaceView.Preload(place.path);
            background.Prepare(place.path);
        }
        // The picture changes only when the panel is fully black. With .2 seconds each way, the
        // whole change takes about .4 seconds.
        blackPanel.FadeTo(1, PlaceFadeSeconds).Then(() =>
        {
            background.Show(place);
            blackPanel.FadeTo(0, PlaceFadeSeconds);
        });
    }
}
