namespace Vorniks;

// Values for keys that have no default in their group, and values that replace a group's default while live values are switched off.
partial class LeanplumManager
{
    static readonly Dictionary<string, object?> OwnValues = new()
    {
        // The game plays with these while live values are switched off. arenaMinMonsterLife and globalGoldMultiplierPerLevel differ from
        // their groups' defaults only in precision.
        ["abilitiesMinNumberForCompensation"] = 30,
        ["additionalDPSMultiplier_6"] = -0.15,
        ["additionalDPSMultiplier_7"] = -0.15,
        ["arenaMaxHeroLife_hoarding_1"] = 30,
        ["arenaMaxHeroLife_hoarding_2"] = 15,
        ["arenaMinMonsterLife"] = 0.2f,
        ["arenaMinMonsterLife_hoarding_1"] = 0.5,
        ["arenaMinMonsterLife_hoarding_2"] = 1,
        ["arenaMonsterDPSMultiplier_v2"] = 1.04,
        ["arenaMonsterLifeMultiplier_v2"] = 1.07,
        ["backup_reward_number"] = 3,
        ["chat_msg_batch"] = 10,
        ["creation_price"] = 250,
        ["creditsPerAbility"] = 2,
        ["dpsBaseMultiplier"] = 1.2,
        ["dpsEvolutionMultiplier"] = 1.19,
        ["ends"] = "",
        ["gift_limit_duration_days"] = 0,
        ["gift_maximum_budget"] = 0,
        ["globalGoldMultiplierPerLevel"] = 0.13,
        ["gold_from_boss"] = 0,
        ["lifeBaseMultiplier"] = 1.3,
        ["lifeEvolutionMultiplier"] = 1.24,
        ["maxCredits"] = 10000,
        ["maxEvolutionRequirementBase"] = 15000,
        ["max_join_per_day"] = 2,
        ["numberOfAutoBundleSlots"] = 20,
        ["offerCount"] = 3,
        ["promotion_id"] = "",
        ["purchaseCount"] = 0,

        // No group has a default for these keys. A caller that passes its own default gets that back until the service delivers a value.
        ["arenaMaxUpgradeFactor"] = 20,
        ["disableDefaultInfinityWall"] = true,
        ["disableSavingOfBountyChests"] = true,
        ["enableFixArenaRewardMissing"] = true,
        ["evolutionAdditionalLevelsForChest"] = 50,
        ["evolutionRequirementTier2Increase"] = 10,
        ["evolutionRequirementTier3Increase"] = 20,
        ["forcedInfinityWallLevel"] = 8000,
        ["forcedMaxLevel"] = 8000,
        ["heroIncremental"] = 6,
        ["legendaryPowerBonus"] = 0.25,
        ["maxNumberOfEvolutionChests"] = 25,
        ["min_gold_from_chest"] = 500,
        ["miss"] = 25,
        ["mutagenCost"] = 2000,
        ["nbMonstersArenaBase"] = 10,
        ["nbMonstersArenaIncreaseLevelStart"] = 50,
        ["nbMonstersArenaIncreaseLevelStep"] = 50,
        ["nbMonstersArenaIncreaseValue"] = 5,
        ["nbMonstersArenaMax"] = 50,
        ["redPillCost"] = 500,
        ["revive"] = 25,
    };

    static T WithoutService<T>(LiveVariable? group, string key)
    {
        var known = OwnValues.ContainsKey(key) ? OwnValues : group?.Defaults;
        if (known?.ContainsKey(key) == true) return KSUtils.GetValue(known, key, default(T)!);
        Log.Error($"[LeanplumManager] \"{group?.Name}\" has no live value \"{key}\": register it with its group.");
        return default!;
    }
}
