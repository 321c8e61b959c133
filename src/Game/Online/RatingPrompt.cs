namespace Vorniks;

/// <summary>Asks for a rating. It does not open yet.</summary>
public sealed class RatingPrompt : ModalWindow
{
    public void Show() => GameplayScene.Instance.DestroyModalWindow(this);

    [Template("Hud/Prompt/RatingPrompt")]
    static Widget Layout(RatingPrompt screen) => new();
}
