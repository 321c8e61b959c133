namespace Vorniks;

/// <summary>The settings. It does not open yet.</summary>
public sealed class SettingsWindow : ModalWindow
{
    public void OnShow() => GameplayScene.Instance.ShowLocked("SETTINGS_TITLE");

    [Template("Hud/SettingsWindow")]
    static Widget Layout(SettingsWindow screen) => new();
}
