/*
 * Shows a row of buttons that open the two cheat windows and toggle the console and the texture
 * profiler. The console and profiler are built with the bar, while each cheat window is loaded at
 * its first use and then kept. Each frame decides anew whether the row is visible.
 */
namespace Vorniks;

/// <summary>The buttons for the developers' tools. They are only in the scene if the program was started with --cheats.</summary>
public sealed class DevBar : Component
{
    ScreenConsole console = null!;
    TextureProfiler profiler = null!;
    Widget buttons = null!;

    /// <summary>
    /// The first read loads the window inactive, and later reads return the same one, so pressing
    /// the button again does not build a second.
    /// </summary>
    CheatsWindow_v2 FullWindow => field ??= Load<CheatsWindow_v2>();
    CheatsWindow ShortWindow => field ??= Load<CheatsWindow>();

    /// <summary>
    /// The profiler starts hidden, so the first press of its button, which flips Active, shows it.
    /// </summary>
    protected override void OnCreated() => profiler.Object.Active = false;

    /// <summary>
    /// Only the row is hidden, so an open console or profiler stays. The pattern also fails while
    /// Scene is null, and ModalWindowActive is then not called.
    /// </summary>
    protected override void OnFrame(float seconds) => buttons.Active = !TournamentWindow.Visible
        && Scene is { Loading: false, inventoryScreen.Visible: false } && !Scene.ModalWindowActive();

    static T Load<T>() where T : CheatsBase => Scene.LoadUITemplate<T>(active: false, modal: true);

    // In front of the loading screen, so that the console can show the steps of the boot.
    [Template("Hud/DevBar")]
    static Canvas Layout(DevBar bar) => new()
    {
        Z = -200,
        Children =
        [
            Templates.Build(out bar.console),
            Templates.Build(out bar.profiler),
            bar.buttons = new Row
            {
                Anchor = Anchor.Bottom, Gap = Theme.SmallGap, Margin = (0, 0, 0, Theme.TabsHeight + Theme.AbilityBarHeight),
                Children =
                [
                    Key("Cheats", () => bar.FullWindow.Show()),
                    Key("In short", () => bar.ShortWindow.Show()),
                    Key("Console", () => bar.console.Toggle()),
                    Key("Textures", () => bar.profiler.Object.Active ^= true),
                ],
            },
        ],
    };

    static Button Key(string text, Action pressed) => new(null, Hue.Violet)
    {
        Text = text, MinWidth = 0, MinHeight = 0, Height = Theme.TouchHeight, Label = { Style = Theme.SmallLabel }, Pressed = pressed,
    };

    /// <summary>
    /// The second text of each attribute arrives as key and must match a button's caption, since
    /// that is what gets tapped. The tools are switched on before the game starts, and a second is
    /// played before the tap.
    /// </summary>
    [Sample("Cheats: console", "Console"), Sample("Cheats: textures", "Textures")]
    static void Overlay(Headless game, string key)
    {
        Cheats.Instance.hasTools = true;
        A.Player(level: 12).Plays();
        game.Play(seconds: 1);
        game.Tap(key);
    }
}
