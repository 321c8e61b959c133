using static Vorniks.Modifiers;

namespace Vorniks;

// The multipliers for gold that is found, and the price in credits for gold that is missing.
partial class GameManager
{
    const double MaxCreditUpgradeCost = 6500, NoCreditPrice = -1;

    /// <summary>All gold that the player finds is multiplied by this.</summary>
    public double CurrentGoldMultiplier => GetGoldMultiplierForLevel(BountyLevel) * GoldBonusNoLevel;

    public double GoldBonusNoLevel
    {
        get
        {
            var boost = Inventory.goldBoostExpiry != DateTime.MinValue ? Inventory.GoldBoostMultiplier : 1;
            return boost * GoldBonusWith(TimedBonus(BonusType.GoldBoostTimed));
        }
    }

    /// <summary>If no boost were running, the player would find this fraction of the gold that they find now.</summary>
    public double ShareOfGoldWithoutBoosts => GoldBonusWith(timedPercent: 0) / GoldBonusNoLevel;

    /// <summary>Gold that monsters drop is also multiplied by this.</summary>
    public double MonsterGoldBonus
    {
        get
        {
            var lasting = Math.Min(SkillValue("midasEquipped") + ArtefactValue("monster_gold_artefact"), statCaps["monsterGold"] * 100);
            var factor = Factor(lasting + TimedBonus(BonusType.MonsterGoldTimed)) * VipFactor(BonusType.MonsterGoldBoostPermanent);

            // "rageGold" and "monsterGoldDuringShield" are ratios, not percentages.
            if (Inventory.getExtraDPTAbility().IsActive)
                factor *= Math.Max(SkillValue("rageGold"), 1) + NodeValue("Golden Rage") / 100;
            if (Inventory.getShieldAbility().IsActive) factor *= 1 + SkillValue("monsterGoldDuringShield");
            return factor;
        }
    }

    public double TournamentGoldValueCurrent => Arena.currentTournament is { } tournament
        ? tournamentGoldValueInitial * (tournamentGoldValueModifier * tournament.currentScore + 1)
        : 0;

    public double GetGoldMultiplierForLevel(int level) =>
        Growth.AtLevel(level, GoldParameter("globalGoldMultiplierInitial"), GoldParameter("globalGoldMultiplierPerLevel"));

    public double GetIdleGoldBonus() => Factor(SkillValue("idleGold") + ArtefactValue("idle_gold_artefact"));

    public double GetCreditsEquivalentForEnergyAmount(double energy) => 2 * energy;

    /// <summary>
    /// The price of this gold in credits; -1 if it is more than credits can buy. Each coin costs less in a large amount than in a small
    /// one.
    /// </summary>
    public double GetCreditsEquivalentForGoldAmount(double gold)
    {
        var chestGold = GoldFromGoldChest * GetGoldMultiplierForLevel(BountyLevel) * GoldBonusNoLevel;
        double chestPrice = Store.goldChestCost;
        var mostChests = MaxCreditUpgradeCost / chestPrice;
        var mostGold = 2 * chestGold * mostChests;
        if (gold > mostGold) return NoCreditPrice;

        var leastPrice = GoldParameter("min_credits_cost");
        var bend = chestGold * GoldParameter("upgrade_credits_factor");
        var price = gold <= bend
            ? gold / bend * (chestPrice - leastPrice) + leastPrice
            : (mostChests - 1) * (gold - bend) / (mostGold - bend) * chestPrice + chestPrice;

        // With infinite gold, the price can be NaN. The comparison is then false, so the gold cannot be bought.
        return price < MaxCreditUpgradeCost ? Math.Max(1, price) : NoCreditPrice;
    }

    double GoldBonusWith(double timedPercent) =>
        Math.Min(Factor(ArtefactValue("all_gold_artefact") + timedPercent), statCaps["allGold"]) * VipFactor(BonusType.GoldBoostPermanent);

    static double VipFactor(BonusType type) => Factor(Vip.VipBonusValue(type));
}
