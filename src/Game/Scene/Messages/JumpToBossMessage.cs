namespace Vorniks;

/// <summary>Tells at the start of a level that an artefact has skipped the way to the boss.</summary>
public sealed class JumpToBossMessage : BattleMessage
{
    /// <summary>Between the plate of the level and the banner that begins with it.</summary>
    const float Place = 230;

    public JumpToBossMessage()
    {
        Offset = new(0, Place);
        messageLabel.Key = "JUMP_TO_BOSS_ACTIVE";
        AddComponent(new ClipPlayer(Passing("showMessage")) { Default = "showMessage" });
    }
}
