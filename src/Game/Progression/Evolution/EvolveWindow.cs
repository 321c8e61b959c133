namespace Vorniks;

/// <summary>Offers the next evolution. It does not open yet.</summary>
public sealed class EvolveWindow : ModalWindow
{
    [Template("Hud/EvolveWindow")]
    static Widget Layout(EvolveWindow screen) => new();
}
