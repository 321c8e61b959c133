namespace Vorniks;

/// <summary>The leagues of the arena. It does not open yet.</summary>
public sealed class ArenaTiersWindow : ModalWindow
{
    public void ShowScrollToCurrentTier() { }

    [Template("Hud/ArenaTiers")]
    static Widget Layout(ArenaTiersWindow screen) => new();
}
