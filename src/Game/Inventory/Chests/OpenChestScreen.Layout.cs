/*
 * Builds the widget tree of the chest screen, the same for each template named below, and stores
 * in fields the widgets that change later. Present fills stageRoot and names the ribbon,
 * ShowNumber sets the chip, and OnFrame switches the hint and the close button. These methods use
 * the fields without null checks, so the layout has to run before OpenChest.
 */
namespace Vorniks;

partial class OpenChestScreen
{
    [Template("Hud/BountyChest")]
    [Template("Hud/MysteryChest")]
    [Template("Hud/LegendaryChest")]
    [Template("Hud/FreeChest")]
    [Template("Hud/ArenaChestGold")]
    [Template("Hud/ArenaChestSilver")]
    [Template("Hud/ArenaChestBronze")]
    static Widget Layout(OpenChestScreen screen)
    {
        var (shade, name) = (ChestStage.Shade(), new Ribbon { Scale = new(1.35f) });
        screen.chestNameLabel = name.Label;
        // stageRoot starts empty because Present clears it and adds a new ChestStage for each
        // chest, while the shade and the labels stay in place.
        var layout = new Pressable
        {
            Pressed = screen.OnTap,
            Children =
            [
                shade,
                screen.stageRoot = new Widget(),
                screen.heading = new Widget { Anchor = Anchor.Centre, Offset = new(0, 920), Children = [name] },
                new Widget
                {
                    Anchor = Anchor.Centre, Offset = new(0, 790), Scale = new(1.3f),
                    Children = [screen.chestNumber = new Chip { Label = { Upper = true } }],
                },
                screen.hint = new Label(Theme.Title) { Upper = true, Anchor = Anchor.Centre, Offset = new(0, -900) },
                screen.autoContinueText = new Label(Theme.Caption) { Anchor = Anchor.Centre, Offset = new(0, -1000) },
                screen.closeButton = new IconButton("hud/close", Hue.Red, 124)
                {
                    Anchor = Anchor.TopRight, Margin = Theme.Padding, Pressed = screen.OnCloseButton,
                },
            ],
        };
        // Only the shade fades in, from 0 to 1 within .16 seconds.
        var fadeIn = new Clip(Window.ShowClip, .16f) { Curves = [Animate.Opacity(shade, (0, 0), (.16f, 1))] };
        shade.AddComponent(new ClipPlayer(fadeIn) { Default = fadeIn.Name });
        screen.hint.AddComponent(ChestStage.Pulse(screen.hint));
        return layout;
    }
}
