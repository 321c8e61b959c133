namespace Vorniks;

/// <summary>The worlds of the arena, one below the other.</summary>
public sealed class ArenaTiersWindow : Popup
{
    readonly List<ArenaTierModule> modules = [];
    Chip arenaPoints = null!;
    ScrollRectWithControl scrollRect = null!;

    protected override bool IsKept => true;

    [Template("Hud/ArenaTiers")]
    static Widget Layout(ArenaTiersWindow screen) => new Window("ARENA_WORLDS")
    {
        Tall = true,
        Content = [screen.arenaPoints = new CupsChip(), screen.scrollRect = new ScrollRectWithControl()],
    };

    public void Show()
    {
        window.Show();
        arenaPoints.Label.Text = Locale.NumberText(Arena.arenaPoints);
        foreach (var module in modules) module.UpdateCurrentState();
    }

    public void ShowScrollToCurrentTier()
    {
        Show();
        scrollRect.SetScrollFromToIndexes(-1, Arena.currentArenaIndex);
    }

    /// <summary>Scrolls from the last world down to the player's highest, past all the worlds that are still locked.</summary>
    public void ShowScrollAnimToCurrentTier()
    {
        Show();
        scrollRect.SetScrollFromToIndexes(modules.Count - 1, Arena.GetMaxUnlockedArenaTierIndex());
    }

    /// <summary>Hides the window at once and without a sound, because another window opens when the player changes worlds.</summary>
    public void Hide() => window.Active = false;

    protected override void OnOpened()
    {
        for (var i = 0; i < Arena.arenaTiers.Count; i++) modules.Add(scrollRect.Rows.Add(new ArenaTierModule(i)));
    }
}
