using static Vorniks.Modifiers;

namespace Vorniks;

/// <summary>
/// An item whose strength is a single number, its power: the value of its level times all its bonuses. Weapons, armours and minions define
/// how that value grows, and which bonuses count.
/// </summary>
public abstract class PoweredItem : UpgradableObject
{
    static readonly string[] TierArtefacts = ["tier1_artefact", "tier2_artefact", "tier3_artefact", "tier4_artefact", "tier5_artefact"];

    double cachedValue, cachedValueUpgrade, cachedValueNoGems;

    /// <summary>The power at level 1 of tier 1, before the item's own multiplier, and the fraction that each further level adds.</summary>
    protected abstract (double Initial, double Rate) PowerGrowth { get; }

    /// <summary>The factor by which a legendary item is more powerful.</summary>
    public double LegendaryFactor => (1 + Game.legendaryPowerBonus) * ArtefactFactor("worldcup_artefact");

    public override double GetCurrentPowerValue() => Fresh().cachedValue;
    public override double GetCurrentPowerValueNoGems() => Fresh().cachedValueNoGems;

    /// <summary>The power one level higher; -1 at the last level.</summary>
    public override double GetCurrentUpgradeValue() => Fresh().cachedValueUpgrade;

    public override double GetPowerValueForArenaReference(bool includeSkillPoints) =>
        GetValueForLevel(currentLevel) * GetMultiplier(withGems: false, withArenaBonuses: false, includeSkillPoints);

    public override double GetPowerValueForBossChallengeReference() => GetPowerValueForArenaReference(includeSkillPoints: false);

    public override double GetValueForLevel(int level)
    {
        var (initial, rate) = PowerGrowth;
        return Growth.AtLevel(Game.GetLevelEquivalentForTierAndLevel(tier, level), initial * multiplier, rate);
    }

    /// <summary>The strength that the item has as soon as the player owns it. Before that, its perks do not count.</summary>
    public double StrengthOnceOwned()
    {
        if (IsUnlocked) return Strength;
        (isUnlocked, valueCached) = (true, false);
        var strength = Strength;
        (isUnlocked, valueCached) = (false, false);
        return strength;
    }

    public override void RecalculateCachedValues()
    {
        base.RecalculateCachedValues();
        var value = GetValueForLevel(currentLevel);
        var factor = GetMultiplier(withGems: true, withArenaBonuses: true, withSkillPointsBonuses: false);
        cachedValue = value * factor;
        cachedValueUpgrade = IsUpgradable() ? GetValueForLevel(currentLevel + 1) * factor : -1;
        cachedValueNoGems = value * GetMultiplier(withGems: false, withArenaBonuses: true, withSkillPointsBonuses: false);
        valueCached = true;
    }

    /// <param name="withArenaBonuses">
    /// True to include everything that depends on the current fight, in any mode. The skill points then count, too, whatever
    /// <paramref name="withSkillPointsBonuses"/> says.
    /// </param>
    protected abstract double GetMultiplier(bool withGems, bool withArenaBonuses, bool withSkillPointsBonuses);

    protected double GemsAndSkillPoints(bool withGems, bool withSkillPoints, string branch) =>
        (withGems ? 1 + GetPowerGemIncrease() : 1) * (withSkillPoints ? GetBonusForSkill(branch) : 1);

    protected double ArtefactFactor(string id) => 1 + GetBonusForArtefact(id);

    /// <summary>The bonus for the item's second element counts only in part.</summary>
    protected double ElementArtefacts(ElementIds ids) => secondaryElement == ElementType.None
        ? ArtefactFactor(ids[itemElement])
        : ArtefactFactor(ids[itemElement]) * (1 + GetBonusForArtefact(ids[secondaryElement]) * SecondaryElementRatio);

    /// <summary>The artefact's bonus counts once for every stage after the first.</summary>
    protected double StageArtefact(string id) => 1 + GetBonusForArtefact(id) * Math.Max(Game.evolutionStage - 1, 0);

    /// <summary>Bonuses that strengthen weapons, armours and minions alike, in every fight.</summary>
    protected double LastingBonuses() =>
        ArtefactFactor("all_element_artefact") * ElementArtefacts(ElementIds.Artefact) * TierArtefact()
        * (1 + GetBonusForElementSkill(itemElement)) * (1 + GetBonusForElementSkill(secondaryElement) * SecondaryElementRatio)
        * Factor(GetGuildBonus())
        * (isLegendary ? LegendaryFactor : 1)
        * (1 + GetDoubleElementArtefactBonus());

    protected double Circumstances(BonusType timedBonus) =>
        (1 + GetBonusForBountyElement()) * (1 + GetBonusForArenaElement()) * (1 + GetSetBonus())
        * Factor(TimedBonus(timedBonus));

    /// <summary>
    /// The bonus of the first hunt rule that fits this item and its partner: a weapon's partner is the armour, and vice versa.
    /// </summary>
    protected double HuntRuleBonus(InventoryObject? partner, ElementIds opposed, ElementIds different, ElementIds plain)
    {
        if (!Hunts.challengeModeOn) return 0;
        var partnerElement = partner?.itemElement ?? itemElement;
        return Bonus(opposed, IsElementOpposed(partnerElement)) ?? Bonus(different, partnerElement != itemElement)
            ?? Bonus(plain, true) ?? 0;

        double? Bonus(ElementIds rule, bool fits) => fits && HuntRuleActive(rule[itemElement]) ? HuntValue(rule[itemElement]) - 1 : null;
    }

    /// <summary>How many times boosts double the damage, for weapon and minion alike.</summary>
    protected static int DamageDoublings() =>
        Inventory.doublePowerCount + Inventory.doubleDamageCount
        + Doublings(Inventory.PremiumDamageBoostActive) + Doublings(Inventory.DamageBoostActive)
        + Doublings(Inventory.DamageBoost4xActive, 2) + Doublings(Inventory.DamageBoost8xActive, 3);

    protected static int Doublings(bool isActive, int times = 1) => isActive ? times : 0;

    double TierArtefact() => TierArtefacts.ElementAtOrDefault(tier - 1) is { } id ? ArtefactFactor(id) : 1;

    PoweredItem Fresh()
    {
        if (!valueCached) RecalculateCachedValues();
        return this;
    }
}
