namespace Vorniks;

/// <summary>With the node "Thorns", a hero whose player has stopped tapping is idle. He does not strike back yet.</summary>
public sealed class IdleMode : Manager<IdleMode>
{
    const float idleModeThreshold = 20;

    float idleModeAccum;

    public bool Active => idleModeAccum > idleModeThreshold;

    public void Update(float dt) => idleModeAccum = EvolutionSkillTreeManager.Instance.IsInEffect("Thorns") ? idleModeAccum + dt : 0;

    public void OnIdleModeBreakingAction() => idleModeAccum = 0;

    /// <summary>In percent of the life.</summary>
    public double GetMitosisIncrease() => 0;
}
