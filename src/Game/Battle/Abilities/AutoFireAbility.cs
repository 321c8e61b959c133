/*
 * Gives the pet's speed ability its strength, duration and description, each with skill bonuses
 * included. The duration also grows with an artefact.
 */
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The pet attacks faster.</summary>
public sealed class AutoFireAbility() : Ability("Overdrive")
{
    /// <summary>In percent of the usual speed.</summary>
    public double OverdriveSpeedMultiplier { get => field * Factor(SkillValue("overdriveValue")); set; }

    protected override double DurationFactor => Factor(SkillValue("overdriveDuration")) * Factor(ArtefactValue("overdrive_artefact"));

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, OverdriveSpeedMultiplier);

    /// <summary>
    /// Called by the IsActive setter for both values, so the pet's view restarts from its idle
    /// animation at the start and at the end.
    /// </summary>
    protected override void OnSwitched()
    {
        if (Game.pet?.GraphicalObject is not { } view) return;
        view.ResetGraphicalObject();
        view.PlayAnimation("idle_animation");
    }
}
