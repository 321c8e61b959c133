using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>More hits are critical.</summary>
public sealed class CriticalHit() : Ability("Focus")
{
    /// <summary>Percentage points that are added to the critical chance and to its cap.</summary>
    public double ExtraCCModifier { get => (field + SkillValue("focusValue")) * ArenaBoost; set; }

    protected override double DurationFactor => Factor(SkillValue("focusDuration"));

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, ExtraCCModifier);
}
