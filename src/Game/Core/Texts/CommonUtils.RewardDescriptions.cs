/*
 * Turns a reward's type, amount and item id into the localized text that explains it.
 * GetBonusObjectDescription first handles the kinds whose text needs a number, an item lookup or a
 * layout of its own, and passes the rest to DescriptionKey, which only names a text to look up.
 * Amounts come from the current state of Inventory, Bonuses and Vip, so the same reward can read
 * differently later. GetAbilityFromBonusType is a separate mapping: the descriptions of charges
 * don't use it, but find their skill by item id.
 */
using static Vorniks.BonusType;

namespace Vorniks;

// Descriptions of what rewards do.
partial class CommonUtils
{
    /// <summary>Returns an empty string for rewards whose name says it all.</summary>
    public static string GetBonusObjectDescription(BonusType bonusType, double bonusNumber, string? inventoryItemId) => bonusType switch
    {
        NukeCharge or HealCharge or ExtraDPTCharge or ExtraCCCharge or AutoFireCharge or ShieldCharge =>
            Inventory.allSkills.GetValueOrDefault(inventoryItemId ?? "") is { } skill ? GetDescriptionForSkill(skill) : "",
        GoldChest => Locale.GetString("CURRENT_VALUE",
            FormatNumber(Bonuses.GetGoldValueForChestType(GoldChest) * bonusNumber, true)),
        Offering => With("OFFERING_OF_TIER", (inventoryItemId ?? "").Replace(OfferingPrefix, "").IntValue()),

        LegendaryChest => $"{Text("BONUS_TEXT_LEGENDARY_CHEST")}\n{With("LEGENDARY_CHEST_ODDS", Bonuses.LegendaryChance)}",

        GoldBoost => Limited("BONUS_DESC_GOLD_BOOST"),
        GoldBoost4 => Limited("BONUS_DESC_GOLD_BOOST4"),
        AutoTapBoost => Limited("BONUS_DESC_AUTO_TAP"),

        SkipLevelsBoost => With("BONUS_DESC_SKIP_LEVEL_BOOST", MostSkippedLevelsAsVip()),
        AutoAttackBoostPermanent => With("BONUS_DESC_AUTO_TAP_BOOST_PERM", bonusNumber),
        CreditBoostPermanent => With("BONUS_DESC_CREDITS_BOOST", bonusNumber),
        VipPointsBoost => With("BONUS_DESC_VIP_POINTS_BOOST", bonusNumber),
        EvolutionPoint => With("BONUS_DESC_EVOLUTION_POINT", bonusNumber),
        EvolutionMutagen => With("BONUS_DESC_MUTAGEN", bonusNumber),
        _ => DescriptionKey(bonusType) is { } key ? Text(key) : "",
    };

    /// <summary>The ability that a reward starts or charges; null for all other kinds.</summary>
    public static Ability? GetAbilityFromBonusType(BonusType bonusType) => bonusType switch
    {
        BonusType.ExtraDPT or ExtraDPTCharge => Inventory.getExtraDPTAbility(),
        ExtraCC or ExtraCCCharge => Inventory.getExtraCCAbility(),
        AutoFire or AutoFireCharge => Inventory.getAutoFireAbility(),
        Shield or ShieldCharge => Inventory.getShieldAbility(),
        NukeCharge => Inventory.getNukeAbility(),
        HealCharge => Inventory.getHealAbility(),
        _ => null,
    };

    /// <summary>
    /// The line break stands inside the size markup, so the note on availability starts a line of
    /// its own at size 45, while the description above it keeps the size of the surrounding text.
    /// </summary>
    static string Limited(string key) => $"{Text(key)}<size=45>\n{Text("LIMITED_BONUS_AVAILABILITY")}</size>";

    // The VIP perk doubles the artefact's values. If the player already has the perk, the values read here are doubled already.
    static double MostSkippedLevelsAsVip()
    {
        var shoes = Inventory.artefactsDictionary["skip_levels_artefact"];
        // Level 1 gives initialValue, and each of the other maxLevel - 1 levels adds
        // incrementValue. With 5, 2 and 10 levels, that is 5 + 2 * 9 = 23. The player's own level
        // plays no part.
        var levels = shoes.initialValue + shoes.incrementValue * (shoes.maxLevel - 1);
        // A bonus of 0 means that the perk is not active, so the doubling is done here: 23 becomes
        // 46. With the perk, the fields would already read 10 and 4, and 10 + 4 * 9 is 46 too, so
        // the text promises the same number either way.
        return Vip.VipBonusValue(SkipLevelsBoost) == 0 ? 2 * levels : levels;
    }

    /// <summary>
    /// Holds only texts that need no number. Types matched earlier in GetBonusObjectDescription
    /// don't get this far, so an entry for one of them here would have no effect. A type that is
    /// missing from both gives null here and an empty description there, without any error.
    /// </summary>
    static string? DescriptionKey(BonusType type) => type switch
    {
        Credits => "BONUS_TEXT_CREDITS",
        Energy1 or Energy2 => "BONUS_DESC_ENERGY",
        Shards or ShardsPack1 or ShardsPack2 => "BONUS_TEXT_SHARDS",
        GemStackPower => "BONUS_DESC_POWER_GEMS",
        GemStackSpecial => "BONUS_DESC_SPECIAL_GEMS",
        LegendaryObject => "LEGENDARY_DESCRIPTION",
        ProfilePortrait => "BONUS_PORTRAIT_DESC",
        EvolutionRedPill => "BONUS_DESC_REDPILL",

        BountyChest => "BOUNTY_CHEST_CHANCE",
        ArenaBronzeChest => "BONUS_TEXT_BRONZE_CHEST",
        ArenaSilverChest => "BONUS_TEXT_SILVER_CHEST",
        ArenaGoldChest => "BONUS_TEXT_GOLD_CHEST",
        MysteryChest => "BONUS_TEXT_MYSTERY_CHEST",
        GuildChest => "BONUS_TEXT_GUILD_CHEST",

        DamageBoost or DoubleDamage or PremiumDamageBoost or PremiumDamageBoost2 or PremiumDamageBoost3 or PremiumDamageBoost4 =>
            "BONUS_TEXT_DOUBLE_DAMAGE",
        DamageBoost4x => "BONUS_TEXT_4X_DAMAGE",
        DamageBoost8x => "BONUS_TEXT_8X_DAMAGE",
        DoubleLife or LifeBoost2x => "BONUS_TEXT_DOUBLE_LIFE",
        LifeBoost4x => "BONUS_TEXT_4X_LIFE",
        LifeBoost8x => "BONUS_TEXT_8X_LIFE",
        AbilityDurationBoost => "BONUS_DESC_ABILITY_DURATION",
        ResetAbilityTimers => "BONUS_TEXT_RECHARGE_ABILITIES",

        MonsterGoldBoostPermanent => "BONUS_DESC_MONSTER_GOLD",
        IdleGoldBoostPermanent => "BONUS_DESC_IDLE_GOLD_PERM",
        SkipAdsPermanent => "BONUS_DESC_SKIP_ADS_PERM",
        EnergyBoostPermanent => "BONUS_DESC_ENERGY_BOOST_PERM",
        GoldBoostPermanent => "BONUS_DESC_GOLD_BOOST_PERM",
        DailyAdsTimeBoost => "BONUS_DESC_DAILY_ADS_TIME",
        FugitiveRewardsBoost => "BONUS_DESC_FUGITIVE_REWARDS",
        FasterFreeChest => "BONUS_FAST_FREE_CHEST_DESC",
        VipPointsAdBoost => "BONUS_VIP_AD_BOOST_DESC",
        AutoAttackDaily => "BONUS_AUTO_ATTACK_DAILY_DESC",
        UnlimitedPill => "BONUS_UNLIMITED_PILL_DESC",
        GoldBoostDaily => "BONUS_GOLD_DAILY_DESC",
        ExtraBossAttack => "BONUS_EXTRA_BOSS_DESC",
        _ => null,
    };
}
