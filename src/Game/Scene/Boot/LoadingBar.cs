/*
 * Draws the loading picture with a bar and a label, and asks the gameplay scene for its progress
 * in each late frame instead of being told. Layout assigns the fields; IsHalted later uses picture
 * and progress to swap the bar for a message.
 */
namespace Vorniks;

/// <summary>The loading screen: shows how far the boot has come, or that it has failed.</summary>
public sealed partial class LoadingBar : Component
{
    Bar bar = null!;
    Widget progress = null!;
    PlaceView picture = null!;

    /// <summary>
    /// Until a GameplayScene is registered in Shared, the bar stays at 0.
    /// </summary>
    protected override void OnLateFrame(float seconds) => bar.Value = Shared.Find<GameplayScene>()?.LoadingProgress ?? 0;

    [Template("LoadingScreen/LoadingScreen")]
    static Canvas Layout(LoadingBar screen) => new()
    {
        Z = -100,
        Children =
        [
            screen.picture = new PlaceView("story/loading"),
            new TapArea(),
            screen.progress = new Column
            {
                Anchor = Anchor.AcrossBottom, Margin = (160, 0, 160, 200), Gap = Theme.Gap,
                Children = [screen.bar = new Bar(Hue.Gold, 64), new Label(Theme.Heading, "LOADING_TITLE")],
            },
        ],
    };

    [Sample("Boot: loading")]
    static void Loading(Headless game)
    {
        LoadingScene.Begin();
        // Without a scene the left side is null, and null > .6f is false, so the game also plays
        // on while the scene does not exist yet.
        game.PlayUntil(() => Shared.Find<GameplayScene>()?.LoadingProgress > .6f);
    }

    [Sample("Boot: failed")]
    static void Failed() => Templates.Instantiate<LoadingBar>().ShowFailure();
}
