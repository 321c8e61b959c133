using static Vorniks.CurrentMode;
using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// One of the hero's six active skills. A charge switches it on for its duration; when the last one is spent and over, a cooldown
/// brings one back. Cooldowns go by the wall clock, so they run on while the game is closed.
/// The strength of each kind is set to the table's value and read with all bonuses.
/// </summary>
public abstract partial class Ability : InventoryObject
{
    public ProtectedInt currentStackSize = 1;

    /// <summary>Seconds of activity left.</summary>
    public double currentTimer;

    /// <summary>The skill of the same id: reaching it in the tree unlocks the ability.</summary>
    public readonly Skill skill;

    bool isActive, isInstantActive;

    /// <summary>Switched on while nobody stood there to fight: its time begins with the next monster.</summary>
    protected bool AwaitsMonster { get; private set; }

    protected Ability(string id)
    {
        (type, ItemId) = (ItemType.Ability, id);
        cooldownSkill = id.ToLowerInvariant() + "Cooldown";
        DamageRule = id.ToLowerInvariant() + "_dmg_increase";
        skill = Inventory.allSkills[id];
        skill.isSkillAbility = true;
    }

    /// <summary>The boss hunt's rule that multiplies damage with this ability.</summary>
    public string DamageRule { get; }

    public override bool IsUnlocked => skill.IsSkillUnlockedInTree();

    public bool IsUsable => currentStackSize.Get() > 0 && IsUnlocked;

    /// <summary>Switching it on spends a charge if there is one. Switching it off leaves running what a reward has started.</summary>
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

    /// <summary>Switched on by a reward: for half its duration and without a charge.</summary>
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

    /// <summary>In seconds. What is set is the table's value; what is read includes all bonuses.</summary>
    public double DurationTime
    {
        get => field * DurationFactor * (IsHunt ? Factor(GuildBonus("Warlock")) : 1);
        set;
    }

    protected virtual double DurationFactor => 1;

    /// <summary>What the arena makes of an ability's strength.</summary>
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

    /// <summary>The percent of the duration that is left.</summary>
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

    // A fallen hero must not get up again.
    static void RefreshHero()
    {
        if (Game.hero is not { heroUpdateBlocked: false, GraphicalObject: { } view }) return;
        view.ResetGraphicalObject();
        view.UpdateAbilityAnimation();
    }

    void CountDown(float delta)
    {
        // A duration that has shrunk, as the shield's does in berserk mode, holds at once.
        currentTimer = Math.Min(currentTimer - delta, DurationTime);
        if (currentTimer > 0) return;
        IsActive = false;
        IsInstantActive = false;
    }
}
