namespace Vorniks;

/// <summary>Tells the player at the start of a level that an artefact has taken them straight to the boss.</summary>
public sealed class JumpToBossMessage : BattleMessage
{
    /// <summary>Below the level's banner, which appears at the same time. Above it, the message would cover the boss's name.</summary>
    const float Place = -345;

    public JumpToBossMessage()
    {
        Offset = new(50, Place);
        messageLabel.Key = "JUMP_TO_BOSS_ACTIVE";
        AddComponent(new ClipPlayer(Passing("showMessage")) { Default = "showMessage" });
    }
}
