using static Vorniks.Modifiers;

namespace Vorniks;

// A cooldown runs only while the ability has no charge, and ends with a new charge. So only rewards can bring more than one charge.
partial class Ability
{
    const double ShortestCooldown = 1, GreatestArtefactCut = 90, SecondsBetweenLooks = 0.25;

    /// <summary>Local time; the minimum date while no cooldown runs.</summary>
    public DateTime chargeStartTime = DateTime.MinValue;

    readonly string cooldownSkill;
    double lastSeenCooldown, secondsToNextLook;

    /// <summary>In seconds. Set it to the table's value; reading it includes all bonuses.</summary>
    public double CooldownTime
    {
        get
        {
            var seconds = field * Less(SkillValue("ultimateCooldowns_01")) * Less(SkillValue("ultimateCooldowns_02"))
                * Less(SkillValue("ultimateCooldowns_03")) * Less(Math.Min(ArtefactValue("cooldowns_artefact"), GreatestArtefactCut))
                * Less(GuildBonus("Accelerator")) * (RuleActive("ability_cooldown_boost") ? 0.25 : 1);
            return Math.Max(Math.Max(seconds, ShortestCooldown) * Less(SkillValue(cooldownSkill)), ShortestCooldown);
        }
        set;
    }

    bool IsCharging => chargeStartTime != DateTime.MinValue;
    double SecondsCharged => WallTimer.Since(ref chargeStartTime).TotalSeconds;

    /// <summary>In seconds; negative once the charge is due, and while no cooldown runs.</summary>
    public double GetRemainingCooldownTime() => CooldownTime - SecondsCharged;

    /// <summary>The percentage of the cooldown that is left.</summary>
    public double GetChargeTimerRatio() => GetRemainingCooldownTime() * 100 / CooldownTime;

    public void DecreaseRemainingCooldown(double seconds)
    {
        if (IsCharging) chargeStartTime = chargeStartTime.AddSeconds(-seconds);
    }

    public void HalveRemainingCooldown() => DecreaseRemainingCooldown(GetRemainingCooldownTime() / 2);

    /// <summary>Adds a charge, unless the ability is locked.</summary>
    public void BonusRecharge()
    {
        if (!IsUnlocked) return;
        currentStackSize += 1;
        CheckCharging();
    }

    public void CheckCharging()
    {
        // If a reward starts the ability during a cooldown, the cooldown simply goes on.
        if (isInstantActive) return;
        if (isActive || currentStackSize.Get() > 0) chargeStartTime = DateTime.MinValue;
        else if (!IsCharging) chargeStartTime = Clock.Now;
    }

    static double Less(double percent) => 1 - percent / 100;

    void Charge(float delta)
    {
        CheckCharging();
        if (!IsCharging || !IsDue(delta)) return;
        currentStackSize += 1;
        chargeStartTime = DateTime.MinValue;
        Sound.PlayAbilityChargedSound();
    }

    // A cooldown depends on seven bonuses, which seldom change: reading them in every frame would take a third of a simulation's time.
    bool IsDue(float delta)
    {
        if ((secondsToNextLook -= delta) <= 0) (lastSeenCooldown, secondsToNextLook) = (CooldownTime, SecondsBetweenLooks);
        return SecondsCharged >= lastSeenCooldown && GetRemainingCooldownTime() <= 0;
    }
}
