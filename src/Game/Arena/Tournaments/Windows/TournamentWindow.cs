namespace Vorniks;

/// <summary>The base of the four tournament windows. Only one is shown at a time, below the picture of the player's world.</summary>
public abstract class TournamentWindow : Component
{
    const float PanelHeight = 1870;

    protected Window window = null!;

    /// <summary>True while one of these windows is open. The battle is paused meanwhile, but the tournament is still polled.</summary>
    public static bool Visible => Current != null;

    public static TournamentWindow? Current => Shared.Find<TournamentWindow>();

    public static void OnBackPressed() => Current?.Hide();

    public virtual void Show()
    {
        if (Current is { } other && other != this)
        {
            Log.Warning($"TournamentWindow.Show(): another window is already shown: {other}");
            other.Object.Active = false;
        }
        // A modal window that has just closed may have left the game paused. The scene would not notice, because it does not check for
        // modal windows while a tournament window is shown.
        if (Scene.GameplayPaused) Scene.GameplayPaused = false;
        Scene.ShowHeader();
        Scene.SetCoinsVisible(false, showShards: false);
        Scene.arenaBackground.Show();
        Shared.Set(this);
        window.Show();
        Refresh();
    }

    public virtual void Hide()
    {
        if (Current != this) return;
        Shared.Set<TournamentWindow>(null);
        Scene.HideHeader();
        Scene.SetCoinsVisible(true, showShards: false);
        window.Active = Scene.arenaBackground.Object.Active = false;
    }

    public void OnCloseButton()
    {
        Sound.PlayInterfaceTapSound();
        Hide();
    }

    /// <summary>Updates the window from the current tournament.</summary>
    protected abstract void Refresh();

    /// <summary>Call this when the window no longer fits the state of the tournament. Closes it and opens the one that does.</summary>
    protected void GiveWay()
    {
        Hide();
        Scene.OpenTournament();
    }

    /// <param name="content">The parts of the window from top to bottom. One of them should grow.</param>
    protected Window Frame(string? titleKey, params SceneObject[] content) => window = new Window(titleKey)
    {
        Content = content,
        Dismissed = OnCloseButton,
        Shade = { Active = false },
        Body = { Gap = Theme.Gap },
        Panel = { Anchor = Anchor.Bottom, Width = 1250, Height = PanelHeight, Margin = (0, 0, 0, 14) },
    };

    /// <summary>A countdown below its caption, with the window's buttons beside it.</summary>
    protected static Row Foot(string timeKey, Label time, params Widget[] buttons) => new ButtonRow(
    [
        new Column { Justify = Justify.Centre, Children = [new Label(Theme.Caption, timeKey), time] },
        .. buttons,
    ]);
}
