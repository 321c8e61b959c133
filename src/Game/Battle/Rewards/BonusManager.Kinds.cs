using System.Collections.Frozen;

namespace Vorniks;

// The keys for the kinds of rewards, as used in tables, live values, links, server replies and analytics.
partial class BonusManager
{
    // Tables and servers rely on this exact spelling, including the two misspelled keys.
    internal static readonly FrozenDictionary<string, BonusType> KindsByKey = new Dictionary<string, BonusType>
    {
        ["gold"] = BonusType.Gold,
        ["credits"] = BonusType.Credits,
        ["skill_point"] = BonusType.SkillPoints,
        ["nuke_charge"] = BonusType.NukeCharge,
        ["heal_charge"] = BonusType.HealCharge,
        ["rage_charge"] = BonusType.ExtraDPTCharge,
        ["focus_charge"] = BonusType.ExtraCCCharge,
        ["overdrive_charge"] = BonusType.AutoFireCharge,
        ["shield_charge"] = BonusType.ShieldCharge,
        ["equipment"] = BonusType.Object,
        ["gem"] = BonusType.Gem,
        ["power_gem"] = BonusType.GemStackPower,
        ["special_gem"] = BonusType.GemStackSpecial,
        ["bounty_chest"] = BonusType.BountyChest,
        ["free_chest"] = BonusType.FreeChest,
        ["gold_chest"] = BonusType.GoldChest,
        ["bronze_arena_chest"] = BonusType.ArenaBronzeChest,
        ["silver_arena_chest"] = BonusType.ArenaSilverChest,
        ["gold_arena_chest"] = BonusType.ArenaGoldChest,
        ["artefact"] = BonusType.Artefact,
        ["energy"] = BonusType.Energy,
        ["ability"] = BonusType.AbilityCharge,
        ["gold_boost_timed_x2"] = BonusType.GoldBoost,
        ["auto_tap"] = BonusType.AutoTapBoost,
        ["ability_recharge"] = BonusType.ResetAbilityTimers,
        ["double_damage"] = BonusType.DoubleDamage,
        ["double_life"] = BonusType.DoubleLife,
        ["mystery_chest"] = BonusType.MysteryChest,
        ["gold_boost_timed_x4"] = BonusType.GoldBoost4,
        ["damage_boost_4x"] = BonusType.DamageBoost4x,
        ["damage_boost_8x"] = BonusType.DamageBoost8x,
        ["monster_gold_boost_perm"] = BonusType.MonsterGoldBoostPermanent,
        ["idle_gold_perm"] = BonusType.IdleGoldBoostPermanent,
        ["skip_ads_perm"] = BonusType.SkipAdsPermanent,
        ["skip_level_boost"] = BonusType.SkipLevelsBoost,
        ["energy_boost_perm"] = BonusType.EnergyBoostPermanent,
        ["auto_attack_perm"] = BonusType.AutoAttackBoostPermanent,
        ["credit_boost"] = BonusType.CreditBoostPermanent,
        ["vip_points_boost"] = BonusType.VipPointsBoost,
        ["gold_boost_perm"] = BonusType.GoldBoostPermanent,
        ["daily_ads_time_boost"] = BonusType.DailyAdsTimeBoost,
        ["fugitive_boost"] = BonusType.FugitiveRewardsBoost,
        ["gold_boost_timed"] = BonusType.GoldBoostTimed,
        ["weapon_dmg_timed"] = BonusType.WeaponDamageTimed,
        ["life_boost_timed"] = BonusType.LifeBoostTimed,
        ["minon_speed_timed"] = BonusType.MinionSpeedTimed,
        ["monster_life_timed"] = BonusType.MonsterLifeTimed,
        ["minion_damange_timed"] = BonusType.MinionDamageTimed,
        ["monster_gold_timed"] = BonusType.MonsterGoldTimed,
        ["legendary_chest"] = BonusType.LegendaryChest,
        ["legendary"] = BonusType.LegendaryObject,
        ["offering"] = BonusType.Offering,
        ["shards"] = BonusType.Shards,
        ["portrait"] = BonusType.ProfilePortrait,
        ["vip_points"] = BonusType.VipPoints,
        ["evolution_point"] = BonusType.EvolutionPoint,
        ["mutagen"] = BonusType.EvolutionMutagen,
        ["red_pill"] = BonusType.EvolutionRedPill,
        ["faster_free_chest"] = BonusType.FasterFreeChest,
        ["vip_points_ad_boost"] = BonusType.VipPointsAdBoost,
        ["auto_attack_daily"] = BonusType.AutoAttackDaily,
        ["unlimited_pill"] = BonusType.UnlimitedPill,
        ["gold_boost_daily"] = BonusType.GoldBoostDaily,
        ["extra_boss_attack"] = BonusType.ExtraBossAttack,
        ["arena_points"] = BonusType.ArenaPoints,
        ["gold_5x"] = BonusType.Gold5X,
        ["nothing"] = BonusType.Nothing,
        ["gold_10x"] = BonusType.Gold10X,
        ["guild_chest"] = BonusType.GuildChest,
    }.ToFrozenDictionary();

    static readonly FrozenDictionary<BonusType, string> KeysByKind = KindsByKey.ToFrozenDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>The key of this kind, or the name of the enum value if there is none.</summary>
    public string BonusStringFromBonusType(BonusType type) => KeysByKind.GetValueOrDefault(type) ?? type.ToString();

    /// <summary>Case and spaces matter. Returns <see cref="BonusType.Invalid"/> for an unknown key.</summary>
    public BonusType BonusTypeFromBonusString(string? key) => KindsByKey.GetValueOrDefault(key ?? "");

    /// <summary>Nuke, heal and shield are always given as charges.</summary>
    public BonusType BonusTypeForAbility(string? abilityId, bool charge) => abilityId switch
    {
        "Nuke" => BonusType.NukeCharge,
        "Heal" => BonusType.HealCharge,
        "Shield" => BonusType.ShieldCharge,
        "Focus" => charge ? BonusType.ExtraCCCharge : BonusType.ExtraCC,
        "Overdrive" => charge ? BonusType.AutoFireCharge : BonusType.AutoFire,
        "Rage" => charge ? BonusType.ExtraDPTCharge : BonusType.ExtraDPT,
        _ => BonusType.Invalid,
    };

    public static bool IsTimedBonus(BonusType type) => type is BonusType.GoldBoost or BonusType.AutoTapBoost or BonusType.GoldBoost4
        or (>= BonusType.GoldBoostTimed and <= BonusType.MonsterGoldTimed);
}
