namespace Vorniks;

/// <summary>Tells when the arena opens. It does not open yet.</summary>
public sealed class ArenaLocked : ModalWindow
{
    public void Show() => GameplayScene.Instance.ShowLocked("ARENA");

    [Template("Hud/ArenaLocked")]
    static Widget Layout(ArenaLocked screen) => new();
}
