namespace Vorniks;

/// <summary>Asks before an evolution. It does not open yet.</summary>
public sealed class EvolveConfirmationWindow : ModalWindow
{
    [Template("Hud/EvolveConfirmationWindow")]
    static Widget Layout(EvolveConfirmationWindow screen) => new();
}
