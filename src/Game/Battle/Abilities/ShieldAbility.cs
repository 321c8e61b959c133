/*
 * Has no strength of its own, so its description states the duration, which berserk mode divides
 * by 5: 10 seconds become 2.
 */
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>The monster's blows do no harm.</summary>
public sealed class ShieldAbility() : Ability("Shield")
{
    protected override double DurationFactor => Factor(SkillValue("shieldDuration")) * Factor(ArtefactValue("shield_artefact"))
        / (Trees.IsBerserkModeOn() ? 5 : 1);

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, DurationTime);
}
