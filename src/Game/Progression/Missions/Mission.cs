using System.Globalization;

namespace Vorniks;

/// <summary>A level to reach, and what the player gets for it: a reward, or a new feature of the game.</summary>
public sealed class Mission
{
    /// <summary>Saved games hold these numbers.</summary>
    public enum State { Locked = 0, Pending = 1, Completed = 2, Claimed = 3 }

    /// <summary>The level to reach, as the player sees it.</summary>
    public readonly int unlockLevel;

    /// <summary>The key of the reward, or the label of the feature.</summary>
    public readonly string rewardStr;

    /// <summary>The id of the item, if the reward is an item.</summary>
    public readonly string? quantityStr;

    public readonly int rewardAmount;
    public readonly bool unlocksFeature, unlocksEquipment;

    /// <summary>The mission's name in saved games. For a feature, it is also the name by which the rules look the feature up.</summary>
    public readonly string missionId;

    /// <summary>Identifies the mission in games that were saved before missions had ids.</summary>
    public readonly int oldUnlockLevel;

    public State state;

    /// <summary>Null for a feature.</summary>
    public readonly BonusObject? reward;

    public Mission(CSVData data)
    {
        unlocksFeature = data.IntValue("Unlock feature") == 1;
        unlockLevel = data.IntValue("Level");
        rewardStr = data["Reward"] ?? "";
        quantityStr = data["Quantity"];
        missionId = Convert.ToString(data.Cell("mission_id"), CultureInfo.InvariantCulture) ?? "";
        oldUnlockLevel = data.IntValue("Old level");
        unlocksEquipment = rewardStr == "equipment";

        if (unlocksFeature)
        {
            unlockLevel = KSUtils.GetValue(Remote.FeatureUnlockLevel, "unlock_" + missionId, unlockLevel);
            return;
        }
        rewardAmount = quantityStr is null or "" ? data.IntValue("Quantity") : 1;
        reward = NewReward();
    }

    /// <summary>The weapon, armour or minion that the mission gives, if any.</summary>
    public UpgradableObject? Equipment => unlocksEquipment ? Inventory.GetInventoryEquipment(quantityStr ?? "") : null;

    public bool GivesGems => reward?.bonusType is BonusType.Gem or BonusType.GemStackPower or BonusType.GemStackSpecial;

    /// <param name="collectLater">True if the caller hands out the reward.</param>
    public void ClaimReward(bool collectLater)
    {
        if (state != State.Completed)
        {
            Log.Warning($"[Mission] Cannot claim mission from state: {state}");
            return;
        }

        // Set first, so that a save or an error while the reward is handed out cannot leave it to be claimed again.
        state = State.Claimed;
        if (reward != null)
        {
            Analytics.SendMissionRewardClaimed(this);
            if (!collectLater) Bonuses.Collect(reward, onlyIfLocked: false, cleanupObject: true);
            OpenChests(reward.bonusType);
        }
        Saves.SaveToFileWithMaxFrequency();
    }

    public string GetRequirement() => Locale.GetString("MISSION_LEVEL_TARGET", unlockLevel).ToUpperInvariant();

    public string GetDescription() =>
        (reward != null ? CommonUtils.GetBonusObjectNameLocalized(reward, includeNumber: true) : FeatureName()).ToUpperInvariant();

    public Sprite? GetIcon()
    {
        if (reward != null) return Graphics.GetBonusSprite(reward);
        var icon = StaticResources.FeatureIcon(rewardStr);
        if (icon == null) Log.Warning("[MissionEntryView] Cannot find sprite for unlockable: " + rewardStr);
        return icon;
    }

    BonusObject NewReward()
    {
        if (rewardStr.StartsWith("offering", StringComparison.Ordinal))
            return new() { bonusType = BonusType.Offering, inventoryItemId = rewardStr, bonusNumber = rewardAmount };
        if (rewardStr.StartsWith("monster_gold_timed", StringComparison.Ordinal))
            return new() { bonusType = BonusType.MonsterGoldTimed, bonusNumber = 100, bonusDuration = rewardAmount };

        var type = Bonuses.BonusTypeFromBonusString(rewardStr);
        if (type == BonusType.Invalid) Log.Warning("[Mission] Invalid reward type: " + rewardStr);
        return type is BonusType.Object or BonusType.Artefact or BonusType.ProfilePortrait
            ? new() { bonusType = type, inventoryItemId = quantityStr ?? "" }
            : new() { bonusType = type, bonusNumber = rewardAmount };
    }

    static void OpenChests(BonusType type)
    {
        if (type is BonusType.ArenaGoldChest or BonusType.LegendaryChest or BonusType.MysteryChest)
            Scene.OpenChests(type, (int)Inventory.ChestsInStock(type), "missions");
    }

    string FeatureName()
    {
        var key = rewardStr switch
        {
            "Fugitive" => "HP_FUGITIVE",
            "Daily Ads" => "DAILY_ADS_TITILE",
            "Arena" => "ARENA",
            "Event League" => "EVENT_SUBTITLE",
            "Blessings" => "MISSION_BLESSINGS",
            "Evolution" => "EVOLUTION_CHAMBER",
            "Advanced Blessings" => "MISSION_ADVANCED_BLESSINGS",
            "Guilds" => "GUILDS",
            _ => null,
        };
        if (key != null) return Locale.GetString(key);
        Log.Warning("[MissionEntryView] Cannot find name for: " + rewardStr);
        return rewardStr;
    }
}
