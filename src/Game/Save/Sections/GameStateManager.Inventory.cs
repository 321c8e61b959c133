namespace Vorniks;

// The inventory as a whole. Loading starts from an empty one, so what a save does not mention is not owned.
partial class GameStateManager
{
    static void KeepInventoryStatus(SaveFields save)
    {
        if (save.IsLoading) Inventory.ResetInventoryStatus(resetArtefacts: true, lockItems: true, defuseGems: false);

        // Points that still wait on their item are earned all the same.
        var waiting = Inventory.allUpgradableObjectsArray.Sum(item => item.skillPointsToCollect);
        save.Keep("skillPoints", Inventory.skillPoints.Get() + waiting, points => Inventory.skillPoints = points);
        KeepCurrentItems(save, "NormalMode", Inventory.currentItemNormalMode);
        KeepCurrentItems(save, "ChallengeMode", Inventory.currentItemChallengeMode);
        KeepItems(save, "inventoryStatus");
        save.WriteAll("nbDrops", Inventory.GetNbDrops());
        if (save.IsLoading) Inventory.SetNbDrops([.. save.Find("nbDrops").AsList().Select(count => count.AsInt())]);
        save.KeepAll("maxUnlockedTiers", Inventory.maxUnlockedTiers);
        KeepFuseSlots(save, Inventory.gemsForFuse);
        KeepBoosts(save, Inventory);
        SaveFields.Guard(save.IsLoading ? "Failed to load medals: " : "", () => save.KeepCounts("medals", "badge", Inventory.medals));
        SaveFields.Guard("Failed to load inventory sort modes.", () =>
        {
            save.Keep("inventory_weapon_sort_mode", ref Inventory.weaponSort);
            save.Keep("inventory_armor_sort_mode", ref Inventory.armorSort);
            save.Keep("inventory_robot_sort_mode", ref Inventory.robotSort);
        });
        if (save.IsLoading) EquipLoadedPlayer(Inventory);
    }

    static void KeepCurrentItems(SaveFields save, string mode, Dictionary<ItemType, string?> worn)
    {
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            var id = worn.GetValueOrDefault(type);
            var name = type switch { ItemType.Weapon => "currentWeapon", ItemType.Armor => "currentArmor", _ => "currentMinion" };
            save.KeepIfSet(save.Key(name, mode), ref id);
            if (save.IsLoading) worn[type] = id;
        }
    }

    static void KeepFuseSlots(SaveFields save, Gem?[] slots)
    {
        for (var slot = 0; slot < slots.Length; slot++)
        {
            var id = slots[slot]?.ItemId ?? "";
            save.Keep(save.Key("fuseSlot", slot), ref id, "");
            if (save.IsLoading) slots[slot] = FindGem(id);
        }
    }

    static void KeepBoosts(SaveFields save, InventoryManager inventory)
    {
        save.KeepDateObject("goldBoostExpiryDate", ref inventory.goldBoostExpiryDate);
        save.KeepDateObject("goldBoostExpiryDate4", ref inventory.goldBoost4ExpiryDate);
        save.KeepDateObject("damageBoostExpiryDate", ref inventory.damageBoostExpiryDate);
        save.KeepDateObject("abilityBoostExpiryDate", ref inventory.abilityBoostExpiryDate);
        save.KeepDateObject("autoTapBoostExpiryDate", ref inventory.autoTapBoostExpiryDate);
        save.Keep("DamageBoost4x", ref inventory.DamageBoost4xActive);
        save.Keep("DamageBoost8x", ref inventory.DamageBoost8xActive);
        save.Keep("LifeBoost2x", ref inventory.LifeBoost2xActive);
        save.Keep("LifeBoost4x", ref inventory.LifeBoost4xActive);
        save.Keep("LifeBoost8x", ref inventory.LifeBoost8xActive);
        save.Keep("premiumDamageBoost", ref inventory.PremiumDamageBoostActive);
        save.Keep("premiumDamageBoost2", ref inventory.PremiumDamageBoostActive2);
        save.Keep("premiumDamageBoost3", ref inventory.PremiumDamageBoostActive3);
        save.Keep("premiumDamageBoost4", ref inventory.PremiumDamageBoostActive4);
        save.Keep("doublePowerCount", inventory.doublePowerCount, count => inventory.doublePowerCount = count);
        save.Keep("doubleDamageCount", inventory.doubleDamageCount, count => inventory.doubleDamageCount = count);
        save.Keep("doubleLifeCount", inventory.doubleLifeCount, count => inventory.doubleLifeCount = count);
    }

    static void EquipLoadedPlayer(InventoryManager inventory)
    {
        inventory.UpdateCurrentObjectsAccordingToGameMode(reloadEquipment: false, updateGems: false);
        if (inventory.GetCurrentObjectOfType(ItemType.Weapon) == null) inventory.ResetCurrentWeapon();
        if (inventory.GetCurrentObjectOfType(ItemType.Armor) == null) inventory.ResetCurrentArmor();
        if (inventory.GetCurrentObjectOfType(ItemType.Robot) == null) inventory.ResetCurrentRobot();
        inventory.ResetLife();
        inventory.RecalculateEquippedGemsNumber();
        inventory.CheckTierUnlock();
        Missions.CheckMissions(duringRuntime: false, checkFutureMissions: true);
    }

    static Gem? FindGem(string? id) => Inventory.GetInventoryItemOfType(id, ItemType.Gem) as Gem;
}
