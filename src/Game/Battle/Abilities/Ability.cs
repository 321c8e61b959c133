using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// One of the hero's six active skills. A charge switches it on for its duration; after the last charge has run out, a cooldown brings a
/// new one. Cooldowns are measured by the wall clock, so they continue while the game is closed. Each kind has a property for its strength:
/// set it to the table's value; reading it includes all bonuses.
/// </summary>
public abstract partial class Ability : InventoryObject
{
    public ProtectedInt currentStackSize = 1;

    /// <summary>Seconds of activity left.</summary>
    public double currentTimer;

    /// <summary>The skill with the same id: reaching it in the skill tree unlocks the ability.</summary>
    public readonly Skill skill;

    bool isActive, isInstantActive;

    /// <summary>True from switching the ability on until there is a monster to fight: its time starts only then.</summary>
    protected bool AwaitsMonster { get; private set; }

    protected Ability(string id)
    {
        (type, ItemId) = (ItemType.Ability, id);
        cooldownSkill = id.ToLowerInvariant() + "Cooldown";
        DamageRule = id.ToLowerInvariant() + "_dmg_increase";
        skill = Inventory.allSkills[id];
        skill.isSkillAbility = true;
    }

    /// <summary>The boss hunt rule that multiplies the damage done while this ability is active.</summary>
    public string DamageRule { get; }

    public override bool IsUnlocked => skill.IsSkillUnlockedInTree();

    public bool IsUsable => currentStackSize.Get() > 0 && IsUnlocked;

    /// <summary>Setting it to true spends a charge, if there is one. False does not stop an ability that a reward has started.</summary>
    public bool IsActive
    {
        get => isActive || isInstantActive;
        set
        {
            isActive = value;
            if (value) SpendCharge();
            RefreshHero();
            OnSwitched();
        }
    }

    /// <summary>True if a reward has started the ability: it then lasts half as long, and spends no charge.</summary>
    public bool IsInstantActive
    {
        get => isInstantActive;
        set
        {
            isInstantActive = value;
            if (value) (currentTimer, AwaitsMonster) = (DurationTime / 2, true);
            RefreshHero();
        }
    }

    /// <summary>In seconds. Set it to the table's value; reading it includes all bonuses.</summary>
    public double DurationTime
    {
        get => field * DurationFactor * (IsHunt ? Factor(GuildBonus("Warlock")) : 1);
        set;
    }

    protected virtual double DurationFactor => 1;

    /// <summary>The factor by which an arena rule makes abilities stronger.</summary>
    protected static double ArenaBoost => RuleActive("ability_boost") ? 2 : 1;

    public override void ResetObjectStatus()
    {
        base.ResetObjectStatus();
        currentStackSize = 1;
    }

    public virtual void Update(float delta)
    {
        var unlocked = IsUnlocked;
        if (!unlocked && !isInstantActive)
        {
            if (isActive) IsActive = false;
            return;
        }
        if (AwaitsMonster && Game.currentLevel?.GetCurrentMonster() is { IsDead: false, IsInitializing: false })
            AwaitsMonster = false;
        if (IsActive && !AwaitsMonster) CountDown(delta);
        if (unlocked) Charge(delta);
    }

    public double GetRemainingActiveTime() => IsActive ? currentTimer : 0;

    /// <summary>The percentage of the duration that is left.</summary>
    public double GetActiveTimeRatio() => IsActive && DurationTime is > 0 and var duration ? currentTimer * 100 / duration : 0;

    /// <summary>Empty for an ability that is over at once.</summary>
    public virtual string GetActivationDescription() => "";

    public string GetActiveDescriptionWithTimeRemaining() => GetActivationDescription() is { Length: > 0 } description
        ? Locale.GetString("ABILITY_DESC_WITH_TIME", description, (int)GetRemainingActiveTime())
        : "";

    protected virtual void OnSwitched() { }

    void SpendCharge()
    {
        (currentTimer, AwaitsMonster) = (DurationTime, true);
        currentStackSize = Math.Max(currentStackSize - 1, 0);
        Sound.PlayAbilityActivateSound(ItemId);
        if (HasNode("Short fuse")) Inventory.getExtraDPTAbility().HalveRemainingCooldown();
        Announce();
    }

    void Announce()
    {
        NotificationCenter.PostNotification("abilityActivated", this);
        if (IsUnlocked && Tutorials.TutorialPending(ItemId)) NotificationCenter.PostNotification("abilityTutorialCompleted", this);
        var used = Game.AbilitiesUsed;
        if (IsBounty) used[ItemId] = used.GetValueOrDefault(ItemId) + 1;
    }

    // Does nothing while the hero is down: resetting his view would make him stand up again.
    static void RefreshHero()
    {
        if (Game.hero is not { heroUpdateBlocked: false, GraphicalObject: { } view }) return;
        view.ResetGraphicalObject();
        view.UpdateAbilityAnimation();
    }

    void CountDown(float delta)
    {
        // If the duration has become shorter, as the shield's does in berserk mode, that takes effect at once.
        currentTimer = Math.Min(currentTimer - delta, DurationTime);
        if (currentTimer > 0) return;
        IsActive = false;
        IsInstantActive = false;
    }
}
