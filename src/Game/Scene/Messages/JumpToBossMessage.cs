namespace Vorniks;

/// <summary>Tells at the start of a level that an artefact has skipped the way to the boss.</summary>
public sealed class JumpToBossMessage : BattleMessage
{
    public JumpToBossMessage()
    {
        messageLabel.Key = "JUMP_TO_BOSS_ACTIVE";
        AddComponent(new ClipPlayer(Passing("showMessage")) { Default = "showMessage" });
    }
}
