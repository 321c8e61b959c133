using static Vorniks.Modifiers;

namespace Vorniks;

// Strengths are set to the table's value and read with all bonuses.

/// <summary>A missile, which strikes when its animation says so and then switches the ability off.</summary>
public sealed class Nuke() : Ability("Nuke")
{
    /// <summary>The strike is worth so many seconds of fast tapping.</summary>
    public double NukeModifier { get => field * Factor(SkillValue("nukeValue")) * ArenaBoost; set; }

    public override void Update(float delta)
    {
        if (IsActive) GameplayScene.Instance.PlayNukeEffect();
        base.Update(delta);
    }
}

/// <summary>Gives all life back, whatever its points.</summary>
public sealed class HealAbility() : Ability("Heal")
{
    public double HealPoints { get; set; }

    public override void Update(float delta)
    {
        if (IsActive)
        {
            GameManager.Instance.hero.Heal();
            IsActive = false;
        }
        base.Update(delta);
    }
}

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

/// <summary>More hits are critical.</summary>
public sealed class CriticalHit() : Ability("Focus")
{
    /// <summary>Percent points added to the chance and to its cap.</summary>
    public double ExtraCCModifier { get => (field + SkillValue("focusValue")) * ArenaBoost; set; }

    protected override double DurationFactor => Factor(SkillValue("focusDuration"));

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, ExtraCCModifier);
}

/// <summary>The monster's blows do no harm.</summary>
public sealed class ShieldAbility() : Ability("Shield")
{
    protected override double DurationFactor => Factor(SkillValue("shieldDuration")) * Factor(ArtefactValue("shield_artefact"))
        / (EvolutionSkillTreeManager.Instance.IsBerserkModeOn() ? 5 : 1);

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, DurationTime);
}

/// <summary>The pet attacks faster.</summary>
public sealed class AutoFireAbility() : Ability("Overdrive")
{
    /// <summary>In percent of the usual speed.</summary>
    public double OverdriveSpeedMultiplier { get => field * Factor(SkillValue("overdriveValue")); set; }

    protected override double DurationFactor => Factor(SkillValue("overdriveDuration")) * Factor(ArtefactValue("overdrive_artefact"));

    public override string GetActivationDescription() => CommonUtils.GetDescriptionForAbility(this, OverdriveSpeedMultiplier);

    protected override void OnSwitched()
    {
        if (GameManager.Instance.pet?.GraphicalObject is not { } view) return;
        view.ResetGraphicalObject();
        view.PlayAnimation("idle_animation");
    }
}
