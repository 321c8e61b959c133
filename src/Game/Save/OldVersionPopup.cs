namespace Vorniks;

/// <summary>Says that a saved game was written by a newer version of the game.</summary>
public sealed class OldVersionPopup : Component
{
    public Button closeButton = null!;

    Window window = null!;

    public static OldVersionPopup Spawn(SceneObject parent) => Templates.Instantiate<OldVersionPopup>(parent);

    public void OnClose() => window.Hide();

    /// <summary>
    /// Makes closing the popup quit the game. Call it if the start has failed: there is no game behind the popup to return to.
    /// </summary>
    public void LeavesOnlyQuitting()
    {
        window.CloseButton.Active = window.ShadeDismisses = false;
        closeButton.Key = "CLOSE_TEXT";
        closeButton.Pressed = window.Dismissed = World.Current.Quit;
    }

    void AnimationComplete(string animName)
    {
        if (animName == Window.HideClip) Object.Destroy();
    }

    [Template("Hud/OldVersionPopup")]
    static Widget Layout(OldVersionPopup popup) => popup.window = new Window("OLD_VERSION_TITLE")
    {
        Dismissed = popup.OnClose,
        AnimationComplete = popup.AnimationComplete,
        Content =
        [
            new Paragraph("OLD_VERSION_TEXT", Theme.Message),
            new Paragraph("OLD_VERSION_HELP", Theme.Caption),
            popup.closeButton = new Button("OK_TEXT", Hue.Green) { Width = 460, Pressed = popup.OnClose },
        ],
    };

    [Sample("Old version: from the cloud")]
    static void FromTheCloud() => A.Player().Opens<OldVersionPopup>();
}
