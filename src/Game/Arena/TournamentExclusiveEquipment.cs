namespace Vorniks;

/// <summary>The gear that only the arena gives. It does not open yet.</summary>
public sealed class TournamentExclusiveEquipment : ModalWindow
{
    [Template("Hud/TournamentExclusiveEquipment")]
    static Widget Layout(TournamentExclusiveEquipment screen) => new();
}
