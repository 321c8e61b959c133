/*
 * Saves and loads what the player owns, wears and has boosted, with KeepInventoryStatus calling
 * the other methods in a fixed order. Loading first resets the inventory, then fills in balances,
 * worn ids, items, fuse slots and boosts, and ends with EquipLoadedPlayer, which turns the loaded
 * data into a playable state. Everything is stored in the shared Inventory. Items and gems are
 * referred to by id in the save, and FindGem turns a gem id back into an object.
 */
namespace Vorniks;

// The whole inventory. Loading empties it first, so that the player owns only what the save mentions.
partial class GameStateManager
{
    static void KeepInventoryStatus(SaveFields save)
    {
        if (save.IsLoading) Inventory.ResetInventoryStatus(resetArtefacts: true, lockItems: true, defuseGems: false);

        // Skill points that the player has earned, but not yet collected from their item, are saved with the others.
        var waiting = Inventory.allUpgradableObjectsArray.Sum(item => item.skillPointsToCollect);
        // With 10 points held and 3 waiting, 13 are saved, and loading puts all 13 into the
        // balance. The items themselves are not changed by saving.
        save.Keep("skillPoints", Inventory.skillPoints.Get() + waiting, points => Inventory.skillPoints = points);
        KeepCurrentItems(save, "NormalMode", Inventory.currentItemNormalMode);
        KeepCurrentItems(save, "ChallengeMode", Inventory.currentItemChallengeMode);
        KeepItems(save, "inventoryStatus");
        save.WriteAll("nbDrops", Inventory.GetNbDrops());
        if (save.IsLoading) Inventory.SetNbDrops([.. save.Find("nbDrops").AsList().Select(count => count.AsInt())]);
        save.KeepAll("maxUnlockedTiers", Inventory.maxUnlockedTiers);
        KeepFuseSlots(save, Inventory.gemsForFuse);
        KeepBoosts(save);
        SaveFields.Guard(save.IsLoading ? "Failed to load medals: " : "", () => save.KeepCounts("medals", "badge", Inventory.medals));
        // One Guard covers the three modes, so a failure in the first also skips the other two.
        SaveFields.Guard("Failed to load inventory sort modes.", () =>
        {
            save.Keep("inventory_weapon_sort_mode", ref Inventory.weaponSort);
            save.Keep("inventory_armor_sort_mode", ref Inventory.armorSort);
            save.Keep("inventory_robot_sort_mode", ref Inventory.robotSort);
        });
        // Must stay last, because it relies on the worn ids, items and tiers loaded above.
        if (save.IsLoading) EquipLoadedPlayer();
    }

    static void KeepCurrentItems(SaveFields save, string mode, Dictionary<ItemType, string?> worn)
    {
        foreach (var type in InventoryManager.EquipmentTypes)
        {
            // A dictionary entry cannot be passed by reference, so a local variable carries the id
            // and is put back after loading. It is null if nothing is worn.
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
            // An empty slot is saved as an empty id, so each slot has an entry and the position of
            // a gem is kept.
            var id = slots[slot]?.ItemId ?? "";
            save.Keep(save.Key("fuseSlot", slot), ref id, "");
            if (save.IsLoading) slots[slot] = FindGem(id);
        }
    }

    static void KeepBoosts(SaveFields save)
    {
        // The keys are part of the save format and do not all match the field names:
        // "goldBoostExpiryDate4" belongs to goldBoost4ExpiryDate. Renaming a key would lose the
        // value in existing saves.
        save.KeepDateObject("goldBoostExpiryDate", ref Inventory.goldBoostExpiryDate);
        save.KeepDateObject("goldBoostExpiryDate4", ref Inventory.goldBoost4ExpiryDate);
        save.KeepDateObject("damageBoostExpiryDate", ref Inventory.damageBoostExpiryDate);
        save.KeepDateObject("abilityBoostExpiryDate", ref Inventory.abilityBoostExpiryDate);
        save.KeepDateObject("autoTapBoostExpiryDate", ref Inventory.autoTapBoostExpiryDate);
        save.Keep("DamageBoost4x", ref Inventory.DamageBoost4xActive);
        save.Keep("DamageBoost8x", ref Inventory.DamageBoost8xActive);
        save.Keep("LifeBoost2x", ref Inventory.LifeBoost2xActive);
        save.Keep("LifeBoost4x", ref Inventory.LifeBoost4xActive);
        save.Keep("LifeBoost8x", ref Inventory.LifeBoost8xActive);
        save.Keep("premiumDamageBoost", ref Inventory.PremiumDamageBoostActive);
        save.Keep("premiumDamageBoost2", ref Inventory.PremiumDamageBoostActive2);
        save.Keep("premiumDamageBoost3", ref Inventory.PremiumDamageBoostActive3);
        save.Keep("premiumDamageBoost4", ref Inventory.PremiumDamageBoostActive4);
        save.Keep("doublePowerCount", Inventory.doublePowerCount, count => Inventory.doublePowerCount = count);
        save.Keep("doubleDamageCount", Inventory.doubleDamageCount, count => Inventory.doubleDamageCount = count);
        save.Keep("doubleLifeCount", Inventory.doubleLifeCount, count => Inventory.doubleLifeCount = count);
    }

    static void EquipLoadedPlayer()
    {
        Inventory.UpdateCurrentObjectsAccordingToGameMode(reloadEquipment: false, updateGems: false);
        // Fills only the places that are still empty, for example because the save names an item
        // that the game no longer has. This comes before ResetLife, so that life is reset with the
        // final equipment in place.
        if (Inventory.GetCurrentObjectOfType(ItemType.Weapon) == null) Inventory.ResetCurrentWeapon();
        if (Inventory.GetCurrentObjectOfType(ItemType.Armor) == null) Inventory.ResetCurrentArmor();
        if (Inventory.GetCurrentObjectOfType(ItemType.Robot) == null) Inventory.ResetCurrentRobot();
        Inventory.ResetLife();
        Inventory.RecalculateEquippedGemsNumber();
        Inventory.CheckTierUnlock();
        Missions.CheckMissions(duringRuntime: false, checkFutureMissions: true);
    }

    /// <summary>
    /// Returns null if the lookup finds nothing or something other than a gem.
    /// </summary>
    static Gem? FindGem(string? id) => Inventory.GetInventoryItemOfType(id, ItemType.Gem) as Gem;
}
