namespace Vorniks;

/// <summary>Tells at the start of a level that an artefact has skipped the way to the boss.</summary>
public sealed class JumpToBossMessage : BattleMessage
{
    /// <summary>Below the banner that begins with it. Above, it would cover the name of the boss, who comes meanwhile.</summary>
    const float Place = -345;

    public JumpToBossMessage()
    {
        Offset = new(50, Place);
        messageLabel.Key = "JUMP_TO_BOSS_ACTIVE";
        AddComponent(new ClipPlayer(Passing("showMessage")) { Default = "showMessage" });
    }
}
