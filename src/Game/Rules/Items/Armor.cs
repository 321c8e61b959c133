/*
 * Turns the armour's level and bonuses into the hero's total life. The base class caches the
 * level's value times the factor from GetMultiplier, and Inventory.RecalculateCurrentLife reads
 * that result. Equipping, upgrading and changing power gems therefore let the base class do its
 * part first and adjust the hero's life afterwards.
 */
using static Vorniks.CurrentMode;

namespace Vorniks;

/// <summary>The hero's armour. Its power is his total life, so every change to it also adjusts the life that he has left.</summary>
public sealed class Armor : PoweredItem
{
    static readonly ElementIds LifeArtefacts = new("_armor_artefact");
    static readonly ElementIds OpposedRule = new("_armor_opposing_weapon"), DifferentRule = new("_armor_different_weapon");
    static readonly ElementIds PlainRule = new("_armor");

    public Armor() => type = ItemType.Armor;

    public double Life => GetCurrentPowerValue();
    public double UpgradeLife => GetCurrentUpgradeValue();

    protected override (double, double) PowerGrowth => (Game.ArmorLifeInitial, Game.ArmorLifeLevelMultiplier);

    public override void Equip()
    {
        base.Equip();
        Game.hero?.UpdateCurrentEquipment();
        Inventory.RecalculateCurrentLife();
        NotificationCenter.PostNotification("armorChanged", this);
    }

    public override void Upgrade(bool silent)
    {
        // The base method makes this check too, but its early return would not stop the
        // recalculation below.
        if (!IsUpgradePossible()) return;
        base.Upgrade(silent);
        RecalculateLifeIfWorn();
    }

    public override void EquipGemInSlot(Gem gem, int slot, bool postNotifications, bool updateBackupGems)
    {
        base.EquipGemInSlot(gem, slot, postNotifications, updateBackupGems);
        // Without notifications the life left is not adjusted here, so a caller that changes gems
        // silently must see to that itself.
        if (postNotifications && gem is { gemType: GemType.Power }) RecalculateLifeIfWorn();
    }

    public override void UnequipGemFromSlot(int slot, bool postNotification, bool updateBackupGems)
    {
        // Read before the base call, because the gem's type is still needed once the slot has been
        // cleared. An empty slot changes nothing.
        if (gems[slot] is not { } gem) return;
        base.UnequipGemFromSlot(slot, postNotification, updateBackupGems);
        if (postNotification && gem.gemType == GemType.Power) RecalculateLifeIfWorn();
    }

    public override void RecalculateCachedValues()
    {
        // Call the base method first, because it caches the new life. RecalculateCurrentLife reads that, and would otherwise call this
        // method again.
        base.RecalculateCachedValues();
        if (Inventory.currentArmor != null) Inventory.RecalculateCurrentLife();
    }

    public double GetLifeMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses) =>
        GetMultiplier(withGems, withArenaBonuses, withSkillPointsBonuses);

    /// <summary>
    /// Gives 0 outside a boss hunt. With no weapon worn, the armour's own element stands in for the
    /// partner's, so the rule for different elements cannot fit. A rule value of 1.5 gives 0.5.
    /// </summary>
    public double GetBonusForBossChallengeElementRule() =>
        HuntRuleBonus(Inventory.currentWeapon, OpposedRule, DifferentRule, PlainRule);

    protected override double GetMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses)
    {
        var factor = GemsAndSkillPoints(withGems, withArenaBonuses || withSkillPointsBonuses, "Defense")
            * GetBonusForSkill("lifeValue") * GetBonusForSkill("lifeValueEquipped") * LastingBonuses()
            * ArtefactFactor("life_artefact") * ArtefactFactor("big_life_artefact") * ElementArtefacts(LifeArtefacts)
            * StageArtefact("life_stage_artefact");

        if (withArenaBonuses)
        {
            if (IsInArena) factor *= GetBonusForSkill("arenaLife");
            if (Hunts.challengeModeOn) factor *= GetBonusForSkill("bossHuntLife");
            factor *= Circumstances(BonusType.LifeBoostTimed) * (1 + GetBonusForBossChallengeElementRule());
        }

        // ScaleB multiplies by a power of two, so boosts add up as doublings: one doubleLifeCount
        // plus an active 4x boost makes 1 + 2 = 3, which is 8 times the life.
        return Math.ScaleB(factor, Inventory.doublePowerCount + Inventory.doubleLifeCount + Doublings(Inventory.LifeBoost2xActive)
            + Doublings(Inventory.LifeBoost4xActive, 2) + Doublings(Inventory.LifeBoost8xActive, 3));
    }

    void RecalculateLifeIfWorn()
    {
        if (IsObjectCurrent()) Inventory.RecalculateCurrentLife();
    }
}
