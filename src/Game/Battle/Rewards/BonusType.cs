namespace Vorniks;

/// <summary>The kinds of rewards. Their numbers are saved and sent: add new ones at the end.</summary>
public enum BonusType
{
    Invalid = 0,

    // Start an ability at once, or restore full life
    ExtraDPT = 1, ExtraCC = 2, AutoFire = 3, Shield = 4, Life = 5,

    // Currencies
    Gold = 6, GoldBig = 7, Credits = 8, SkillPoints = 9,

    // Charges of abilities
    NukeCharge = 10, HealCharge = 11, ExtraDPTCharge = 12, ExtraCCCharge = 13, AutoFireCharge = 14, ShieldCharge = 15,

    // Items, gems and chests
    Object = 16, Gem = 17, GemStackPower = 18, GemStackSpecial = 19, BountyChest = 20, FreeChest = 21, GoldChest = 22,
    ArenaBronzeChest = 23, ArenaSilverChest = 24, ArenaGoldChest = 25, Artefact = 26, Energy = 27, AbilityCharge = 28,

    // Boosts, and other things that the store sells
    GoldBoost = 29, DamageBoost = 30, AbilityDurationBoost = 31, AutoTapBoost = 32, PremiumDamageBoost = 33,
    ResetAbilityTimers = 34, DoubleDamage = 35, DoubleLife = 36, MysteryChest = 37, PremiumDamageBoost2 = 38,
    PremiumDamageBoost3 = 39, PremiumDamageBoost4 = 40, GoldBoost4 = 41, DamageBoost4x = 42, DamageBoost8x = 43, LifeBoost2x = 44,
    LifeBoost4x = 45, LifeBoost8x = 46, Energy1 = 47, Energy2 = 48,

    // Perks of VIP levels: the rules look them up, and they are never collected
    MonsterGoldBoostPermanent = 49, IdleGoldBoostPermanent = 50, SkipAdsPermanent = 51, SkipLevelsBoost = 52,
    EnergyBoostPermanent = 53, AutoAttackBoostPermanent = 54, CreditBoostPermanent = 55, VipPointsBoost = 56,
    GoldBoostPermanent = 57, DailyAdsTimeBoost = 58, FugitiveRewardsBoost = 59,

    // Percentage boosts that last some minutes
    GoldBoostTimed = 60, WeaponDamageTimed = 61, LifeBoostTimed = 62, MinionSpeedTimed = 63, MonsterLifeTimed = 64,
    MinionDamageTimed = 65, MonsterGoldTimed = 66,

    // Legendary items, blessings, portraits and evolution
    LegendaryChest = 67, LegendaryObject = 68, Offering = 69, Shards = 70, ShardsPack1 = 71, ShardsPack2 = 72,
    ProfilePortrait = 73, VipPoints = 74, EvolutionPoint = 75, EvolutionMutagen = 76, EvolutionRedPill = 77,

    // More perks of VIP levels
    FasterFreeChest = 78, VipPointsAdBoost = 79, AutoAttackDaily = 80, UnlimitedPill = 81, GoldBoostDaily = 82,
    ExtraBossAttack = 83,

    // Prizes from arenas, events and guilds
    ArenaPoints = 84, Gold5X = 85, Nothing = 86, Gold10X = 87, GuildChest = 88,
}
