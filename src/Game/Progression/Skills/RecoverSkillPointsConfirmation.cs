namespace Vorniks;

/// <summary>Asks before the skill tree is reset. It does not open yet.</summary>
public sealed class RecoverSkillPointsConfirmation : ModalWindow
{
    [Template("Hud/RecoverSkillPointsConfirmation")]
    static Widget Layout(RecoverSkillPointsConfirmation screen) => new();
}
