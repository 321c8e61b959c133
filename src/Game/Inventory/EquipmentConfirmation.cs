namespace Vorniks;

/// <summary>Asks before a piece of equipment or an artefact is bought. It does not open yet.</summary>
public sealed class EquipmentConfirmation : ModalWindow
{
    [Template("Hud/EquipmentConfirmation")]
    static Widget Layout(EquipmentConfirmation screen) => new();
}
