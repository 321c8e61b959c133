namespace Vorniks;

/// <summary>Asks whether the game may send notifications. It does not open yet.</summary>
public sealed class NotificationsPrompt : ModalWindow
{
    public void Show() => GameplayScene.Instance.DestroyModalWindow(this);

    [Template("Hud/Prompt/NotificationsPrompt")]
    static Widget Layout(NotificationsPrompt screen) => new();
}
