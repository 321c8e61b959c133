namespace Vorniks;

/// <summary>The questions about the cloud save. It does not open yet.</summary>
public sealed class CloudSaveWindow : ModalWindow
{
    public enum Mode { Login, Enabled, Conflict }

    public void ShowWithDelegate(Mode mode, Action<bool>? handler) { }

    [Template("Hud/CloudSaveWindow")]
    static Widget Layout(CloudSaveWindow screen) => new();
}
