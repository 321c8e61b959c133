namespace Vorniks;

partial class UpgradableObject
{
    const int GemsInGift = 5;

    /// <summary>In the order in which they unlock.</summary>
    public readonly List<PerkInstance> perks = [];

    public Blessing? blessing { get; private set; }

    /// <param name="sendNotification">Whether to announce a new blessing. Removing one is never announced.</param>
    public void SetBlessing(Blessing? newBlessing, bool sendNotification)
    {
        if (newBlessing == blessing) return;
        blessing?.Unregister();
        blessing = newBlessing;
        blessing?.Register();
        Inventory.ForgetItemValues();
        if (blessing != null && sendNotification) NotificationCenter.PostNotification("blessingChanged", this);
    }

    /// <summary>The value that the item's perks give to a skill: a factor if the skill multiplies, otherwise a number to add.</summary>
    public double PerkValueForSkill(Skill skill)
    {
        if (!IsUnlocked) return skill.NeutralValue;

        // The player keeps gold and energy that were gained during a boss hunt, so the item's temporary level in the hunt must not increase
        // them.
        var level = skill.ItemId is "idleGold" or "energyBoost" ? storedLevel : currentLevel;
        var value = skill.NeutralValue;
        foreach (var perk in perks)
            if (perk.skill == skill && level >= perk.unlockLevel) value = skill.Raise(value, perk.skillValue);
        return value;
    }

    /// <summary>Only checks the item's level, not whether the player owns the item.</summary>
    public bool IsPerkUnlockedForSkill(Skill skill)
    {
        foreach (var perk in perks)
            if (perk.skill == skill && HasReached(perk)) return true;
        return false;
    }

    public int GetNumberOfUnlockedPerks() => perks.TakeWhile(HasReached).Count();

    /// <summary>Whether the item fits into a set of any element.</summary>
    public bool IsPolychrome() => Inventory.allSkills.TryGetValue("polychrome", out var skill) && IsPerkUnlockedForSkill(skill);

    bool HasReached(PerkInstance perk) => currentLevel >= perk.unlockLevel;

    void UnlockPerk(PerkInstance perk)
    {
        NotificationCenter.PostNotification("perkUnlocked", this, new Dictionary<object, object?> { ["perkProperties"] = perk });

        // During a boss hunt, the item has a temporary level, which may be too low for this perk. The skill's value would then leave the
        // perk out.
        var amount = Hunts.challengeModeOn ? perk.skillValue : perk.skill.valueForItem(this);
        switch (perk.skill.ItemId)
        {
            case "giftOfGems":
                Inventory.GetGem(GemType.Power, 1)!.stackSize += GemsInGift;
                Inventory.GetGem(GemType.Special, 1)!.stackSize += GemsInGift;
                break;
            case "giftOfCredits":
                Inventory.totalCredits += amount;
                break;
            case "giftOfEnergy":
                Inventory.TotalEnergy += amount;
                break;
            case "giftOfShards":
                Inventory.TotalShards += amount;
                break;
        }
    }
}
