/*
 * Maps kinds of rewards and store product keys to the paths of their drawings, with null for those
 * that have none. GraphicsManager asks Emblem first for offers and prize lists, and turns to the
 * collectable picture, which may come from Thing, only if Emblem gives null. A kind listed in
 * both, such as Credits, therefore looks different in an offer and as a drop. Both end in Ability,
 * so abilities look the same in either place. A new arm in Emblem hides the collectable picture of
 * that kind in offers.
 */
using static Vorniks.BonusType;

namespace Vorniks;

/// <summary>The drawings of rewards whose look does not depend on an item.</summary>
static class RewardDrawings
{
    /// <summary>The drawing that offers and lists of prizes show in place of the thing itself, or null.</summary>
    public static string? Emblem(BonusType type) => type switch
    {
        Gold or GoldBig => "shop/gold",
        Gold5X => "shop/gold_5x",
        Gold10X => "shop/gold_10x",
        Credits => "shop/credits_1",

        GoldBoost or GoldBoostPermanent or GoldBoostTimed => "shop/gold_boost",
        GoldBoost4 => "shop/gold_boost4",
        DamageBoost or DoubleDamage or PremiumDamageBoost or PremiumDamageBoost2 or PremiumDamageBoost3 or PremiumDamageBoost4
            or WeaponDamageTimed => "shop/damage_2x",
        DamageBoost4x => "shop/damage_4x",
        DamageBoost8x => "shop/damage_8x",
        DoubleLife or LifeBoost2x or LifeBoostTimed => "shop/life_2x",
        LifeBoost4x => "shop/life_4x",
        LifeBoost8x => "shop/life_8x",
        AbilityDurationBoost or ResetAbilityTimers => "shop/recharge_abilities",
        AutoTapBoost => "shop/auto_tap",
        MinionSpeedTimed => "shop/minion_speed_boost",
        MinionDamageTimed => "shop/minion_damage_boost",
        MonsterLifeTimed => "shop/monster_life",
        MonsterGoldTimed or MonsterGoldBoostPermanent => "shop/monster_gold",

        IdleGoldBoostPermanent => "shop/idle_gold",
        SkipAdsPermanent => "shop/no_ads_glasses",
        SkipLevelsBoost => "artefacts/skip_levels_artefact",
        EnergyBoostPermanent => "shop/energy_boost",
        AutoAttackBoostPermanent => "shop/auto_tap_boost",
        CreditBoostPermanent => "shop/credits_boost",
        VipPointsBoost => "shop/vip_points_boost",
        DailyAdsTimeBoost => "shop/daily_ads_boost",
        FugitiveRewardsBoost => "shop/fugitive_rewards",
        FasterFreeChest => "shop/faster_free_chest",
        VipPointsAdBoost => "shop/vip_point_ad",
        AutoAttackDaily => "shop/auto_attack_daily",
        UnlimitedPill => "shop/unlimited_pill",
        GoldBoostDaily => "shop/gold_boost_daily",
        ExtraBossAttack => "shop/extra_boss_attack",
        _ => Ability(type),
    };

    /// <summary>The drawing of the thing that the player picks up.</summary>
    public static string? Thing(BonusType type) => type switch
    {
        Gold or GoldBig => "hud/coin",
        Credits => "hud/credit",
        SkillPoints => "hud/skill_point",
        Energy or Energy1 or Energy2 => "hud/energy",
        Shards or ShardsPack1 or ShardsPack2 => "hud/shard",
        GemStackPower => "hud/gem_power_1",
        GemStackSpecial => "hud/gem_special_1",
        VipPoints => "hud/vip",
        ArenaPoints => "hud/cup",
        EvolutionPoint => "hud/evolution_point",
        EvolutionMutagen => "hud/mutagen",
        EvolutionRedPill => "hud/red_pill",

        BountyChest => "chests/chest_bounty_icon",
        GuildChest => "chests/chest_guild_1_icon",
        FreeChest => "chests/chest_free_icon",
        GoldChest => "chests/chest_crate_icon",
        ArenaGoldChest => "chests/chest_gold_icon",
        ArenaBronzeChest => "chests/chest_bronze_icon",
        ArenaSilverChest => "chests/chest_silver_icon",
        MysteryChest => "chests/chest_mystery_icon",
        LegendaryChest => "chests/chest_legendary_icon",
        _ => Ability(type),
    };

    /// <summary>
    /// Serves as the shared last step of Emblem and Thing, and also as a test: GraphicsManager
    /// shrinks a collectable picture if this returns a path for its kind. A kind added here thus
    /// gets both the drawing and the smaller scale.
    /// </summary>
    public static string? Ability(BonusType type) => type switch
    {
        BonusType.ExtraDPT or ExtraDPTCharge => "abilities/rage",
        ExtraCC or ExtraCCCharge => "abilities/focus",
        AutoFire or AutoFireCharge => "abilities/overdrive",
        NukeCharge => "abilities/nuke",
        HealCharge => "abilities/heal",
        ShieldCharge => "abilities/shield",
        _ => null,
    };

    /// <summary>
    /// Ignores case and returns null for a null or unknown key. The list pattern splits off the
    /// last character as the pack number, which must be 0 to 5, and the rest must be exactly
    /// "creditpack". Packs count from 0 but drawings from 1, so "CreditPack3" gives
    /// "shop/credits_4". "creditpack12" gives null, because "creditpack1" is left as the name.
    /// </summary>
    public static string? Product(string? key) => key?.ToLowerInvariant() switch
    {
        "monthlycard" => "shop/monthly_card",
        [.. var name, >= '0' and <= '5' and var pack] when name == "creditpack" => $"shop/credits_{pack - '0' + 1}",
        _ => null,
    };
}
