using static Vorniks.Modifiers;

namespace Vorniks;

// The hero's life. It is not saved: a loaded game starts with full life.
partial class InventoryManager
{
    const double SecondsPerRegeneration = 1;

    /// <summary>From 0 to 1, as of the last change of <see cref="currentLife"/>.</summary>
    public double healthRatio;

    /// <summary>The share of life to restore when the player returns to that mode; 0 means that none is remembered.</summary>
    public double lifeRatioSinglePlayerMode, lifeRatioTournamentMode;
    double regenTimer;

    public double totalLife => Game.currentTotalLife * Factor(IdleMode.Instance.GetMitosisIncrease());

    /// <summary>Always between 0 and <see cref="totalLife"/>.</summary>
    public double currentLife
    {
        get;
        set
        {
            var total = totalLife;
            field = Math.Min(Math.Max(value, 0), total);
            // Full life needs its own case, because infinity divided by infinity is not 1.
            if (total != 0) healthRatio = field == total ? 1 : field / total;
        }
    }

    /// <summary>In percent.</summary>
    public double GetHeroHealthRatio() => healthRatio * 100;

    public void ResetLife() => currentLife = totalLife;

    /// <summary>Call this when the total life has changed: the hero keeps the same share of it.</summary>
    public void RecalculateCurrentLife() => currentLife = healthRatio > 0 ? totalLife * healthRatio : 0;

    public void RememberLifeInSinglePlayer() => lifeRatioSinglePlayerMode = healthRatio;
    public void RememberLifeInTournament() => lifeRatioTournamentMode = healthRatio;
    public void RestoreLifeInSinglePlayer() => RestoreLife(ref lifeRatioSinglePlayerMode);
    public void RestoreLifeInTournament() => RestoreLife(ref lifeRatioTournamentMode);

    public void IncreaseLifeForStealLifeSkill()
    {
        if (Trees.IsBerserkModeOn()) return;
        var percent = SkillValue("stealLifeTaps") * LifeGainFactor();
        if (percent > 0) GainLife(percent);
    }

    void RestoreLife(ref double remembered)
    {
        healthRatio = remembered > 0 ? remembered : 1;
        remembered = 0;
        RecalculateCurrentLife();
    }

    void Regenerate(float delta)
    {
        if (currentLife >= totalLife) return;
        var percent = RegenerationPercent();
        if (percent == 0) return;

        regenTimer += delta;
        if (regenTimer <= SecondsPerRegeneration) return;
        regenTimer = 0;
        GainLife(percent);
    }

    // Negative under the arena rule "poison".
    double RegenerationPercent()
    {
        var percent = Math.Min(Game.currentRegenPercentIncrease, Game.statCaps["regeneration"]);
        if (getAutoFireAbility().IsActive) percent *= Factor(SkillValue("overdriveRegeneration"));
        if (getExtraDPTAbility().IsActive) percent *= Factor(SkillValue("rageRegeneration"));
        return percent * LifeGainFactor();
    }

    static double LifeGainFactor() => HuntRuleActive("life_gain") ? HuntValue("life_gain") : 1;

    void GainLife(double percent) => currentLife += percent * totalLife / 100;
}
