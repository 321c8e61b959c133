namespace Vorniks;

/// <summary>It has no charges, timers or effect yet: it is on until it is switched off.</summary>
public abstract class Ability : InventoryObject
{
    protected Ability(string id) => (type, ItemId) = (ItemType.Ability, id);

    /// <summary>The skill of the same id.</summary>
    public Skill skill => InventoryManager.Instance.allSkills[ItemId];

    /// <summary>In seconds.</summary>
    public double DurationTime { get; set; }

    /// <summary>In seconds.</summary>
    public double CooldownTime { get; set; }

    public bool IsActive { get; set; }
    public bool IsInstantActive { get; set; }
    public bool IsUsable => IsUnlocked;

    public virtual void Update(float deltaTime) { }
    public void BonusRecharge() { }
}

public sealed class Nuke() : Ability("Nuke")
{
    public double NukeModifier { get; set; }
}

public sealed class HealAbility() : Ability("Heal")
{
    public double HealPoints { get; set; }
}

public sealed class ExtraDPT() : Ability("Rage")
{
    public double ExtraDPTModifier { get; set; }
}

public sealed class CriticalHit() : Ability("Focus")
{
    public double ExtraCCModifier { get; set; }
}

public sealed class ShieldAbility() : Ability("Shield");

public sealed class AutoFireAbility() : Ability("Overdrive")
{
    public double OverdriveSpeedMultiplier { get; set; }
}
