/*
 * Builds the backdrop of the tournament windows and refreshes it on demand. Show activates it,
 * brings it to the front and calls UpdateCurrentState, which reads the player's world and cups
 * from Arena. The worlds button leads to the scene's own handler, so it acts just like the arena
 * tiers button.
 */
namespace Vorniks;

/// <summary>The backdrop of the tournament windows: the player's world, its name, and the player's cups.</summary>
public sealed class ArenaBackground : Component
{
    BackgroundView worldImage = null!;
    Label arenaTier = null!;
    Chip arenaPoints = null!;

    /// <summary>
    /// Fills the fields that UpdateCurrentState needs. The lower fade starts at 382 and is 140
    /// high, so it ends at 522 and covers the image's bottom edge at 520.
    /// </summary>
    [Template("Hud/ArenaBackground")]
    static Widget Layout(ArenaBackground screen) => new TapArea
    {
        Children =
        [
            new Block(Theme.Ink),
            screen.worldImage = new BackgroundView { Anchor = Anchor.AcrossTop, Height = 520, Alignment = new(.5f, .56f) },
            new Block(Theme.Ink with { A = .8f }) { Bottom = Theme.Ink with { A = 0 }, Anchor = Anchor.AcrossTop, Height = 220 },
            new Block(Theme.Ink with { A = 0 }) { Bottom = Theme.Ink, Anchor = Anchor.AcrossTop, Height = 140, Margin = (0, 382, 0, 0) },
            screen.arenaTier = new Label(Theme.Title) { Upper = true, Anchor = Anchor.AcrossTop, Height = 100, Margin = (40, 24, 40, 0) },
            screen.arenaPoints = new CupsChip { Anchor = Anchor.TopLeft, Margin = (40, 262, 0, 0) },
            new Button("ARENA_WORLDS_BUTTON", Hue.Violet)
            {
                Anchor = Anchor.TopRight, Margin = (0, 234, 130, 0), Icon = "hud/arena_feature", Pressed = screen.OnShowArenaTiers,
            },
        ],
    };

    /// <summary>Shows the backdrop in front of everything that is open.</summary>
    public void Show()
    {
        Object.Active = true;
        Object.SetAsLastSibling();
        UpdateCurrentState();
    }

    /// <summary>
    /// The picture and the number of cups are set only here, so call this again after the world or
    /// the cups change.
    /// </summary>
    public void UpdateCurrentState()
    {
        worldImage.Show(Graphics.backgrounds.Get(Arena.CurrentTier.description, isGameUsable: true));
        arenaTier.Compose(() => ArenaTierModule.TitleOf(Arena.arenaTiers.IndexOf(Arena.CurrentTier)));
        arenaPoints.Label.Text = Locale.NumberText(Arena.arenaPoints);
    }

    public void OnShowArenaTiers() => Scene.OnArenaTiersButton();
}
