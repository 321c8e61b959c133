namespace Vorniks;

/// <summary>Says at which level the arena opens, and introduces the arena once it has opened.</summary>
public sealed class ArenaLocked : Popup
{
    Chip lockedText = null!;

    protected override bool IsKept => true;

    static bool IsOpen => Game.IsFeatureUnlocked("tournament");

    [Template("Hud/ArenaLocked")]
    static Widget Layout(ArenaLocked screen) => new Window("ARENA")
    {
        Content =
        [
            new RewardBurst { Children = [new Picture("hud/arena_feature", Theme.PrizeIcon)] },
            new Label(Theme.Title, "ARENA_JOIN_TITLE") { Upper = true, Colour = Theme.Highlight },
            new Paragraph("ARENA_LOCKED_TEXT", Theme.Message),
            screen.lockedText = new Chip(icon: "hud/lock") { Label = { Upper = true } },
            new Button("OK_TEXT", Hue.Green) { Width = 460, Pressed = screen.Close },
        ],
    };

    public void Show()
    {
        lockedText.Active = !IsOpen;
        lockedText.Label.Bind("UNLOCK_LEVEL", Game.GetFeatureUnlockLevel("tournament"));
        // Before the arena is open, players open this window themselves, with the arena's button. Later, only the tutorial opens it.
        window.OpensByItself = IsOpen;
        window.Show();
    }

    public override void Close()
    {
        if (window.IsAnimating) return;
        base.Close();
        if (!IsOpen) return;
        Scene.arenaTiersWindow.ShowScrollAnimToCurrentTier();
        Lesson.Complete(Lesson.Tournament);
    }
}
