using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>Hero and pet hit harder.</summary>
public sealed class ExtraDPT() : Ability("Rage")
{
    /// <summary>In percent of the usual damage: 200 doubles it.</summary>
    public double ExtraDPTModifier
    {
        get => field * Factor(SkillValue("rageValue")) * Factor(ArtefactValue("rage_artefact")) * (RuleActive("rage_boost") ? 3 : 1)
            * ArenaBoost;
        set;
    }

    protected override double DurationFactor => Factor(SkillValue("rageDuration"));

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, ExtraDPTModifier);
}
