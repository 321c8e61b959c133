namespace Vorniks;

/// <summary>Asks a new player for a name. It does not open yet: the first steps go on without one.</summary>
public sealed class NameForm : ModalWindow
{
    public bool Visible => Object.Active;

    public void ShowNameForm() => GameManager.Instance.startGameTutorial?.AdvanceTutorial();

    [Template("Hud/NameForm")]
    static Widget Layout(NameForm screen) => new();
}
