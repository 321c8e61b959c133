namespace Vorniks;

/// <summary>What each evolution brings. It does not open yet.</summary>
public sealed class EvolveRewardsWindow : ModalWindow
{
    [Template("Hud/EvolveRewardsWindow")]
    static Widget Layout(EvolveRewardsWindow screen) => new();
}
